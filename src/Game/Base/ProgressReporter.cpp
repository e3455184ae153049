/*
 * Times single steps and builds the tree of groups that the loading screen reads.
 */
#include "Game/Base/ProgressReporter.h"

#include "Engine/Core/Clock.h"

namespace Game {

void ProgressReporter::ReportStart()
{
    _startTime = Clock::RealTime();
}

int ProgressReporter::ReportDone()
{
    Report(1);
    // The cast drops fractions: 1.2345 seconds give 1234.
    return static_cast<int>((Clock::RealTime() - _startTime) * 1000);
}

float ProgressGroupReporter::Progress() const
{
    // Members of weight 1 and 3 with progress 1 and 0.5 give 2.5 / 4 = 0.625.
    return ReporterUtils::CalculateProgress(_members);
}

std::shared_ptr<ProgressReporter> ProgressGroupReporter::GetProgressReporter(float weight, std::string name)
{
    auto reporter = std::make_shared<ProgressReporter>(weight, std::move(name));
    // Its weight counts from now on with progress 0, so a member added late can make the group's
    // progress fall.
    _members.push_back(reporter);
    return reporter;
}

std::shared_ptr<ProgressGroupReporter> ProgressGroupReporter::GetGroupReporter(float weight)
{
    auto group = std::make_shared<ProgressGroupReporter>(weight);
    _members.push_back(group);
    return group;
}

} // namespace Game

#pragma once

#include "Game/Base/Prelude.h"

#include <atomic>
#include <memory>
#include <string>
#include <vector>

// How far loading has come, as a tree of weighted steps. Reporters are shared: the loading screen reads them, and a
// step may go on reporting, even from a worker thread, after the screen has gone.

namespace Game {

class IReporter {
public:
    virtual ~IReporter() = default;

    /// Its share among the members of its group.
    virtual float Weight() const = 0;

    /// From 0 to 1.
    virtual float Progress() const = 0;
};

/// One step.
class ProgressReporter final : public IReporter {
public:
    ProgressReporter(float weight, std::string name) : _weight(weight), _name(std::move(name)) {}

    const std::string& Name() const { return _name; }
    float Weight() const override { return _weight; }
    float Progress() const override { return _progress; }

    /// Any thread may call this one.
    void Report(float progress) { _progress = progress; }

    void ReportStart();

    /// Returns the milliseconds since `ReportStart`.
    int ReportDone();

private:
    float _weight;
    std::string _name;
    std::atomic<float> _progress = 0;
    double _startTime = 0;
};

/// Steps and further groups, whose progress is the weighted mean of theirs. Main thread only.
class ProgressGroupReporter final : public IReporter {
public:
    explicit ProgressGroupReporter(float weight) : _weight(weight) {}

    float Weight() const override { return _weight; }
    float Progress() const override;

    /// These two add a member.
    std::shared_ptr<ProgressReporter> GetProgressReporter(float weight, std::string name);
    std::shared_ptr<ProgressGroupReporter> GetGroupReporter(float weight);

private:
    float _weight;
    std::vector<std::shared_ptr<IReporter>> _members;
};

namespace ReporterUtils {

/// The weighted mean of a list of pointers to reporters; 0 if they weigh nothing.
template <class Reporters>
float CalculateProgress(const Reporters& reporters)
{
    float weight = 0;
    float progress = 0;
    for (const auto& reporter : reporters) {
        weight += reporter->Weight();
        progress += reporter->Progress() * reporter->Weight();
    }
    return weight == 0 ? 0 : progress / weight;
}

} // namespace ReporterUtils
} // namespace Game

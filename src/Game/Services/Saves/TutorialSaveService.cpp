/*
 * Keeps one state per segment, grouped by line, in a single saved record. Queries only read, while
 * the setters create missing entries, mark the record as edited and then tell the listeners.
 */
#include "Game/Services/Saves/TutorialSaveService.h"

namespace Game {

TutorialSaveService::TutorialSaveService(CustomPrefs& prefs) : _save(prefs, PrefsKeys::TUTORIALS) {}

SegmentState TutorialSaveService::GetSegmentState(std::string_view lineId, std::string_view segmentId) const
{
    // Looks up without inserting, so asking about an unknown line or segment changes nothing and
    // gives `NotStarted`.
    const auto line = _save.Read().LineStates.find(lineId);
    if (line == _save.Read().LineStates.end())
        return SegmentState::NotStarted;
    const auto segment = line->second.SegmentStates.find(segmentId);
    return segment == line->second.SegmentStates.end() ? SegmentState::NotStarted : segment->second;
}

bool TutorialSaveService::IsTutorialSegmentCompleted(std::string_view lineId, std::string_view segmentId) const
{
    return GetSegmentState(lineId, segmentId) == SegmentState::Completed;
}

bool TutorialSaveService::IsTutorialSegmentStarted(std::string_view lineId, std::string_view segmentId) const
{
    return GetSegmentState(lineId, segmentId) == SegmentState::Started;
}

void TutorialSaveService::SetTutorialSegmentStarted(const std::string& lineId, const std::string& segmentId)
{
    // Overwrites whatever was there: a completed segment that is started again counts as started
    // only.
    GetOrCreateLineState(lineId).SegmentStates[segmentId] = SegmentState::Started;
    _onStarted.Emit(segmentId);
}

void TutorialSaveService::SetTutorialSegmentCompleted(const std::string& lineId, const std::string& segmentId)
{
    GetOrCreateLineState(lineId).SegmentStates[segmentId] = SegmentState::Completed;
    // Emitted after the state is set, so a listener that asks back already sees the segment
    // completed.
    _onCompleted.Emit(segmentId);
}

} // namespace Game

#include "Game/Services/Saves/TutorialSaveService.h"

#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"

namespace Game {

TutorialSaveService::TutorialSaveService(GlobalSaveService& saves)
    : _saves(saves), _state(saves.GetObject<TutorialState>(PrefsKeys::TUTORIALS))
{
}

SegmentState TutorialSaveService::GetSegmentState(std::string_view lineId, std::string_view segmentId) const
{
    const auto line = _state.LineStates.find(lineId);
    if (line == _state.LineStates.end())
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
    GetOrCreateLineState(lineId).SegmentStates[segmentId] = SegmentState::Started;
    _onStarted.Emit(segmentId);
    Save();
}

void TutorialSaveService::SetTutorialSegmentCompleted(const std::string& lineId, const std::string& segmentId)
{
    GetOrCreateLineState(lineId).SegmentStates[segmentId] = SegmentState::Completed;
    _onCompleted.Emit(segmentId);
    Save();
}

void TutorialSaveService::Save()
{
    _saves.SetObject(PrefsKeys::TUTORIALS, _state);
}

} // namespace Game

/*
 * Shows pooled arrow views over places of the level and decides which places of a group get one.
 * Shown arrows are entries of _arrows, and places that still wait are in _queue. Showing a place
 * of a group moves it from the queue to the entries, and hiding a shown arrow lets one more place
 * come out of the queue. Both lists are searched by id, while a serial number tells apart arrows
 * that had the same id one after another.
 */
#include "Game/World/Guide/TutorialArrowsService.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/DistanceExtensions.h"
#include "Game/ResourceMap/Shared_Templates/TutorialArrow.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/World/Guide/TutorialArrowView.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

#include <algorithm>

namespace Game {

void TutorialArrowsService::ShowArrow(const std::string& id, Vector3 position)
{
    auto& view = _pools.Get(ResourceMap::Shared_Templates::TutorialArrow).GetComponent<TutorialArrowView>();
    view.PointAt(position);
    // All bob in step.
    if (!_arrows.empty())
        view.LoopAnimation().SetElapsed(_arrows.front().View->LoopAnimation().Elapsed());

    // Comes after the phase was copied: if the arrow being replaced is the sole one, the new view
    // still goes on from where that one was in its bob.
    RemoveArrow(id);
    _arrows.push_back({id, position, view, ++_lastSerial});
}

Guard TutorialArrowsService::ShowArrowWhileHeld(const std::string& id, Vector3 position)
{
    ShowArrow(id, position);
    // If this arrow got serial 5 and a later call replaced it under the same id with serial 6, no
    // entry has 5 any more, and letting go of the guard leaves the newer arrow alone.
    return MakeGuard(*this, [this, id, serial = _lastSerial] {
        if (std::ranges::count(_arrows, serial, &Arrow::Serial) > 0)
            HideArrow(id);
    });
}

void TutorialArrowsService::ShowArrowForGroup(std::vector<TutorialArrowObjectData> group)
{
    _queue = std::move(group);
    ShowNextArrowsForGroup(MAX_ARROW_COUNT);
}

bool TutorialArrowsService::IsGroupAlreadyAdded(const std::vector<TutorialArrowObjectData>& group) const
{
    // An empty group counts as added.
    return std::ranges::all_of(group, [this](const TutorialArrowObjectData& place) {
        return HasArrow(place.Id) || std::ranges::count(_queue, place.Id, &TutorialArrowObjectData::Id) > 0;
    });
}

void TutorialArrowsService::HideArrow(const std::string& id)
{
    // The id may be that of the very entry that goes.
    const std::string hidden = id;
    RemoveFromQueue(hidden);
    // Hiding a place that was still waiting frees no arrow, so nothing moves up then.
    if (RemoveArrow(hidden) && !_queue.empty())
        ShowNextArrowsForGroup(1);
}

void TutorialArrowsService::HideAll()
{
    _queue.clear();
    for (const Arrow& arrow : std::exchange(_arrows, {}))
        Release(arrow);
}

bool TutorialArrowsService::HasArrow(const std::string& id) const
{
    return std::ranges::count(_arrows, id, &Arrow::Id) > 0;
}

std::vector<TutorialArrowObjectData> TutorialArrowsService::GetClosestObjectFromGroup() const
{
    // Places that can't be shown now stay in the queue and are asked again at the next choice.
    const auto canShow = [](const TutorialArrowObjectData& place) { return place.CanShow(); };
    return DistanceExtensions::GetClosestN(_queue | std::views::filter(canShow), &TutorialArrowObjectData::Position,
                                           _player.PlayerView()->Object().Position(), MAX_ARROW_COUNT);
}

void TutorialArrowsService::ShowNextArrowsForGroup(size_t atMost)
{
    // The chosen places are copies, so taking them out of the queue inside the loop is fine.
    // atMost must be at least 1, since it is lowered before it is compared with 0.
    for (const TutorialArrowObjectData& place : GetClosestObjectFromGroup()) {
        if (HasArrow(place.Id))
            continue;
        ShowArrow(place.Id, place.Position);
        RemoveFromQueue(place.Id);
        if (--atMost == 0)
            break;
    }
}

void TutorialArrowsService::RemoveFromQueue(const std::string& id)
{
    if (const auto place = std::ranges::find(_queue, id, &TutorialArrowObjectData::Id); place != _queue.end())
        _queue.erase(place);
}

bool TutorialArrowsService::RemoveArrow(const std::string& id)
{
    const auto arrow = std::ranges::find(_arrows, id, &Arrow::Id);
    if (arrow == _arrows.end())
        return false;

    // Must come before the erase, which would leave the iterator invalid. Erasing keeps the order
    // of the rest, so the oldest stays in front.
    Release(*arrow);
    _arrows.erase(arrow);
    return true;
}

void TutorialArrowsService::Release(const Arrow& arrow)
{
    // At the end of a mode, the pools may have gone first.
    if (arrow.View)
        _pools.Release(ResourceMap::Shared_Templates::TutorialArrow, arrow.View->Object());
}

} // namespace Game

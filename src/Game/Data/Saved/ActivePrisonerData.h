#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Ref.h"
#include "Game/Data/Saved/PrisonersSaveData.h"

#include <algorithm>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Game {

/// What the rest of the game may know of a prisoner: see `PrisonersProperties::ActivePrisoners`. It may be kept after
/// he has gone. Then it holds his last values, and is silent.
struct ActivePrisonerData {
    explicit ActivePrisonerData(BaseDisposable& prisoner)
        : RestingTimeLeft(prisoner),
          Satisfaction(prisoner),
          RestingProgress(prisoner),
          CurrentSatisfactionLevel(prisoner),
          CurrentRequirement(prisoner),
          IsInPrison(prisoner)
    {
    }

    std::string PrisonerID;
    /// In the player's language.
    std::string Name;
    Ref<SceneObject> Transform;
    std::shared_ptr<const PrisonerSaveData> Save;

    ReactiveProperty<float> RestingTimeLeft;
    /// From 0 to 100.
    ReactiveProperty<float> Satisfaction;
    /// The share of the rest that is left: it falls from 1 to 0.
    ReactiveProperty<float> RestingProgress;
    ReactiveProperty<SatisfactionLevel> CurrentSatisfactionLevel;
    /// The room that he wants now, or `None`.
    ReactiveProperty<NeedsRoomType> CurrentRequirement;
    /// Registered, and not yet on his way out.
    ReactiveProperty<bool> IsInPrison;
};

/// How many of them are registered.
inline int CountInmates(const std::vector<std::shared_ptr<const ActivePrisonerData>>& prisoners)
{
    return static_cast<int>(
        std::ranges::count_if(prisoners, [](const auto& each) { return each->IsInPrison.Value(); }));
}

} // namespace Game

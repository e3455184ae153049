#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"
#include "Game/Data/Values/Price.h"

#include <functional>
#include <optional>
#include <vector>

namespace Engine {
class SceneObject;
}

/// What somebody who looks at the screen can know of the game. Of the world, that is only what the camera shows.
namespace Game::ScreenReading {

/// A place where something can be done by standing there.
struct Spot {
    enum class Kind { Money, Ring, PaySpot };

    Kind kind;
    Vector3 position;
    /// False for a price above the balance, and for a ring whose bubble tells why nobody can work there.
    bool isUsable = true;
    /// What a pay spot still asks for.
    std::vector<Price> price{};
    /// Bills, or the ring before the safe.
    bool bringsDollars = false;
};

bool IsInView(Vector3 position);
/// While `look` runs, the whole level is in view.
void FromAbove(const std::function<void()>& look);

std::vector<Spot> Spots();
bool CanAfford(const std::vector<Price>& prices);

/// Goods are handed in there, through a tooltip.
bool IsBuildingSite(Vector3 place);
/// A worker waits there who can be hired, or a crew has its stand.
bool IsSomebodyForHireAt(Vector3 place);

/// Where the oldest arrow in view points, else where the guide path leads.
std::optional<Vector3> PointedPlace();
std::optional<Vector3> EndOfGuidePath();

/// The camera shows something else than the warden.
bool IsCameraAway();

// All null if there is none that can be touched.
SceneObject* FingerTargetOrNull();
SceneObject* QuestCardOrNull();
/// Of the topmost popup: the one that leads on at no cost.
SceneObject* PopupButtonOrNull();
/// The one that ends an ad, with its reward if it has one.
SceneObject* AdButtonOrNull();

/// Of the quest on the card, or empty.
std::string QuestTitle();
/// The parent of those that stand over things on the map.
SceneObject& Tooltips();
bool IsPopupOpen();
bool IsOnExpedition();

} // namespace Game::ScreenReading

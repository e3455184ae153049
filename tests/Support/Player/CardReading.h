#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

/// What the quest card asks the test player to bring.
namespace Game::ScreenReading {

/// Items, and how many of each.
using Lacking = std::vector<std::pair<std::string, int>>;

/// As the HUD counts it.
int Balance(const std::string& item);

bool CardShowsPrice();
/// The icon with a magnifier of an item that the card lacks, or below it that of its raw material. Null if it has none.
SceneObject* MagnifierOrNull(const std::string& item);
/// Beyond his balance.
Lacking LackingOnTheCard();

/// Where it stands, if it is on this level and repaired.
std::optional<Vector3> WorkingRadioTower();
/// It can be ordered there.
bool FallsFromTheSky(const std::string& item);
bool CardLacksAirDrop();
/// What the card lacks, and then what he lacks for the order that would bring that.
Lacking LackingWithOrder();

/// On the card's countdown, or until the drop lands that the card waits for. Else 0.
int SecondsToWait();

} // namespace Game::ScreenReading

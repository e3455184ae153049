#include "Support/Player/Deeds/CrossDump.h"

#include "Engine/Container/Container.h"
#include "Engine/Scene/Scene.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Support/Player/Deeds/BreakRubble.h"

namespace Game::Deeds {

namespace {

/// From the pump to its ring.
constexpr Vector3 BeforeThePump{0, 0, -1.35f};

} // namespace

void CrossDump::Look(const std::vector<Spot>&)
{
    if (!ScreenReading::IsOnExpedition())
        return;
    const auto* pump = Scene::Current().FindComponentOrNull<GasStationView>();
    if (pump && ScreenReading::IsInView(pump->Object().Position()))
        _gasStation = pump->Object().Position() + BeforeThePump;

    // The gauge over his head tells him.
    const auto& gas = Container::Innermost().Resolve<ExpeditionGasService>();
    _needsGas = _needsGas ? gas.GasAmount() < gas.GasMaxAmount() : !gas.HasGas();
}

bool CrossDump::TryMove()
{
    const std::optional<Vector3>& goal = _needsGas && _gasStation ? _gasStation : _lead.PointedPlace();
    if (!ScreenReading::IsOnExpedition() || !goal)
        return false;
    if (BreakRubble::IsAnyAtHand(_body.Position()))
        _body.Wait();
    else
        _body.StandAt(*goal);
    return true;
}

} // namespace Game::Deeds

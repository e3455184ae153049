/*
 * Chooses a goal on an expedition and walks there, getting round what blocks him. Look updates the
 * trail, the pieces seen and the need for gas. TryMove then takes the goal from Goal, where gas
 * comes before pieces and pieces before the exit, and hands it to WalkTo, which starts a detour
 * when he makes no headway.
 */
#include "Support/Player/Deeds/CrossDump.h"

#include "Engine/Container/Container.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Support/Player/Deeds/BreakRubble.h"
#include "Support/Player/Deeds/Travel.h"
#include "Support/Player/Sight.h"

namespace Game::Deeds {

namespace {

/// From the pump to its ring.
constexpr Vector3 BeforeThePump{0, 0, -1.35f};
constexpr std::string_view QuestToGoHome = "quest_return_to_base";
/// So many metres within so many seconds, in which a thorn has burnt.
constexpr float Headway = 0.6f;
constexpr double PatienceOnTheWay = 2.5;
constexpr double SecondsForAPiece = 20;
/// Walls are thicker.
constexpr float BetweenFootprints = 0.9f;

} // namespace

void CrossDump::Look(const std::vector<Spot>&)
{
    if (!ScreenReading::IsOnExpedition()) {
        // The next dump has them elsewhere.
        _gasStation = std::nullopt;
        _trail.clear();
        _isLost = false;
        return;
    }
    NoteTrail();
    const auto* pump = Sight::FirstOrNull<GasStationView>();
    if (pump && ScreenReading::IsInView(pump->Object().Position()))
        _gasStation = pump->Object().Position() + BeforeThePump;

    const auto note = [this](DestructibleObjectView* piece) {
        if (std::ranges::count(_seen, piece, &Ref<DestructibleObjectView>::Get) == 0)
            _seen.emplace_back(piece);
    };
    std::ranges::for_each(BreakRubble::BreakableRubble(), note);
    for (DestructibleObjectView* piece : Sight::All<DestructibleObjectView>())
        if (piece->IsFlammable() && ScreenReading::IsInView(piece->Object().Position()))
            note(piece);

    // The gauge over his head tells him.
    const auto& gas = Container::Innermost().Resolve<ExpeditionGasService>();
    // The need begins at an empty tank and ends only at a full one. With a single threshold he
    // would turn away from the pump after the first drop.
    _needsGas = _needsGas ? gas.GasAmount() < gas.GasMaxAmount() : !gas.HasGas();
    // Goal reads the last footprint but one while he is lost, so that state has to end as soon as
    // a single footprint is left. The clock restarts to give him full patience on the new way.
    if (_isLost && (!_needsGas || _trail.size() == 1)) {
        _isLost = false;
        _lastHeadway = _body.Now();
    }
}

void CrossDump::NoteTrail()
{
    const auto known = std::ranges::find_if(
        _trail, [this](Vector3 footprint) { return _body.DistanceTo(footprint) < BetweenFootprints; });
    // Back near an old footprint, he drops all later ones: after A, B, C, D, coming near B leaves
    // A and B. This cuts out loops, and also shortens the trail step by step while he walks back
    // along it.
    if (known != _trail.end())
        _trail.erase(known + 1, _trail.end());
    else if (!_isLost)
        _trail.push_back(_body.Position());
}

bool CrossDump::TryMove()
{
    const std::optional<Vector3> goal = ScreenReading::IsOnExpedition() ? Goal() : std::nullopt;
    if (!goal)
        return false;
    if (BreakRubble::IsAnyAtHand(_body.Position())) {
        _body.Wait();
        // Standing still to hammer must not count as being stuck.
        _lastHeadway = _body.Now();
    } else {
        WalkTo(*goal);
    }
    return true;
}

std::optional<Vector3> CrossDump::Goal()
{
    if (_needsGas && _gasStation) {
        // Forgetting the piece gives it a fresh time limit when he chooses again after filling up.
        _piece = {};
        return _isLost ? _trail[_trail.size() - 2] : _gasStation;
    }
    if (Travel::IsExit(_lead.PointedPlace()) && _lead.Quest() != QuestToGoHome) {
        if (const std::optional<Vector3> piece = NextPiece())
            return piece;
    }
    return _lead.PointedPlace();
}

std::optional<Vector3> CrossDump::NextPiece()
{
    // This has to come before the clean-up below, which then takes the piece just given up out of
    // _seen. Look may add it again, but it is filtered out here each time.
    if (_piece && _body.Now() - _pieceChosen > SecondsForAPiece)
        _givenUp.push_back(std::exchange(_piece, {}));
    std::erase_if(_seen, [this](const auto& piece) {
        return !piece || piece->IsDestroyed() ||
               std::ranges::count(_givenUp, piece.Get(), &Ref<DestructibleObjectView>::Get) > 0;
    });
    if (_seen.empty())
        return std::nullopt;
    if (!_piece || _piece->IsDestroyed()) {
        _piece = std::ranges::min(_seen, {},
                                  [this](const auto& piece) { return _body.DistanceTo(piece->Object().Position()); });
        _pieceChosen = _body.Now();
    }
    return _piece->Object().Position();
}

void CrossDump::WalkTo(Vector3 goal)
{
    // Close to the goal he has no way left to make, so standing there counts as headway.
    if (_body.DistanceTo(_lastPlace) > Headway || _body.DistanceTo(goal) < Headway) {
        _lastPlace = _body.Position();
        _lastHeadway = _body.Now();
    } else if (_body.Now() - _lastHeadway > PatienceOnTheWay) {
        BeginDetour();
    }
    _body.StandAt(_body.Now() < _detourEnd ? _detour : goal);
}

void CrossDump::BeginDetour()
{
    _lastHeadway = _body.Now();
    if (_needsGas && !_isLost && _trail.size() > 1) {
        _isLost = true;
        return;
    }
    // The turns are 137 degrees, then 274, then 411, which is 51, so repeated tries point in
    // different directions. Each aims 4 metres off and lasts one second.
    _detour = _body.Position() + AngleAxis(137.f * static_cast<float>(++_detours), Axis::Up) * Axis::Forward * 4.f;
    _detourEnd = _body.Now() + 1;
}

} // namespace Game::Deeds

#pragma once

#include "Support/Player/Deed.h"

namespace Game {
class DestructibleObjectView;
}

namespace Game::Deeds {

/// On an expedition he walks right up to where he is sent. He stops to hammer what he can break on the way, walks into
/// thorns until they have burnt, and with an empty tank goes back to the gas station until it is full. Sent
/// home, he first breaks and burns what he has seen, unless going home is the quest itself.
class CrossDump final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>& spots) override;
    bool TryMove() override;

private:
    std::optional<Vector3> Goal();
    std::optional<Vector3> NextPiece();
    /// Rubble that is too hard for him lies on no map: he feels his way round it.
    void WalkTo(Vector3 goal);
    void NoteTrail();
    /// With an empty tank he goes back the way that he came, else each time another way.
    void BeginDetour();

    std::vector<Ref<DestructibleObjectView>> _seen;
    Ref<DestructibleObjectView> _piece;
    double _pieceChosen = 0;
    /// He could not get at these.
    std::vector<Ref<DestructibleObjectView>> _givenUp;
    /// Where he last made headway, and when.
    Vector3 _lastPlace{};
    double _lastHeadway = 0;
    Vector3 _detour{};
    double _detourEnd = 0;
    int _detours = 0;

    /// From the truck to where he is, without the loops.
    std::vector<Vector3> _trail;
    /// What he would have to burn lies between him and the gas.
    bool _isLost = false;

    /// The ring before it, once he has seen that.
    std::optional<Vector3> _gasStation;
    bool _needsGas = false;
};

} // namespace Game::Deeds

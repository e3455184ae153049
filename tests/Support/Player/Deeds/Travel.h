#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Drives out when he is sent to the truck, or shown it, and home when he is sent to the exit. He buys no fuel, and
/// doubles nothing.
class Travel final : public Deed {
public:
    using Deed::Deed;

    static bool IsExit(const std::optional<Vector3>& place);

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;

private:
    std::optional<Vector3> TruckToTake() const;
    bool AnswerPopup();

    /// Where the camera has shown it to him, while he had no quest.
    std::optional<Vector3> _shownTruck;
    /// The truck that he is sent to, if it runs.
    std::optional<Vector3> _readyTruck;
    /// He has seen that the fuel is short.
    double _nextTry = 0;
};

} // namespace Game::Deeds

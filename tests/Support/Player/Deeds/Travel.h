#pragma once

#include "Support/Player/Chains.h"
#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Drives out when he is sent to the truck, is shown it, or lacks raw goods, and home when he is sent to the exit. He
/// buys no fuel, and doubles nothing.
class Travel final : public Deed {
public:
    Travel(PlayerBody& body, const Lead& lead, const Chains& chains) : Deed(body, lead), _chains(chains) {}

    /// Whether it stands so near that no guide path would lead to it from there.
    static bool IsTruck(Vector3 place);
    static bool IsExit(const std::optional<Vector3>& place);

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;
    double SecondsToWait() const override;

private:
    std::optional<Vector3> TruckToTake() const;
    bool AnswerPopup();

    double SecondsUntilFuel() const;

    const Chains& _chains;
    /// Where the camera has shown it to him, while he had no quest.
    std::optional<Vector3> _shownTruck;
    /// The truck that he is sent to or needs, if it runs.
    std::optional<Vector3> _readyTruck;
    /// By the popup's counter and countdown, when it was short.
    UtcTime _hasFuelAt;
};

} // namespace Game::Deeds

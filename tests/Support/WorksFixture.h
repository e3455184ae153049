#pragma once

#include "Support/Player/TutorialPlayer.h"
#include "Support/ProductionFixture.h"

#include <set>

namespace Game {

/// For the workshop, the radio tower, the mine and the caravan.
class WorksFixture : public ProductionFixture {
public:
    /// Starts a game in which the main line is done up to this segment. With `plays`, the line goes on from there.
    void OpenBefore(const std::string& segment, bool plays = true);

    bool IsCompleted(const std::string& segment) const;
    /// One second of the test player, spared the grind: he is given what the card lacks, except for what is `earned`,
    /// and timers that the line waits for are cut to their last seconds.
    void PlayASecond();
    /// Throws if one segment keeps him for more than so many seconds.
    void PlayThrough(const std::string& lastSegment, int longest = 150);

    /// Spares the warden the way, and waits for the camera.
    void PutWardenAt(Vector3 place);
    /// Leaves so many seconds of a timer.
    void CutTimer(const std::string& id, int secondsLeft = 0);

    TutorialPlayer player{*this};
    std::set<std::string> earned{"AirDropBrick", "AirDropGlass", "AirDropWires"};
};

} // namespace Game

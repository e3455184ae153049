#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

class CustomPrefs;

/// The game that one from the cloud has replaced. It is kept aside on this device until the next one is, and comes back
/// if the loaded one does not start: whatever ends that start, a crash too, leaves the trial open.
class ReplacedGame {
public:
    explicit ReplacedGame(CustomPrefs& prefs) : _prefs(prefs) {}

    /// Call it in the frame in which the game is replaced, before that. It opens the trial.
    void KeepAside();

    bool IsOnTrial() const;
    /// The loaded game has started.
    void EndTrial();

    /// Puts it in the place of the loaded one, and ends the trial. Returns false, and leaves that one, if it can't be
    /// read.
    bool BringBack();

private:
    CustomPrefs& _prefs;
};

} // namespace Game

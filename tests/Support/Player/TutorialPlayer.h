#pragma once

#include "Support/Player/Chains.h"
#include "Support/Player/Deed.h"

#include <map>

namespace Game {

/// A newcomer who does what the game shows him, by touches alone. He knows no step, id or place: he sees what
/// `ScreenReading` tells, and remembers what he has seen, also over a restart.
///
/// He taps what a finger points at, reads and closes popups, and goes where an arrow or the guide path leads. If
/// nothing does, he taps the quest card. Where that lacks goods, he works back along their chain. While he can't do
/// what is asked, he picks up money, works at the rings and buys what is cheap.
///
/// A feature that asks for a new kind of deed teaches it to him: see `Deed`.
class TutorialPlayer {
public:
    explicit TutorialPlayer(GameFixture& game) : _game(game) {}

    /// Throws, naming `what`, if it takes more than so many seconds. With WARDEN_PICTURES, he takes one every five,
    /// and one before each tap.
    void PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost);
    void PlayFor(double seconds);

    /// For a game that he takes over: he comes to know the level as if he had played it so far.
    void Survey();

    double SecondsPlayed() const { return _body.Now(); }
    /// The longest time in which the screen had no popup, finger, arrow, quest or camera ride for him.
    double LongestWithoutLead() const { return _longestWithoutLead; }
    /// For how long he has had nothing to do, neither for the quest nor a chore.
    double SecondsIdle() const { return _body.Now() - _lastUse; }
    /// The countdown that he has seen, if that is all that stands between him and the quest. Else 0.
    double SecondsToWait();
    /// By the name of the deed, since the last call.
    std::map<std::string, double> TakeSecondsSpent();
    /// In the prison, for the quest and not for chores, since the last call.
    double TakeSecondsWalked() { return std::exchange(_secondsWalked, 0); }

private:
    /// What he knows of one level.
    struct Memory {
        explicit Memory(PlayerBody& body) : deeds(MakeDeeds(body, lead, chains)) {}

        Lead lead;
        Chains chains;
        std::vector<std::unique_ptr<Deed>> deeds;
    };

    Memory& Here() { return _expedition ? *_expedition : _prison; }
    void NoticeLevel();
    void PlayAMoment();
    void Look();
    /// Null if none had a move.
    const Deed* Act();

    GameFixture& _game;
    PlayerBody _body{_game};
    Memory _prison{_body};
    /// He forgets a dump when he is home.
    std::optional<Memory> _expedition;

    double _nextPicture = 0;
    double _nextLook = 0;
    double _lastUse = 0;
    double _lastQuestMove = 0;
    std::map<const std::type_info*, double> _secondsSpent;
    double _secondsWalked = 0;
    double _lastLead = 0;
    double _longestWithoutLead = 0;
};

} // namespace Game

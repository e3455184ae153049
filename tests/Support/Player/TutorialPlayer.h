#pragma once

#include "Support/Player/Deed.h"

namespace Game {

/// A newcomer who does what the game shows him, by touches alone. He knows no step, id or place: he sees what
/// `ScreenReading` tells, and remembers what he has seen, also over a restart.
///
/// He taps what a finger points at, reads and closes popups, and goes where an arrow or the guide path leads. If
/// nothing does, he taps the quest card. While he can't do what is asked, he picks up money and works at the rings.
/// A feature that asks for a new kind of deed teaches it to him: see `Deed`.
class TutorialPlayer {
public:
    explicit TutorialPlayer(GameFixture& game) : _game(game) {}

    /// Throws, naming `what`, if it takes more than so many seconds. With WARDEN_PICTURES, he takes one every five,
    /// and one before each tap.
    void PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost);
    void PlayFor(double seconds);

    double SecondsPlayed() const { return _body.Now(); }
    /// The longest time in which the screen had no popup, finger, arrow, quest or camera ride for him.
    double LongestWithoutLead() const { return _longestWithoutLead; }

private:
    /// What he knows of one level.
    struct Memory {
        explicit Memory(PlayerBody& body) : deeds(MakeDeeds(body, lead)) {}

        Lead lead;
        std::vector<std::unique_ptr<Deed>> deeds;
    };

    Memory& Here() { return _expedition ? *_expedition : _prison; }
    void NoticeLevel();
    void PlayAMoment();
    void Look();
    void Act();

    GameFixture& _game;
    PlayerBody _body{_game};
    Memory _prison{_body};
    /// He forgets a dump when he is home.
    std::optional<Memory> _expedition;

    double _nextPicture = 0;
    double _nextLook = 0;
    double _lastLead = 0;
    double _longestWithoutLead = 0;
};

} // namespace Game

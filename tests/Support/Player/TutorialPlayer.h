#pragma once

#include "Support/GameFixture.h"
#include "Support/Player/ScreenReading.h"

namespace Game {

/// A newcomer who does what the game shows him, by touches alone. He knows no step, id or place: he sees what
/// `ScreenReading` tells, and remembers what he has seen, also over a restart.
///
/// He taps what a finger points at, reads and closes popups, and goes where an arrow or the guide path leads. If
/// nothing does, he taps the quest card. While he can't do what is asked, he picks up money and works at the rings.
/// A feature that asks for a new kind of deed teaches it to him here.
class TutorialPlayer {
public:
    explicit TutorialPlayer(GameFixture& game) : _game(game) {}

    /// Throws, naming `what`, if it takes more than so many seconds. With WARDEN_PICTURES, he takes one every five,
    /// and one before each tap.
    void PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost);
    void PlayFor(double seconds);

    double SecondsPlayed() const { return _now; }
    /// The longest time in which the screen had no popup, finger, arrow, quest or camera ride for him.
    double LongestWithoutLead() const { return _longestWithoutLead; }

private:
    using Spot = ScreenReading::Spot;

    /// Where a pile or a ring is, or was.
    struct Chore {
        Spot spot;
        double lastSeen;
        bool isWaiting = true;
    };

    void PlayAMoment();
    void Look();
    void RememberChores(const std::vector<Spot>& spots);
    void RememberGoal(const std::vector<Spot>& spots);
    void Act();

    void TapAfterReading(SceneObject& object);
    void Pursue(const Spot& goal);
    void DoChores();
    Chore* NextChoreOrNull();
    void StandAt(Vector3 place);
    void Wait();

    Vector3 Position() const;

    GameFixture& _game;
    double _now = 0;
    double _nextPicture = 0;
    double _nextLook = 0;
    double _lastLead = 0;
    double _longestWithoutLead = 0;

    std::string _quest;
    /// Where he was sent for that quest, and the spot that he has found there.
    std::optional<Vector3> _pointedPlace;
    std::optional<Spot> _goal;
    std::vector<Chore> _chores;

    Ref<SceneObject> _reading;
    double _readingSince = 0;
    double _walkedLast = 0;
    std::optional<Vector3> _stepAside;
};

} // namespace Game

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Window/Screen.h"
#include "Game/Base/BlockerService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/PlayerView.h"
#include "Start/LastChapterFixture.h"
#include "Support/Player/ScreenReading.h"

#include <deque>
#include <fmt/format.h>
#include <random>

namespace Game {
namespace {

/// A child has got hold of the game. The parameter is the seed.
class RandomTouchesLongTest : public LastChapterFixture, public testing::WithParamInterface<int> {
protected:
    void FumbleIn(GameMode mode, int rounds)
    {
        UseAdOverlay();
        StartInLastChapter(mode);
        for (int round = 0; round < rounds && !HasFailure(); ++round) {
            SCOPED_TRACE(fmt::format("round {}", round));
            for (int moves = Below(40); moves > 0; --moves)
                MakeAMove();

            // A restart would also cure what holds him, so not every round has one.
            if (Below(3) == 0) {
                Interrupt();
            } else {
                ExpectHeCanWalk();
                ReturnTo(mode);
                ChangeFortune();
            }
            ExpectNoError();
        }
        ExpectHeCanWalk();
    }

private:
    int Below(size_t end) { return static_cast<int>(_random() % end); }
    float Share() { return static_cast<float>(Below(1000)) / 1000; }

    Vector2 AnyPixel()
    {
        const float x = Share();
        return Vector2(x, Share()) * Screen::Size();
    }

    void Note(std::string move)
    {
        _lastMoves.push_back(fmt::format("{:.2f} s: {}", Clock::RealTime(), move));
        if (_lastMoves.size() > 12)
            _lastMoves.pop_front();
    }

    std::string LastMoves() const { return fmt::format("His last moves:\n{}", fmt::join(_lastMoves, "\n")); }

    /// He likes what is new, or he would spend his time on the HUD and in the cells.
    template <class T>
    const SceneObject& Choose(const std::vector<T*>& choices)
    {
        std::map<std::string, std::vector<const SceneObject*>> byKind;
        for (const T* choice : choices) {
            std::string kind = choice->Object().Path();
            std::erase_if(kind, [](unsigned char letter) { return std::isdigit(letter); });
            byKind[kind].push_back(&choice->Object());
        }
        auto chosen = std::next(byKind.begin(), Below(byKind.size()));
        for (int looks = 0; looks < 4; ++looks) {
            const auto other = std::next(byKind.begin(), Below(byKind.size()));
            if (_timesChosen[other->first] < _timesChosen[chosen->first])
                chosen = other;
        }
        ++_timesChosen[chosen->first];
        return *chosen->second[Below(chosen->second.size())];
    }

    void MakeAMove()
    {
        const int choice = Below(IsInGameplay() && CanSteer() ? 10 : 6);
        if (choice < 4)
            TapAButton();
        else if (choice < 5)
            Tap(AnyPixel());
        else if (choice < 6)
            Drag();
        else
            WalkSomewhere();

        // Often too fast for what he has set off: a popup still opens or closes, a ride begins.
        RunFrames(Below(2) == 0 ? Below(4) : Below(60));
    }

    /// Chance alone would seldom hit one.
    void TapAButton()
    {
        auto buttons = Scene::Current().FindComponents<Button>();
        std::erase_if(buttons, [](Button* each) { return !CanvasSystem::Current().CanBeTouched(each->Object()); });
        if (buttons.empty())
            return;

        const SceneObject& button = Choose(buttons);
        const Vector2 middle = button.GetComponent<RectTransform>().ScreenRect().Center();
        const int taps = Below(4) == 0 ? 2 + Below(3) : 1;
        Note(fmt::format("taps {}, {} times", button.Path(), taps));
        for (int tap = 0; tap < taps; ++tap)
            Tap(middle);
    }

    void Drag()
    {
        Note("drags");
        Press(AnyPixel());
        for (int strokes = 1 + Below(4); strokes > 0; --strokes) {
            MoveTo(AnyPixel());
            RunFrames(Below(30));
        }
        Release();
    }

    /// To where something happens. He gives up when a popup comes, or it takes too long.
    void WalkSomewhere()
    {
        auto places = Scene::Current().FindComponents<Collider>();
        std::erase_if(places, [](Collider* each) { return !each->IsTrigger(); });
        const Vector3 place = Choose(places).Position();
        const Vector3 goal = Below(3) == 0 ? ScreenReading::PointedPlace().value_or(place) : place;
        Note(fmt::format("walks to ({:.1f}, {:.1f})", goal.x, goal.z));
        ShortenWayTo(goal);

        const double deadline = Clock::RealTime() + 2;
        while (Clock::RealTime() < deadline && IsInGameplay() && CanSteer() && !StepToward(goal)) {
        }
        LiftFinger();
        RunFrames(Below(60));
        TapAButton(); // a tooltip may have come
    }

    /// Nothing is learnt on a long walk. He is put only where his feet could have taken him.
    void ShortenWayTo(Vector3 goal)
    {
        constexpr float LastMetres = 4;
        NavPath path;
        NavMesh& mesh = NavMesh::Current();
        mesh.FindPath(Warden().Object().Position(), goal, path, mesh.MaskOf(NavMesh::DefaultArea));

        float left = LastMetres;
        for (size_t corner = path.corners.size(); corner > 1; --corner) {
            const Vector3 back = path.corners[corner - 2] - path.corners[corner - 1];
            if (glm::length(back) > left) {
                Warden().Object().SetPosition(Flat(path.corners[corner - 1] + Normalized(back) * left));
                return;
            }
            left -= glm::length(back);
        }
    }

    void Interrupt()
    {
        Note("is killed");
        Kill();
        if (Below(2) == 0)
            StayAway(std::chrono::minutes(Below(240)));
        if (Below(4) == 0) {
            Start();
            RunFrames(Below(30));
            Kill();
        }
        StartAndLoad();
    }

    void ReturnTo(GameMode mode)
    {
        if (Resolve<GameModeService>().GameMode() == mode)
            return;
        Note("is sent back");
        if (mode == GameMode::Level)
            GoHome();
        else
            GoTo();
    }

    /// Much of the game shows only to those who lack something.
    void ChangeFortune()
    {
        for (const std::string_view item : InventoryItems::All) {
            if (item == InventoryItems::Dollar)
                SetBalance(item, Below(2) * 5'000'000);
            else if (item == InventoryItems::Gem || item.starts_with("Res"))
                SetBalance(item, Below(3) * Below(200));
        }
    }

    /// A grown-up takes over, closes what is open, and walks two metres.
    void ExpectHeCanWalk()
    {
        constexpr int Directions = 8;
        for (int attempt = 0; attempt < 3 * Directions; ++attempt) {
            try {
                player.PlayUntil(
                    "he can steer", [this] { return IsInGameplay() && CanSteer(); }, 60);
            } catch (const std::runtime_error& error) {
                FAIL() << error.what() << ". " << WhatHoldsHim() << LastMoves();
            }
            LiftFinger();
            if (WalksToward(glm::two_pi<float>() * static_cast<float>(attempt) / Directions))
                return;
        }
        const Vector3 place = Warden().Object().Position();
        TakePicture("held");
        FAIL() << fmt::format("He can't leave ({}, {}). ", place.x, place.z) << WhatHoldsHim() << LastMoves();
    }

    bool WalksToward(float angle)
    {
        std::optional<Vector3> start;
        bool hasWalked = false;
        for (int frame = 0; frame < 90 && !hasWalked && IsInGameplay() && CanSteer(); ++frame) {
            const Vector3 place = Warden().Object().Position();
            start = start.value_or(place);
            hasWalked = glm::length(Flat(place - *start)) > 2;
            Steer({std::sin(angle), 0, std::cos(angle)});
        }
        LiftFinger();
        return hasWalked;
    }

    std::string WhatHoldsHim() const
    {
        return fmt::format("The top popup is {}, and cinematics are [{}]. ",
                           EnumName(Resolve<UIService>().GetTopOpenedScreen().second),
                           fmt::join(Resolve<BlockerService>().GetBlockerIds(Blocker::Cinematic), ", "));
    }

    void ExpectNoError() const
    {
        const auto error = std::ranges::find(log.Messages(), LogLevel::Error, &LogMessage::level);
        if (error != log.Messages().end())
            ADD_FAILURE() << error->text << "\n" << LastMoves();
    }

    std::mt19937 _random{Seed(GetParam())};
    std::map<std::string, int> _timesChosen;
    std::deque<std::string> _lastMoves;
};

TEST_P(RandomTouchesLongTest, InThePrisonNothingFailsAndHeCanStillWalk)
{
    FumbleIn(GameMode::Level, 30);
}

TEST_P(RandomTouchesLongTest, OnExpeditionsNothingFailsAndHeCanStillWalk)
{
    FumbleIn(GameMode::Expeditions, 60);
}

INSTANTIATE_TEST_SUITE_P(Seed, RandomTouchesLongTest, testing::Range(0, 2));

} // namespace
} // namespace Game

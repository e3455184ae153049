/*
 * Checks tweens from outside, by running simulated frames and comparing a plain float, an object's
 * pose and a list of words. The fixture supplies a linear slide of that float, a callback that
 * notes a word, and a way to pass time in quarter seconds. Many tests are tables whose cases share
 * one body, so each round has to reset or kill what the last one left. The expected numbers follow
 * from the linear ease and can be worked out by hand.
 */
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

using testing::ElementsAre;

class TweenTest : public EngineTest {
protected:
    TweenTest()
    {
        Start<Scene>();
        Start<TweenSystem>();
        object = SceneObject::Create("Crate");
    }

    // The object owns the slide while the float belongs to the fixture, so the value can still be
    // read after the object is destroyed.
    ValueTween<float> Slide(float end, float seconds)
    {
        const auto tween = Tweens::To(
            *object, [this] { return value; }, [this](float to) { value = to; }, end, seconds);
        tween.SetEase(Ease::Linear);
        return tween;
    }

    std::function<void()> Note(std::string word)
    {
        return [this, word] { notes.push_back(word); };
    }

    /// In quarters, which add up without rounding.
    void Pass(double seconds)
    {
        // Time that is no multiple of 0.25 is rounded up to whole frames: 1.25 gives five frames,
        // and 0.3 would give two.
        for (; seconds > 0; seconds -= 0.25)
            loop.SimulateFrame(0.25);
    }

    // Takes the handle by value, so that it lives in the coroutine's frame. The word is noted only
    // if the wait ends without an exception.
    Task<> Await(Tween tween, CancellationToken)
    {
        co_await tween;
        notes.push_back("awaited");
    }

    Ref<SceneObject> object;
    float value = 0;
    std::vector<std::string> notes;
};

TEST(EaseTest, EasesHaveTheirKnownShapesAndNoJumps)
{
    // The number of the ease, the share of time, and the share of the way expected there.
    const std::tuple<int, float, float> known[] = {
        {0, 0.5f, 0.75f},     {3, 0.5f, 0.7071f},  {7, 0.25f, 0.125f},  {9, 0.5f, 0.875f}, {22, 0.25f, 0.067f},
        {24, 0.15f, 1.3536f}, {27, 0.5f, 1.0877f}, {30, 0.5f, 0.7656f}, {32, 2 / 3.f, 0},
    };
    for (const auto& [number, t, expected] : known)
        EXPECT_NEAR(Eased(static_cast<Ease>(number), t), expected, 1e-3) << number;

    for (int number = 0; number <= 35; ++number)
        for (int step = 0; step < 1000; ++step) {
            const auto ease = static_cast<Ease>(number);
            // A thousandth of the time may move the value by at most 0.05, which leaves room for
            // steep eases but not for a jump. The last step compares with exactly 1.
            ASSERT_NEAR(Eased(ease, step / 1000.f), Eased(ease, (step + 1) / 1000.f), 0.05) << number;
        }
}

TEST_F(TweenTest, SettingsShapeTheWay)
{
    // The first number is what the settings alone leave, before any frame. All slide from 2 to 10
    // in one second, so halfway is 6. "relative" ends at 2 + 10 = 12 and passes 7. "delayed from"
    // keeps its 2 during the delay and writes the 0 only when that is over.
    const struct {
        const char* name;
        std::function<void(ValueTween<float>)> set;
        std::vector<float> everyHalfSecond;
    } cases[] = {
        {"plain", [](auto) {}, {2, 6, 10, 10}},
        {"default ease", [](auto t) { t.SetEase(Ease::Unset); }, {2, 8, 10}},
        {"delayed from", [](auto t) { t.From(0).SetDelay(1); }, {2, 2, 0, 5, 10}},
        {"from the end", [](auto t) { t.FromEndValue().SetDelay(0.5f); }, {10, 10, 6, 2}},
        {"relative", [](auto t) { t.Relative(); }, {2, 7, 12}},
        {"twice", [](auto t) { t.SetLoops(2); }, {2, 6, 2, 6, 10, 10}},
        {"there and back", [](auto t) { t.SetLoops(2, LoopType::Yoyo); }, {2, 6, 10, 6, 2, 2}},
        {"endless", [](auto t) { t.SetLoops(Tween::Endless, LoopType::Yoyo); }, {2, 6, 10, 6, 2, 6, 10, 6}},
    };
    for (const auto& [name, set, everyHalfSecond] : cases) {
        SCOPED_TRACE(name);
        value = 2;
        set(Slide(10, 1));
        for (const float expected : everyHalfSecond) {
            EXPECT_EQ(value, expected);
            Pass(0.5);
        }
        // The endless case would otherwise go on writing the same value during later tests of the
        // table.
        Tweens::KillAll(*object);
    }
}

TEST_F(TweenTest, OnlyUnscaledTweensRunWhileTimeStands)
{
    Clock::SetTimeScale(0);
    Tweens::After(owner, 0.5f, Note("scaled"));
    Tweens::After(owner, 0.5f, Note("unscaled")).UseUnscaledTime();
    // Four frames are twice what either needs, so the missing word is due to the time scale alone.
    Pass(1);
    EXPECT_THAT(notes, ElementsAre("unscaled"));
}

TEST_F(TweenTest, EachWayOfEndingLeavesItsValueAndCallbacks)
{
    // Each case acts after 0.25 s of a slide from 0 to 8, so a kill leaves 2 and a completion 8.
    // Destroying the object must stay the last case, since all the others need it as an owner.
    const struct {
        const char* name;
        std::function<void(Tween)> end;
        float value;
        std::vector<std::string> notes;
    } cases[] = {
        {"complete", [](Tween t) { t.Complete(); }, 8, {"late", "done"}},
        {"complete silently", [](Tween t) { t.Complete(Callbacks::Skip); }, 8, {}},
        {"complete all", [&](Tween) { Tweens::CompleteAll(*object); }, 8, {"late", "done"}},
        {"kill", [](Tween t) { t.Kill(); }, 2, {}},
        {"owner ends", [&](Tween) { object->Destroy(); }, 2, {}},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.name);
        value = 0;
        notes.clear();
        const Tween tween =
            Sequence(*object).Append(Slide(8, 1)).AppendCallback(Note("late")).OnComplete(owner, Note("done"));
        Pass(0.25);

        expected.end(tween);
        EXPECT_FALSE(tween.IsPlaying());
        EXPECT_EQ(notes, expected.notes);

        Pass(2);
        // The tween is gone by now, so neither call may change the value or add a note.
        tween.Complete();
        tween.Restart();
        EXPECT_EQ(value, expected.value);
        EXPECT_EQ(notes, expected.notes);
    }
}

TEST_F(TweenTest, SequencesPlaceNestAndGrow)
{
    const Sequence inner = Sequence(owner).AppendInterval(0.5f).Append(Slide(20, 1));
    const Sequence outer =
        Sequence(owner).Append(Slide(10, 1)).Append(inner).Join(Tweens::After(owner, 0.25f, Note("joined")));
    outer.OnComplete(owner, Note("done"));
    // The inner sequence lasts 0.5 + 1 = 1.5 s and starts at 1 s. The joined callback comes at
    // 1.25 s and adds nothing to the length.
    EXPECT_EQ(outer.Duration(), 2.5f);

    Pass(2);
    // At 2 s the inner sequence is at 1 s, halfway through its slide from 10 to 20.
    EXPECT_EQ(value, 15);

    // Growing the inner sequence to 2 s moves the outer end from 2.5 to 3 s. The callback there
    // inserts another at 0, long past, which must still run before the outer one completes.
    inner.AppendInterval(0.5f).AppendCallback([&] { outer.InsertCallback(0, Note("caught up")); });
    Pass(0.75);
    EXPECT_THAT(notes, ElementsAre("joined"));
    Pass(0.25);
    EXPECT_THAT(notes, ElementsAre("joined", "caught up", "done"));
}

TEST_F(TweenTest, AnEmptySequenceCompletesInTheNextFrame)
{
    // The second sequence is made while the system steps, behind the count it took, so it waits
    // for the next frame.
    Sequence(owner).OnComplete(owner, [&] { Sequence(owner).OnComplete(owner, Note("second")); });
    RunFrames();
    EXPECT_TRUE(notes.empty());
    RunFrames();
    EXPECT_THAT(notes, ElementsAre("second"));
}

TEST_F(TweenTest, LoopsOfASequenceReplayFromTheSameStartAndLoseNoCallback)
{
    // One loop lasts a second, from 0 over 4 to 12. At 1.25 s the second loop is halfway through
    // its first slide, at 2, which shows that it started from 0 again.
    const Tween steps = Sequence(owner).Append(Slide(4, 0.5f)).Append(Slide(12, 0.5f)).SetLoops(Tween::Endless);
    Pass(1.25);
    EXPECT_EQ(value, 2);
    EXPECT_EQ(steps.Elapsed(), 1.25f);
    // This lands 0.75 s into a loop, halfway from 4 to 12.
    steps.SetElapsed(7.75f);
    EXPECT_EQ(value, 8);
    steps.Restart();
    EXPECT_EQ(value, 0);

    // All three loops take 0.15 s, less than one frame, so a single step has to play each of them
    // to its end.
    Sequence(owner).AppendCallback(Note("a")).AppendInterval(0.05f).AppendCallback(Note("b")).SetLoops(3);
    Pass(0.25);
    EXPECT_THAT(notes, ElementsAre("a", "b", "a", "b", "a", "b"));
}

TEST_F(TweenTest, AYoyoSequenceRetracesItsStepsWithoutCallbacks)
{
    Sequence(owner)
        .Append(Slide(4, 0.5f))
        .AppendCallback(Note("middle"))
        .Append(Slide(12, 0.5f))
        .SetLoops(2, LoopType::Yoyo);
    // Forwards it passes 4 at 0.5 s and reaches 12 at 1 s; then the same values come in reverse.
    // The last 0 is read after the end.
    for (const float expected : {2, 4, 8, 12, 8, 4, 2, 0, 0}) {
        Pass(0.25);
        EXPECT_EQ(value, expected);
    }
    EXPECT_THAT(notes, ElementsAre("middle"));
}

TEST_F(TweenTest, AKeptTweenPlaysAgain)
{
    const Tween flash = Slide(8, 0.5f).KeepForRestart().OnComplete(owner, Note("done"));
    Pass(1);
    flash.Restart();
    Pass(0.25);
    // Halfway from the first start, 0. Had the restart read the value anew, it would have found
    // the 8 of the first run.
    EXPECT_EQ(value, 4);
    Pass(1);
    EXPECT_THAT(notes, ElementsAre("done", "done"));
}

// The callback ends the first step and acts on the sequence in the middle of its move. After a
// restart that move is given up, and since every frame is longer than the 0.1 s slide, the
// sequence restarts each time and never gets to "next". Destroying the object must stay last,
// because each round makes a sequence on it.
TEST_F(TweenTest, CallbacksMayDoAnythingToTheirOwnSequence)
{
    const struct {
        const char* name;
        std::function<void(Tween)> act;
        std::vector<std::string> notes;
    } cases[] = {
        {"kill", [](Tween t) { t.Kill(); }, {}},
        {"complete", [](Tween t) { t.Complete(); }, {"next", "done"}},
        {"restart", [](Tween t) { t.Restart(); }, {}},
        {"destroy", [&](Tween) { object->Destroy(); }, {}},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.name);
        notes.clear();
        const Sequence sequence(*object);
        sequence.Append(Slide(1, 0.1f).OnComplete(owner, [&] { expected.act(sequence); }));
        sequence.AppendCallback(Note("next")).OnComplete(owner, Note("done"));
        Pass(1);
        EXPECT_EQ(notes, expected.notes);
        // The restarted sequence would otherwise play on into the next case.
        sequence.Kill();
    }
}

TEST_F(TweenTest, ASequenceOutlivesTheObjectOfOneOfItsTweens)
{
    Sequence(owner).Append(Tweens::Scale(*object, 2, 1)).AppendCallback(Note("on time"));
    Pass(0.25);
    // The scaling ends a quarter of the way in, but the gap keeps its full second, so the callback
    // still comes at 1 s.
    object->Destroy();
    Pass(0.5);
    EXPECT_TRUE(notes.empty());
    Pass(0.25);
    EXPECT_THAT(notes, ElementsAre("on time"));
}

TEST_F(TweenTest, AFailingTweenIsLoggedOnceAndSparesTheOthers)
{
    // The setter throws in the first frame. The node is disposed then, so later frames add no
    // further entries to the log.
    const Tween broken = Tweens::Between(owner, 0.f, 1.f, 1, [](float) { throw std::runtime_error("no such lamp"); });
    Slide(1, 1);
    Pass(1);
    EXPECT_FALSE(broken.IsPlaying());
    EXPECT_EQ(value, 1);
    EXPECT_EQ(log.Take("no such lamp"), 1);
}

TEST_F(TweenTest, AWaiterGoesOnAfterCompletionOrKillAndItsCancellingKills)
{
    Await(Slide(1, 1).OnComplete(owner, Note("done")), {}).Forget();
    // The completion resumes the coroutine inside this call, behind the callback, without a frame
    // in between.
    Tweens::CompleteAll(*object);
    EXPECT_THAT(notes, ElementsAre("done", "awaited"));

    const auto visit = Make<BaseDisposable>();
    const Tween abandoned = Slide(2, 1);
    const Task<> cancelled = Await(abandoned, visit->Token());
    visit->Dispose();
    // The cancellation reaches the coroutine as an exception, and has killed the tween on its way.
    EXPECT_THROW(cancelled.Result(), Cancelled);
    EXPECT_FALSE(abandoned.IsPlaying());

    const Task<> orphan = Await(Slide(3, 1), {});
    object->Destroy();
    // The kill alone does not resume the coroutine; the next frame does, and it ends normally.
    EXPECT_FALSE(orphan.IsDone());
    RunFrames();
    EXPECT_NO_THROW(orphan.Result());
}

TEST_F(TweenTest, ObjectsMoveAsTheMakersPromise)
{
    const auto position = [&] { return object->Position(); };
    const auto forward = [&] { return object->Forward(); };
    // With a linear ease, half the time is half the way. The jump peaks at its height of 3. The
    // uneven path is 8 long, so its middle is at 4 and not at the second point. The spin passes
    // 270 degrees and ends at 540, facing backwards. Looking at a point ignores its height of 9.
    const struct {
        const char* name;
        std::function<Tween()> make;
        std::function<Vector3()> read;
        Vector3 halfway;
        Vector3 end;
    } cases[] = {
        {"jump",
         [&] {
             return Tweens::Jump(*object, {4, 0, 0}, 3, 1, 1);
         },
         position,
         {2, 3, 0},
         {4, 0, 0}},
        {"one axis", [&] { return Tweens::Move(*object, Tweens::Z, 4, 1); }, position, {0, 0, 2}, {0, 0, 4}},
        {"uneven path",
         [&] {
             return Tweens::FollowPath(*object, {{0, 0, 0}, {2, 0, 0}, {8, 0, 0}}, 1);
         },
         position,
         {4, 0, 0},
         {8, 0, 0}},
        {"bent path",
         [&] {
             return Tweens::FollowPath(*object, {{0, 0, 0}, {2, 2, 0}, {4, 0, 0}}, 1);
         },
         position,
         {2, 2, 0},
         {4, 0, 0}},
        {"one point",
         [&] {
             return Tweens::FollowPath(*object, {{1, 0, 0}}, 1);
         },
         position,
         {1, 0, 0},
         {1, 0, 0}},
        {"spin",
         [&] {
             return Tweens::LocalSpin(*object, {0, 540, 0}, 1);
         },
         forward,
         {-1, 0, 0},
         {0, 0, -1}},
        {"look at",
         [&] {
             return Tweens::LookAt(*object, {5, 9, 0}, 1);
         },
         forward,
         {0.707, 0, 0.707},
         {1, 0, 0}},
    };
    for (const auto& [name, make, read, halfway, end] : cases) {
        SCOPED_TRACE(name);
        // Every case starts from the same pose, whatever the one before has left.
        object->SetPose({});
        make().SetEase(Ease::Linear);
        Pass(0.5);
        EXPECT_LT(glm::distance(read(), halfway), 0.02);
        Pass(0.5);
        EXPECT_LT(glm::distance(read(), end), 1e-4);
    }
}

TEST_F(TweenTest, AShakeKeepsToItsAxesAndComesToRestWhereItBegan)
{
    const Vector3 rest(1, 2, 3);
    object->SetPosition(rest);
    const Tween shake = Tweens::ShakePosition(*object, {.strength = {0.5f, 0, 0}}, 1);
    Vector3 widest;
    while (shake.IsPlaying()) {
        RunFrames();
        widest = glm::max(widest, glm::abs(object->Position() - rest));
    }
    // Frames need not hit the widest swing exactly, hence the tolerance. The other axes and the
    // final position are compared exactly.
    EXPECT_NEAR(widest.x, 0.5, 0.02);
    EXPECT_EQ(widest.y + widest.z, 0);
    EXPECT_EQ(object->Position(), rest);
}

} // namespace
} // namespace Engine

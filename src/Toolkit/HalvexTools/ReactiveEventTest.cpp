/*
 * Checks who hears what from events and triggers: on subscribing, on each notification, after
 * disposal and when a callback re-enters the event. Listeners append to local vectors, so both the
 * values and their order are compared. Subscriptions belong to the fixture's owner, while the
 * event or its sender is disposed separately, which shows that the silence comes from the sending
 * side.
 */
#include "Toolkit/HalvexTools/ReactiveEvent.h"

#include "Engine/Core/EngineTest.h"
#include "Toolkit/HalvexTools/ApplicationObservables.h"
#include "Toolkit/HalvexTools/ReactiveTrigger.h"

namespace HalvexTools {
namespace {

using testing::ElementsAre;
using ReactiveEventTest = Engine::EngineTest;

auto Into(std::vector<int>& heard)
{
    return [&heard](int value) { heard.push_back(value); };
}

TEST_F(ReactiveEventTest, EachWayToSubscribeHearsItsShare)
{
    ReactiveEvent<int> event(7);
    IReadOnlyReactiveEvent<int>& readOnly = event;
    std::vector<int> all, later, next, odd, late;
    readOnly.Subscribe(owner, Into(all));
    readOnly.SubscribeWithSkip(owner, Into(later));
    readOnly.SubscribeOnceWithSkip(owner, Into(next));
    readOnly.Where([](int value) { return value % 2 == 1; }).Subscribe(owner, Into(odd));

    for (const int value : {2, 2, 3})
        event.Notify(value);
    // Joins after the last notification, so it hears the remembered 3 at once. The same call after
    // Dispose hears nothing, and the 9 is not told to anyone.
    readOnly.Subscribe(owner, Into(late));
    event.Dispose();
    event.Notify(9);
    readOnly.Subscribe(owner, Into(late));

    EXPECT_THAT(all, ElementsAre(7, 2, 2, 3));
    EXPECT_THAT(later, ElementsAre(2, 2, 3));
    EXPECT_THAT(next, ElementsAre(2));
    EXPECT_THAT(odd, ElementsAre(7, 3));
    EXPECT_THAT(late, ElementsAre(3));
}

TEST_F(ReactiveEventTest, AnEmptyCallbackIsPassedOverWithoutAnError)
{
    ReactiveEvent<int, int> event;
    ReactiveTrigger trigger;
    const std::function<void(int, int)> empty;
    event.Subscribe(owner, empty);
    event.SubscribeWithSkip(owner, empty);
    event.SubscribeOnceWithSkip(owner, empty);
    trigger.Subscribe(owner, std::function<void()>());
    int heard = 0;
    trigger.Subscribe(owner, std::function<void()>([&] { ++heard; }));

    event.Notify(1, 2);
    trigger.Notify();

    EXPECT_EQ(heard, 1);
}

TEST_F(ReactiveEventTest, CallbacksMaySubscribeAndNotifyAgain)
{
    ReactiveEvent<std::string, int> event(owner);
    std::vector<std::string> heard;
    const auto listener = [&heard](const char* name) {
        return [&heard, name](const std::string& cell, int count) {
            heard.push_back(fmt::format("{} {} {}", name, cell, count));
        };
    };
    // While A7 is being told, this callback adds "new", which hears the remembered A7 at once, and
    // then tells B1 to "old" and "new". Only then does the outer round reach "old" with A7, its
    // own value and not the remembered B1. The callback must be a one-time one: were it still
    // subscribed during the inner Notify, it would call itself without end.
    event.SubscribeOnceWithSkip(owner, [&](const std::string&, int) {
        event.Subscribe(owner, listener("new"));
        event.Notify("B1", 2);
    });
    event.SubscribeWithSkip(owner, listener("old"));

    event.Notify("A7", 1);

    EXPECT_THAT(heard, ElementsAre("new A7 1", "old B1 2", "new B1 2", "old A7 1"));
}

TEST_F(ReactiveEventTest, ATriggerRemembersNothingAndEndsWithItsOwner)
{
    Engine::BaseDisposable sender;
    ReactiveTrigger trigger(sender);
    int signals = 0;
    // Nobody listens yet, and after the sender has ended the third signal is dropped, so only the
    // second one counts.
    trigger.Notify();
    trigger.Subscribe(owner, [&] { ++signals; });
    trigger.Notify();
    sender.Dispose();
    trigger.Notify();
    EXPECT_EQ(signals, 1);
}

TEST_F(ReactiveEventTest, LosingTheFocusCountsAsAPause)
{
    std::vector<int> paused;
    ApplicationObservables::PauseChanged().Subscribe(owner, Into(paused));
    loop.SetFocused(false);
    loop.SetFocused(true);
    EXPECT_THAT(paused, ElementsAre(true, false));
}

} // namespace
} // namespace HalvexTools

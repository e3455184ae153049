/*
 * Takes quest events from a queue one at a time and plays each on two cards, one for the main
 * quest and one for the golden quest. The next event waits until the present one has finished its
 * awaited steps, which keeps the cards' state changes in order. When a golden quest becomes the
 * main one, the cards swap roles instead of contents, and the swap lasts until that quest is
 * completed.
 */
#include "Game/Story/Quests/QuestHudLayout.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestService.h"

namespace Game {
namespace {

// Time to read a golden quest, before the next main one makes it small.
constexpr float GoldenQuestStay = 1.5f;

} // namespace

// The endless loop keeps the references to the service and the queue, so both must outlive it.
void QuestHudLayout::BuildView(const QuestService& quests, std::deque<QuestEvent>& events, QuestHud& mainQuestHud,
                               QuestHud& goldenQuestHud)
{
    _mainQuestHud = mainQuestHud;
    _goldenQuestHud = goldenQuestHud;
    SetHasTwoQuests(false);
    InfiniteProcessQueueAsync(quests, events).Forget();
}

QuestHud& QuestHudLayout::MainQuestHud() const
{
    return _areRolesSwapped ? *_goldenQuestHud : *_mainQuestHud;
}

QuestHud& QuestHudLayout::GoldenQuestHud() const
{
    return _areRolesSwapped ? *_mainQuestHud : *_goldenQuestHud;
}

Task<> QuestHudLayout::InfiniteProcessQueueAsync(const QuestService& quests, std::deque<QuestEvent>& events)
{
    while (true) {
        if (events.empty()) {
            co_await NextFrame();
            continue;
        }
        // Removed before it is handled, so that the front of the queue is the following event when
        // a completion looks ahead.
        const QuestEvent event = std::move(events.front());
        events.pop_front();

        switch (event.EventType) {
        case QuestEventType::NewMainQuest: co_await ShowNewMainAsync(event.ActiveQuest); break;
        case QuestEventType::CompletedMainQuest: co_await CompleteMainAsync(events); break;
        case QuestEventType::NewGoldenQuest: co_await ShowNewGoldenAsync(event.ActiveQuest); break;
        case QuestEventType::UpgradedGoldenToMain: co_await PromoteGoldenAsync(); break;
        case QuestEventType::MaximizeChosenQuest:
            // Compared when the event is handled, not when the tap was made, so a change of main
            // quest in between counts.
            co_await MaximizeChosenAsync(quests.MainQuest() && quests.MainQuest()->Id == event.ActiveQuest.Id);
            break;
        }
    }
}

Task<> QuestHudLayout::ShowNewMainAsync(ActiveQuest quest)
{
    GoldenQuestHud().SetIsMainQuest(false);
    co_await StartMinimizingGoldenAsync();
    // A golden card that is not presented leaves the main card alone, without the separator.
    SetHasTwoQuests(GoldenQuestHud().IsQuestPresented());
    co_await MainQuestHud().StartQuestAsync(quest);
}

Task<> QuestHudLayout::CompleteMainAsync(const std::deque<QuestEvent>& events)
{
    co_await StartMinimizingGoldenAsync();
    // A minimized card cannot play its completion, so it is widened first; a card already at full
    // width passes this over.
    co_await MainQuestHud().MaximizeAsync();
    co_await MainQuestHud().CompleteQuestAsync();
    // The look ahead depends on the swapped roles, so they are reset only after this step.
    co_await MainQuestHud().StopQuestAsync(IsNextQuestForMainCard(events), !_twoQuestsActive);
    SetHasTwoQuests(false);
    _areRolesSwapped = false;
}

Task<> QuestHudLayout::ShowNewGoldenAsync(ActiveQuest quest)
{
    SetHasTwoQuests(MainQuestHud().IsQuestPresented());
    co_await GoldenQuestHud().StartQuestAsync(quest);
    // The wait holds up the whole queue, not just this card.
    co_await Seconds(GoldenQuestStay);
}

Task<> QuestHudLayout::PromoteGoldenAsync()
{
    // Swapped first, so the calls below reach the card that was golden until now.
    _areRolesSwapped = true;
    MainQuestHud().SetIsMainQuest(true);
    co_await MainQuestHud().MaximizeAsync();
    co_await MainQuestHud().PostMaximizeAsync();
}

Task<> QuestHudLayout::MaximizeChosenAsync(bool isMainChosen)
{
    QuestHud& chosen = isMainChosen ? MainQuestHud() : GoldenQuestHud();
    QuestHud& other = isMainChosen ? GoldenQuestHud() : MainQuestHud();
    // The tapped quest may have ended while the tap waited in the queue.
    if (!chosen.IsQuestPresented())
        co_return;

    // The other card's panel closes before the widths change; then one card grows while the other
    // shrinks, and the chosen panel opens last.
    co_await other.PrepareToMinimizeAsync();
    const auto both = WhenAll(chosen.MaximizeAsync(), other.MinimizeAsync());
    co_await both;
    co_await chosen.SetStatusBarHidden(false);
}

Task<> QuestHudLayout::StartMinimizingGoldenAsync()
{
    co_await GoldenQuestHud().PrepareToMinimizeAsync();
    // Only the closing of the panel is awaited. The shrinking runs on beside whatever the caller
    // does next.
    GoldenQuestHud().MinimizeAsync().Forget();
}

bool QuestHudLayout::IsNextQuestForMainCard(const std::deque<QuestEvent>& events) const
{
    // By then the cards have their own roles again.
    const QuestEventType forThisCard = _areRolesSwapped ? QuestEventType::NewGoldenQuest : QuestEventType::NewMainQuest;
    // After a swap the completed quest sits on the golden card, so a new golden quest next in line
    // keeps that card up, while a new main quest lets it hide. Only the very next event is looked
    // at, and an empty queue means no.
    return !events.empty() && events.front().EventType == forThisCard;
}

void QuestHudLayout::SetHasTwoQuests(bool hasTwoQuests)
{
    _twoQuestsActive = hasTwoQuests;
    _arrowSeparator->SetActive(hasTwoQuests);
}

} // namespace Game

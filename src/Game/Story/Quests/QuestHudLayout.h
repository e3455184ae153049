#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Engine/Scene/Component.h"
#include "Game/Story/Quests/ActiveQuest.h"

#include <deque>

namespace Game {

class QuestHud;
class QuestService;
class RevealService;
class UIService;

/// The row of the two quest cards. It plays the queued events on them, each to its end before the next.
/// A quest whose goal was met before its card could open is passed over.
class QuestHudLayout final : public Component {
public:
    /// The service and the queue must outlive it.
    void BuildView(const QuestService& quests, std::deque<QuestEvent>& events, QuestHud& mainQuestHud,
                   QuestHud& goldenQuestHud);

    SceneObject& ItemsRoot() const { return *_itemsRoot; }

    /// By their roles, which they swap for as long as a golden quest is the main one.
    QuestHud& MainQuestHud() const;
    QuestHud& GoldenQuestHud() const;

private:
    Task<> InfiniteProcessQueueAsync(const QuestService& quests, std::deque<QuestEvent>& events);
    Task<> ShowNewMainAsync(ActiveQuest quest);
    Task<> CompleteMainAsync(std::deque<QuestEvent>& events);
    Task<> ShowNewGoldenAsync(ActiveQuest quest);
    Task<> PromoteGoldenAsync();
    Task<> MaximizeChosenAsync(bool isMainChosen);
    Task<> StartMinimizingGoldenAsync();
    bool IsNextQuestForMainCard(const std::deque<QuestEvent>& events) const;
    void SetHasTwoQuests(bool hasTwoQuests);

    Ref<SceneObject> _itemsRoot;
    Ref<SceneObject> _arrowSeparator;

    Inject<RevealService> _reveals;
    Inject<UIService> _ui;
    Ref<QuestHud> _mainQuestHud;
    Ref<QuestHud> _goldenQuestHud;
    bool _areRolesSwapped = false;
    bool _twoQuestsActive = false;
    /// In game time.
    double _mainShownAt = 0;

    BOOST_DESCRIBE_CLASS(QuestHudLayout, (Component), (), (), (_itemsRoot, _arrowSeparator))
};

} // namespace Game

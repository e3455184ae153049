#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Scene/Component.h"
#include "Game/Story/Quests/ActiveQuest.h"

#include <deque>

namespace Game {

class QuestHud;
class QuestService;

/// The row of the two quest cards. It plays the queued events on them, each to its end before the next.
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
    Task<> CompleteMainAsync(const std::deque<QuestEvent>& events);
    Task<> ShowNewGoldenAsync(ActiveQuest quest);
    Task<> PromoteGoldenAsync();
    Task<> MaximizeChosenAsync(bool isMainChosen);
    Task<> StartMinimizingGoldenAsync();
    bool IsNextQuestForMainCard(const std::deque<QuestEvent>& events) const;
    void SetHasTwoQuests(bool hasTwoQuests);

    Ref<SceneObject> _itemsRoot;
    Ref<SceneObject> _arrowSeparator;

    Ref<QuestHud> _mainQuestHud;
    Ref<QuestHud> _goldenQuestHud;
    bool _areRolesSwapped = false;
    bool _twoQuestsActive = false;

    BOOST_DESCRIBE_CLASS(QuestHudLayout, (Component), (), (), (_itemsRoot, _arrowSeparator))
};

} // namespace Game

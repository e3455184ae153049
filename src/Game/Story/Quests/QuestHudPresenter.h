#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Story/Quests/ActiveQuest.h"

#include <deque>
#include <functional>

namespace Game {

class AttentionService;
class InGameButtonsHudUIService;
class InventoryItemFinderService;
class QuestAnalyticsService;
class QuestHud;
class QuestHudLayout;
class QuestService;
enum class QuestHudSkinType;

/// Puts the two quest cards on the HUD, queues what they have to show, and answers taps on them. What happens before
/// the level starts waits in that queue.
class QuestHudPresenter final : public BaseDisposable, public ILevelStarter {
public:
    QuestHudPresenter(QuestService& quests, InGameButtonsHudUIService& hud, AttentionService& attention,
                      QuestAnalyticsService& analytics, InventoryItemFinderService& finder);

    void StartLevel() override;

    /// The card that shows the main quest, or will. Null before the level has started.
    QuestHud* MainQuestHud() const;

    /// The player has asked where to get something that the workshop makes.
    const Subject<>& OnFocusCraftResourceClicked() const { return _onFocusCraftResourceClicked; }

    /// Taps on resources go there and nowhere else, and the main card itself takes none. The last caller wins.
    void SetExclusiveQuestResourceClickHandler(std::function<void(const std::string& itemId)> handler);
    void UnsetExclusiveQuestResourceClickHandler() { SetExclusiveQuestResourceClickHandler({}); }

private:
    QuestHud& CreateCard(std::string name, QuestHudSkinType skin);
    void HandleQuestEventHappened(const QuestEvent& event);
    void Follow(const ActiveQuest& quest);
    void HandleQuestResourceClicked(const std::string& itemId);

    QuestService& _quests;
    InGameButtonsHudUIService& _hud;
    AttentionService& _attention;
    QuestAnalyticsService& _analytics;
    InventoryItemFinderService& _finder;
    std::deque<QuestEvent> _events;
    std::function<void(const std::string&)> _questResourceClickProcessorOverride;
    Ref<QuestHudLayout> _questHudLayout;
    Subject<> _onFocusCraftResourceClicked{*this};
};

} // namespace Game

#include "Game/Story/Quests/QuestHudPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/ResourceMap/Shared_UI/QuestHud.h"
#include "Game/ResourceMap/Shared_UI/QuestsHudLayout.h"
#include "Game/Story/Quests/QuestAnalyticsService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudLayout.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Guide/AttentionService.h"

namespace Game {

QuestHudPresenter::QuestHudPresenter(QuestService& quests, InGameButtonsHudUIService& hud, AttentionService& attention,
                                     QuestAnalyticsService& analytics, InventoryItemFinderService& finder)
    : _quests(quests), _hud(hud), _attention(attention), _analytics(analytics), _finder(finder)
{
    quests.OnQuestEventHappened().Subscribe(*this,
                                            [this](const QuestEvent& event) { HandleQuestEventHappened(event); });
}

void QuestHudPresenter::StartLevel()
{
    _questHudLayout = Instantiate<QuestHudLayout>(*this, ResourceMap::Shared_UI::QuestsHudLayout,
                                                  _hud.GetRootByType(HudRootType::Quests));
    QuestHud& main = CreateCard("QuestHudMain", QuestHudSkinType::Default);
    QuestHud& golden = CreateCard("QuestHudGold", QuestHudSkinType::Gold);
    golden.Object().SetSiblingIndex(0);
    _questHudLayout->BuildView(_quests, _events, main, golden);
}

QuestHud* QuestHudPresenter::MainQuestHud() const
{
    return _questHudLayout ? &_questHudLayout->MainQuestHud() : nullptr;
}

void QuestHudPresenter::SetExclusiveQuestResourceClickHandler(std::function<void(const std::string&)> handler)
{
    _questResourceClickProcessorOverride = std::move(handler);
    if (QuestHud* card = MainQuestHud())
        card->SetFollowQuestButtonInteractable(!_questResourceClickProcessorOverride);
}

QuestHud& QuestHudPresenter::CreateCard(std::string name, QuestHudSkinType skin)
{
    QuestHud& card = *Instantiate<QuestHud>(*this, ResourceMap::Shared_UI::QuestHud, _questHudLayout->ItemsRoot());
    card.Object().SetName(std::move(name));
    card.BuildView(skin);
    card.OnFocusQuestTargetClicked().Subscribe(*this, [this](const ActiveQuest& quest) { Follow(quest); });
    card.OnQuestItemClicked().Subscribe(*this, [this](const std::string& id) { HandleQuestResourceClicked(id); });
    card.OnQuestEventHappened().Subscribe(*this, [this](const QuestEvent& event) { HandleQuestEventHappened(event); });
    return card;
}

void QuestHudPresenter::HandleQuestEventHappened(const QuestEvent& event)
{
    if (event.EventType == QuestEventType::CompletedMainQuest)
        _attention.CancelNavigation();
    _events.push_back(event);
}

void QuestHudPresenter::Follow(const ActiveQuest& quest)
{
    _analytics.SendQuestTap();
    const Vector3 position = quest.Logic->TargetPosition();
    if (glm::dot(position, position) >= 1e-10f)
        _attention.NavigateAndFocus(position);
}

void QuestHudPresenter::HandleQuestResourceClicked(const std::string& itemId)
{
    if (const auto handler = _questResourceClickProcessorOverride) { // a copy, for it may unset itself
        handler(itemId);
        return;
    }
    _attention.NavigateAndFocus(itemId);
    if (_finder.IsCraftItem(itemId))
        _onFocusCraftResourceClicked.Emit();
}

} // namespace Game

#include "Game/Story/Quests/QuestService.h"

#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/Story/Quests/QuestAnalyticsService.h"
#include "Game/Story/Quests/QuestFactory.h"
#include "Game/Story/Quests/QuestSaveService.h"

#include <stdexcept>

namespace Game {

QuestService::QuestService(QuestFactory& factory, QuestSaveService& saves, QuestAnalyticsService& analytics,
                           const TutorialContent& tutorial)
    : _factory(factory), _saves(saves), _analytics(analytics)
{
    int index = 1;
    for (const std::string& id : GetQuestOrder(tutorial))
        _questIndexes[id] = index++;
}

void QuestService::TriggerMainQuest(const IActivateQuestStep& questStep)
{
    if (_mainQuest)
        throw std::logic_error("Can't create new main quest while other not finished");

    _mainQuest = CreateActiveQuest(questStep);
    _analytics.QuestStarted(*_mainQuest);
    AnnounceMainQuest(QuestEventType::NewMainQuest);
}

void QuestService::TriggerGoldenQuest(const IActivateQuestStep& questStep)
{
    if (_goldenQuest)
        throw std::logic_error("Can't create new gold quest while other not finished");

    const ActiveQuest quest = CreateActiveQuest(questStep);
    _goldenQuest = quest;
    _onQuestEventHappened.Emit({quest, QuestEventType::NewGoldenQuest});

    _goldenWatch = Make<BaseDisposable>();
    quest.Logic->IsCompleted().Subscribe(*_goldenWatch, [this, quest](bool isCompleted) {
        if (!isCompleted)
            return;
        _goldenWatch.Reset();
        _onGoldenQuestCompletedEarly.Emit(quest);
    });
}

void QuestService::UpgradeGoldenToMain(bool questStarted)
{
    _goldenWatch.Reset();
    if (_mainQuest)
        throw std::logic_error("Can't move gold quest to main because main quest is not finished");
    if (!_goldenQuest)
        throw std::logic_error("Can't move gold quest to main because gold quest is not exist");

    _mainQuest = std::exchange(_goldenQuest, std::nullopt);
    if (questStarted)
        _analytics.QuestStarted(*_mainQuest);
    AnnounceMainQuest(QuestEventType::UpgradedGoldenToMain);
}

void QuestService::OnDispose()
{
    if (_mainQuest)
        _mainQuest->Logic->Dispose();
    if (_goldenQuest)
        _goldenQuest->Logic->Dispose();
}

ActiveQuest QuestService::CreateActiveQuest(const IActivateQuestStep& questStep) const
{
    const std::string id = questStep.GetQuestId();
    const auto config = questStep.GetQuest();
    if (!config)
        throw std::invalid_argument("The step of the quest '" + id + "' has no Quest.");
    const auto index = _questIndexes.find(id);
    if (index == _questIndexes.end())
        throw std::out_of_range("The quest '" + id +
                                "' has no number: it is not the first of a segment of the main line.");

    return {id, config, _factory.CreateQuest(*config), index->second};
}

void QuestService::AnnounceMainQuest(QuestEventType type)
{
    const ActiveQuest quest = *_mainQuest;
    _onQuestEventHappened.Emit({quest, type});

    _mainWatch = Make<BaseDisposable>();
    quest.Logic->IsCompleted().Subscribe(*_mainWatch, [this](bool isCompleted) {
        if (isCompleted)
            CompleteMainQuest();
    });
}

void QuestService::CompleteMainQuest()
{
    _analytics.QuestEnded(*_mainQuest);
    _saves.TryGrantReward(_mainQuest->Id);
    _onQuestEventHappened.Emit({*_mainQuest, QuestEventType::CompletedMainQuest});

    _mainWatch.Reset();
    _mainQuest->Logic->Dispose();
    _mainQuest.reset();
}

} // namespace Game

#include "Game/Story/Quests/QuestSaveService.h"

#include "Engine/Core/Rounding.h"

#include <algorithm>

namespace Game {

QuestSaveService::QuestSaveService(CustomPrefs& prefs) : _save(prefs, PrefsKeys::QUESTS) {}

bool QuestSaveService::WasQuestStarted(const std::string& id) const
{
    return GetSaveDataOrNull(id) != nullptr;
}

void QuestSaveService::NotifyQuestStarted(const std::string& id)
{
    GetOrCreateSaveData(id);
}

bool QuestSaveService::WasQuestRewardGranted(const std::string& id) const
{
    const QuestSaveModel* quest = GetSaveDataOrNull(id);
    return quest && quest->RewardGranted;
}

void QuestSaveService::SetRewardGranted(const std::string& id)
{
    GetOrCreateSaveData(id).RewardGranted = true;
}

bool QuestSaveService::TryGrantReward(const std::string& id)
{
    if (WasQuestRewardGranted(id))
        return false;
    SetRewardGranted(id);
    return true;
}

int QuestSaveService::GetRewardedQuestsCount() const
{
    return static_cast<int>(std::ranges::count(_save.Read().Quests, true, &QuestSaveModel::RewardGranted));
}

bool QuestSaveService::WasQuestRewardShown(const std::string& id) const
{
    const QuestSaveModel* quest = GetSaveDataOrNull(id);
    return quest && quest->RewardShown;
}

void QuestSaveService::SetRewardShown(const std::string& id)
{
    GetOrCreateSaveData(id).RewardShown = true;
}

void QuestSaveService::IncreaseTimeSpent(const std::string& id, int seconds)
{
    GetOrCreateSaveData(id).TimeSpend += static_cast<float>(seconds);
}

int QuestSaveService::GetTimeSpent(const std::string& id) const
{
    const QuestSaveModel* quest = GetSaveDataOrNull(id);
    return quest ? RoundToInt(quest->TimeSpend) : 0;
}

const QuestSaveModel* QuestSaveService::GetSaveDataOrNull(const std::string& id) const
{
    const auto quest = std::ranges::find(_save.Read().Quests, id, &QuestSaveModel::ID);
    return quest == _save.Read().Quests.end() ? nullptr : &*quest;
}

QuestSaveModel& QuestSaveService::GetOrCreateSaveData(const std::string& id)
{
    std::vector<QuestSaveModel>& quests = _save.Edit().Quests;
    const auto quest = std::ranges::find(quests, id, &QuestSaveModel::ID);
    return quest == quests.end() ? quests.emplace_back(QuestSaveModel{.ID = id}) : *quest;
}

} // namespace Game

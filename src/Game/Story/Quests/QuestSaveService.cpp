#include "Game/Story/Quests/QuestSaveService.h"

#include "Engine/Core/Rounding.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"

#include <algorithm>

namespace Game {

QuestSaveService::QuestSaveService(GlobalSaveService& saves)
    : _saves(saves), _model(saves.GetObject<QuestsSaveModel>(PrefsKeys::QUESTS))
{
}

bool QuestSaveService::WasQuestStarted(const std::string& id) const
{
    return GetSaveDataOrNull(id) != nullptr;
}

void QuestSaveService::NotifyQuestStarted(const std::string& id)
{
    GetOrCreateSaveData(id);
    Save();
}

bool QuestSaveService::WasQuestRewardGranted(const std::string& id) const
{
    const QuestSaveModel* quest = GetSaveDataOrNull(id);
    return quest && quest->RewardGranted;
}

void QuestSaveService::SetRewardGranted(const std::string& id)
{
    GetOrCreateSaveData(id).RewardGranted = true;
    Save();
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
    return static_cast<int>(std::ranges::count(_model.Quests, true, &QuestSaveModel::RewardGranted));
}

bool QuestSaveService::WasQuestRewardShown(const std::string& id) const
{
    const QuestSaveModel* quest = GetSaveDataOrNull(id);
    return quest && quest->RewardShown;
}

void QuestSaveService::SetRewardShown(const std::string& id)
{
    GetOrCreateSaveData(id).RewardShown = true;
    Save();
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

void QuestSaveService::Save()
{
    _saves.SetObject(PrefsKeys::QUESTS, _model);
}

const QuestSaveModel* QuestSaveService::GetSaveDataOrNull(const std::string& id) const
{
    const auto quest = std::ranges::find(_model.Quests, id, &QuestSaveModel::ID);
    return quest == _model.Quests.end() ? nullptr : &*quest;
}

QuestSaveModel& QuestSaveService::GetOrCreateSaveData(const std::string& id)
{
    const auto quest = std::ranges::find(_model.Quests, id, &QuestSaveModel::ID);
    return quest == _model.Quests.end() ? _model.Quests.emplace_back(QuestSaveModel{.ID = id}) : *quest;
}

} // namespace Game

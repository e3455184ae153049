#pragma once

#include "Game/Story/Quests/QuestBase.h"

#include <memory>
#include <string>

namespace Game {

struct QuestConfigBase;

/// A quest that has been opened.
struct ActiveQuest {
    /// Its step's quest id: the key of saves and analytics.
    std::string Id;
    std::shared_ptr<const QuestConfigBase> Config;
    std::shared_ptr<QuestBase> Logic;
    /// Its number in the main tutorial line, from 1.
    int Index = 0;

    /// What its card says.
    std::string Title() const;
};

enum class QuestEventType {
    NewMainQuest,
    CompletedMainQuest,
    NewGoldenQuest,
    UpgradedGoldenToMain,
    /// Raised by a small card that was tapped, never by the service.
    MaximizeChosenQuest
};

struct QuestEvent {
    Game::ActiveQuest ActiveQuest;
    QuestEventType EventType = QuestEventType::NewMainQuest;
};

} // namespace Game

#pragma once

#include "Game/Quests/QuestBase.h"

#include <functional>

namespace Game {

class ConfigSearchService;
struct QuestConfigWithTargetBase;

/// A quest that measures nothing. The step that opened it feeds its card, and ends it by `ForceComplete`.
class ControlledQuestBase : public QuestBase {
public:
    /// Announces even the same value, so that the card also shows a new `MaxValue`.
    void SetCurrentValue(float value) { _currentValue.SetAndForceNotify(value); }
    /// Null closes the panel.
    void SetQuestCustomData(std::shared_ptr<const QuestCustomDataBase> data) { _customData.Set(std::move(data)); }
};

/// Its step also says where it leads.
class TutorialControlledQuest final : public ControlledQuestBase {
public:
    Vector3 TargetPosition() const override;

    void SetTargetPosition(Vector3 position);
    /// For a target that moves. It is asked until `asker` or the quest has ended.
    void SetTargetPositionGetter(BaseDisposable& asker, std::function<Vector3()> getter);

private:
    std::function<Vector3()> _targetPosition;
};

/// It leads to the target of its configuration.
class TutorialControlledWithTargetQuest final : public ControlledQuestBase {
public:
    TutorialControlledWithTargetQuest(const QuestConfigWithTargetBase& config, const ConfigSearchService& configs);

    Vector3 TargetPosition() const override;

private:
    const QuestConfigWithTargetBase& _config;
    const ConfigSearchService& _configs;
};

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Game/Story/Quests/QuestBase.h"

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
    /// For a target that moves. Once `asker` has ended, the quest leads nowhere.
    void SetTargetPositionGetter(BaseDisposable& asker, std::function<Vector3()> getter);

private:
    std::function<Vector3()> _targetPosition;
    Ref<BaseDisposable> _asker;
};

/// It leads to the target of its configuration.
class TutorialControlledWithTargetQuest final : public ControlledQuestBase {
public:
    explicit TutorialControlledWithTargetQuest(const QuestConfigWithTargetBase& config) : _config(config) {}

    Vector3 TargetPosition() const override;

private:
    const QuestConfigWithTargetBase& _config;
    Inject<ConfigSearchService> _configs;
};

} // namespace Game

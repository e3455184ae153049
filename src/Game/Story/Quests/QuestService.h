#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Owned.h"
#include "Game/Story/Quests/ActiveQuest.h"

#include <optional>
#include <unordered_map>

namespace Game {

class IActivateQuestStep;
class QuestAnalyticsService;
class QuestFactory;
class QuestSaveService;
struct TutorialContent;

/// The two quests that the player may have at a time. The main quest is the goal of the moment. The golden one is shown
/// ahead, and reaching it early lets the tutorial jump. Neither is saved: the tutorial opens them anew in every mode.
class QuestService final : public BaseDisposable, public IInitializable {
public:
    QuestService(QuestFactory& factory, QuestSaveService& saves, QuestAnalyticsService& analytics,
                 const TutorialContent& tutorial);

    void Initialize() override {}

    /// The main slot is empty again as soon as its quest is completed, which may be inside the call that opened it.
    const std::optional<ActiveQuest>& MainQuest() const { return _mainQuest; }
    const std::optional<ActiveQuest>& GoldenQuest() const { return _goldenQuest; }

    /// These two throw if the slot is taken, or if the step is not the first quest step of a segment of the main line.
    void TriggerMainQuest(const IActivateQuestStep& questStep);
    void TriggerGoldenQuest(const IActivateQuestStep& questStep);

    /// Throws if the main slot is taken or the golden one is empty. `questStarted`: whether analytics hear of a start.
    void UpgradeGoldenToMain(bool questStarted);

    const Subject<QuestEvent>& OnQuestEventHappened() const { return _onQuestEventHappened; }
    /// The quest stays in its slot.
    const Subject<ActiveQuest>& OnGoldenQuestCompletedEarly() const { return _onGoldenQuestCompletedEarly; }

private:
    void OnDispose() override;

    ActiveQuest CreateActiveQuest(const IActivateQuestStep& questStep) const;
    void AnnounceMainQuest(QuestEventType type);
    void CompleteMainQuest();

    QuestFactory& _factory;
    QuestSaveService& _saves;
    QuestAnalyticsService& _analytics;
    std::unordered_map<std::string, int> _questIndexes;
    std::optional<ActiveQuest> _mainQuest;
    std::optional<ActiveQuest> _goldenQuest;
    Owned<BaseDisposable> _mainWatch{*this};
    Owned<BaseDisposable> _goldenWatch{*this};
    Subject<QuestEvent> _onQuestEventHappened{*this};
    Subject<ActiveQuest> _onGoldenQuestCompletedEarly{*this};
};

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/World/LevelUp/IPrisonLevel.h"

#include <optional>
#include <string>
#include <vector>

namespace Game {

class AnalyticsContextService;
class GlobalSaveService;
class ITutorialProgress;
class InGameButtonsHudUIService;
class LevelProgressBarHud;
struct LevelUpContent;
struct TutorialContent;

/// The prison's level. It is not saved, but follows from the completed quests of the main line: certain of them raise
/// it, and those in between fill the bar. Only the last level whose reward was handed out is saved.
class LevelUpService final : public BaseDisposable, public ILevelStateFixer, public ILevelBuilder, public IPrisonLevel {
public:
    LevelUpService(const LevelUpContent& content, const TutorialContent& tutorial, const ITutorialProgress& progress,
                   GlobalSaveService& saves, AnalyticsContextService& analyticsContext, InGameButtonsHudUIService& hud);

    void FixState() override;
    void BuildLevel() override;

    int Level() const override { return _level; }
    /// So many quests of so many toward the next level. Both are 0 at the last.
    int Xp() const { return _xp; }
    int XpRequired() const { return _xpRequired; }

    /// When the popup of a new level has closed.
    const Subject<>& OnLevelChanged() const { return _onLevelChanged; }

    /// After a quest of the main line. If it raises the level, this lasts until the player has taken the reward.
    Task<> UpdateProgressAsync(std::string questId, CancellationToken token);
    /// For levels that were reached, but not rewarded before the game was left.
    Task<> ShowPendingLevelUpsAsync(CancellationToken token);
    /// After a skip. The levels that it passed get no reward.
    void RecalculateForce();

private:
    bool IsCompleted(const std::string& questId) const;
    int PositionOf(int level) const;
    std::optional<int> LevelReachedBy(const std::string& questId) const;
    void CalculateLevel();
    void CalculateXp(const std::optional<std::string>& justCompleted = {});
    void ShowOnBar();
    Task<> ShowLevelUpPopupAsync(int level, CancellationToken token);

    const LevelUpContent& _content;
    const TutorialContent& _tutorial;
    const ITutorialProgress& _progress;
    GlobalSaveService& _saves;
    AnalyticsContextService& _analyticsContext;
    InGameButtonsHudUIService& _hud;

    std::vector<std::string> _questOrder;
    int _level = 1;
    int _xp = 0;
    int _xpRequired = 0;
    Ref<LevelProgressBarHud> _bar;
    Subject<> _onLevelChanged{*this};
};

} // namespace Game

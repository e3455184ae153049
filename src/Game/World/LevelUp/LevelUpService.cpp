/*
 * Derives the prison's level and its XP from completed quests of the main line, and shows both on
 * the bar. A level is reached by completing the quest that its config names, and the XP counts the
 * quests between two such quests. FixState has to run first, as it loads the quest order that the
 * XP is counted in; BuildLevel then makes the bar. From there on, UpdateProgressAsync handles each
 * completed quest, while ShowPendingLevelUpsAsync catches up on levels that were reached but not
 * rewarded.
 */
#include "Game/World/LevelUp/LevelUpService.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Saved/PrisonLevelData.h"
#include "Game/Data/Sections/LevelUpContent.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/ResourceMap/Shared_UI/LevelProgressBarHud.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/World/LevelUp/LevelProgressBarHud.h"
#include "Game/World/LevelUp/LevelUpFlow.h"
#include "Lumeno/Lumeno.h"

namespace Game {

LevelUpService::LevelUpService(const LevelUpContent& content, const TutorialContent& tutorial,
                               const ITutorialProgress& progress, GlobalSaveService& saves,
                               AnalyticsContextService& analyticsContext, InGameButtonsHudUIService& hud)
    : _content(content),
      _tutorial(tutorial),
      _progress(progress),
      _saves(saves),
      _analyticsContext(analyticsContext),
      _hud(hud)
{
}

void LevelUpService::FixState()
{
    // The order matters: XP is counted along the quest order and from the current level.
    _questOrder = GetQuestOrder(_tutorial);
    CalculateLevel();
    CalculateXp();
    _analyticsContext.UpdateAnalyticsContext().Subscribe(
        *this, [this] { _analyticsContext.SetLevelXpAndMaxXp(_level, _xp, _xpRequired); });
}

void LevelUpService::BuildLevel()
{
    _bar = Instantiate<LevelProgressBarHud>(*this, ResourceMap::Shared_UI::LevelProgressBarHud,
                                            _hud.GetRootByType(HudRootType::LevelProgressBar));
    _bar->BuildView();
    ShowOnBar();
}

// Needs the bar from BuildLevel. The quest id is taken by value because the task may outlast the
// caller's string.
Task<> LevelUpService::UpdateProgressAsync(std::string questId, CancellationToken token)
{
    // The quest is passed along so that it counts even if the saved progress doesn't have it as
    // completed yet.
    CalculateXp(questId);
    Lumeno::trackEvent("stars_income", 1, _xpRequired, "Quest", _analyticsContext.Json());

    const Tween filling = _bar->AnimateProgress(_xp, _xpRequired);
    const std::optional<int> newLevel = LevelReachedBy(questId);
    // Whoever began under an earlier order of the line may have that level already.
    if (!newLevel || *newLevel <= _level)
        co_return;

    // The bar is seen to fill up before the popup opens.
    co_await filling;
    _level = *newLevel;
    co_await ShowLevelUpPopupAsync(_level, token);
    // From here the XP counts toward the next level. Listeners are told last, so they find level,
    // XP and bar up to date.
    CalculateXp();
    ShowOnBar();
    _onLevelChanged.Emit();
}

Task<> LevelUpService::ShowPendingLevelUpsAsync(CancellationToken token)
{
    // With level 3 rewarded last and level 5 reached, this shows 4 and then 5. If the last
    // rewarded level is the current one, it shows nothing.
    const auto firstPending = _content.LevelUps.upper_bound(_saves.PrisonLevelData().LastLevelRewarded);
    for (auto entry = firstPending; entry != _content.LevelUps.end() && entry->first <= _level; ++entry)
        co_await ShowLevelUpPopupAsync(entry->first, token);
}

void LevelUpService::RecalculateForce()
{
    CalculateLevel();
    CalculateXp();
    ShowOnBar();
    // Marks the levels up to this one as rewarded without giving their rewards, so no popups are
    // pending for them afterwards.
    _saves.SetLastLevelRewarded(_level);
}

bool LevelUpService::IsCompleted(const std::string& questId) const
{
    return _progress.IsTutorialSegmentCompleted(TutorialLines::Main, questId);
}

/// Of the quest that reaches that level, among all. -1 if there is no such level, or the line lacks its quest.
int LevelUpService::PositionOf(int level) const
{
    const auto entry = _content.LevelUps.find(level);
    if (entry == _content.LevelUps.end())
        return -1;
    const auto quest = std::ranges::find(_questOrder, entry->second.QuestId);
    return quest == _questOrder.end() ? -1 : static_cast<int>(quest - _questOrder.begin());
}

std::optional<int> LevelUpService::LevelReachedBy(const std::string& questId) const
{
    std::optional<int> highest;
    // Levels come in ascending order, so if several name this quest, the highest is kept.
    for (const auto& [level, config] : _content.LevelUps) {
        if (config.QuestId == questId)
            highest = level;
    }
    return highest;
}

/// A level that was rewarded stays, even if the line has given it to a later quest since.
void LevelUpService::CalculateLevel()
{
    _level = 1;
    // Doesn't stop at a gap: if the quest of level 5 is completed and that of level 4 is not, the
    // level is 5. With no match at all it stays 1.
    for (const auto& [level, config] : _content.LevelUps) {
        if (level <= _saves.PrisonLevelData().LastLevelRewarded || IsCompleted(config.QuestId))
            _level = level;
    }
}

void LevelUpService::CalculateXp(const std::optional<std::string>& justCompleted)
{
    _xp = _xpRequired = 0;
    const int last = PositionOf(_level + 1);
    // Starts after the quest of the current level and includes that of the next. With those at
    // positions 3 and 7, quests 4 to 7 count, so 4 are required. If the current level has no quest
    // in the line, -1 + 1 starts at the first quest. If there is no next level, the loop doesn't
    // run, and 0 of 0 shows as a full bar.
    for (int position = PositionOf(_level) + 1; position <= last; ++position) {
        ++_xpRequired;
        if (_questOrder[position] == justCompleted || IsCompleted(_questOrder[position]))
            ++_xp;
    }
}

void LevelUpService::ShowOnBar()
{
    // The level can be recalculated before the bar is built; BuildLevel shows the values then.
    if (!_bar)
        return;
    _bar->SetLevel(_level);
    _bar->SetProgressImmediate(_xp, _xpRequired);
}

Task<> LevelUpService::ShowLevelUpPopupAsync(int level, CancellationToken)
{
    // The flow belongs to this task, so when the task ends, its disposal lets the tutorial go on.
    const auto flow = Make<LevelUpFlow>(level, _content);
    co_await flow->RunAsync();
}

} // namespace Game

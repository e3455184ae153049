#include "Game/Services/Analytics/AnalyticsContextService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/CustomPrefs.h"

#include <fmt/core.h>

namespace Game {

AnalyticsContextService::AnalyticsContextService(CustomPrefs& customPrefs)
    : _customPrefs(customPrefs), _context(customPrefs.GetObject<AnalyticsContext>(PrefsKeys::ANALYTICS_CONTEXT))
{
    _context.PrisonId = AnalyticsContext().PrisonId;
}

std::string AnalyticsContextService::Json()
{
    _onUpdate.Emit();
    if (std::exchange(_isDirty, false))
        _customPrefs.SetObject(PrefsKeys::ANALYTICS_CONTEXT, _context);
    return _customPrefs.GetString(PrefsKeys::ANALYTICS_CONTEXT);
}

void AnalyticsContextService::SetLastExpedition(std::string_view group, int enterCount)
{
    const std::string id = fmt::format("{}_{}", group, enterCount);
    _isDirty |= std::exchange(_context.ExpeditionEnterId, id) != id;
}

void AnalyticsContextService::SetAnalyticsCurrency(const std::string& itemId, int newValue)
{
    if (newValue != 0 || _context.Currencies.contains(itemId))
        Set(_context.Currencies[itemId], newValue);
}

void AnalyticsContextService::SetLevelXpAndMaxXp(int level, int xp, int maxXp)
{
    Set(_context.PrisonLevel, level);
    Set(_context.Xp, xp);
    Set(_context.MaxXp, maxXp);
}

void AnalyticsContextService::IncreaseUpgradeNumber()
{
    Set(_context.UpgradesNumber, SaturatingAdd(_context.UpgradesNumber, 1));
}

void AnalyticsContextService::DecreaseUpgradeNumber()
{
    Set(_context.UpgradesNumber, SaturatingAdd(_context.UpgradesNumber, -1));
}

void AnalyticsContextService::SetChapter(int chapter)
{
    _context.Chapter = chapter;
    _isDirty = true;
}

void AnalyticsContextService::Set(int& member, int value)
{
    _isDirty |= std::exchange(member, value) != value;
}

} // namespace Game

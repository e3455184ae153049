/*
 * Keeps one saved record up to date for analytics and hands it out as JSON. The setters here
 * compare with Read before they call Edit, so an equal value leaves the record untouched. Json
 * first lets its subscribers push their values through the setters, then returns the text under
 * the record's key.
 */
#include "Game/Services/Analytics/AnalyticsContextService.h"

#include "Game/Base/SaturatingMath.h"

#include <fmt/core.h>

namespace Game {

AnalyticsContextService::AnalyticsContextService(CustomPrefs& customPrefs)
    : _customPrefs(customPrefs), _save(customPrefs, PrefsKeys::ANALYTICS_CONTEXT)
{
    Reload();
}

void AnalyticsContextService::Reload()
{
    _save.Reload();
    // Whatever was loaded, the prison goes back to its default: a stored "other" becomes
    // "prison_1".
    _save.Edit().PrisonId = AnalyticsContext().PrisonId;
}

std::string AnalyticsContextService::Json()
{
    // Must come before the read, or the text would lack what subscribers set only now.
    _onUpdate.Emit();
    return _customPrefs.GetString(PrefsKeys::ANALYTICS_CONTEXT);
}

void AnalyticsContextService::SetLastExpedition(std::string_view group, int enterCount)
{
    const std::string id = fmt::format("{}_{}", group, enterCount);
    if (_save.Read().ExpeditionEnterId != id)
        _save.Edit().ExpeditionEnterId = id;
}

void AnalyticsContextService::SetAnalyticsCurrency(const std::string& itemId, int newValue)
{
    const auto& currencies = _save.Read().Currencies;
    const auto known = currencies.find(itemId);
    // An unknown item counts as 0, so setting it to 0 adds no entry, while a known one that drops
    // to 0 keeps its entry.
    if (newValue != (known == currencies.end() ? 0 : known->second))
        _save.Edit().Currencies[itemId] = newValue;
}

void AnalyticsContextService::SetLevelXpAndMaxXp(int level, int xp, int maxXp)
{
    Set(&AnalyticsContext::PrisonLevel, level);
    Set(&AnalyticsContext::Xp, xp);
    Set(&AnalyticsContext::MaxXp, maxXp);
}

void AnalyticsContextService::IncreaseUpgradeNumber()
{
    Set(&AnalyticsContext::UpgradesNumber, SaturatingAdd(_save.Read().UpgradesNumber, 1));
}

void AnalyticsContextService::DecreaseUpgradeNumber()
{
    Set(&AnalyticsContext::UpgradesNumber, SaturatingAdd(_save.Read().UpgradesNumber, -1));
}

void AnalyticsContextService::Set(int AnalyticsContext::*member, int value)
{
    if (_save.Read().*member != value)
        _save.Edit().*member = value;
}

} // namespace Game

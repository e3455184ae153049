#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Services/Analytics/AnalyticsContext.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Keeps the snapshot of the player's situation that analytics events carry. Setting a value to what it is
/// already costs nothing.
class AnalyticsContextService final : public BaseDisposable {
public:
    explicit AnalyticsContextService(CustomPrefs& customPrefs);

    /// After a restore from the cloud has replaced the record.
    void Reload();

    /// The snapshot as of now.
    std::string Json();

    /// At the start of every `Json`, for those who set their values only then. They must not call `Json` themselves.
    const Subject<>& UpdateAnalyticsContext() const { return _onUpdate; }

    void SetLastExpedition(std::string_view group, int enterCount);
    void UpdateSafeMax(int safeMax) { Set(&AnalyticsContext::SafeMax, safeMax); }
    void SetQuestIndex(int activeQuestIndex) { Set(&AnalyticsContext::QuestIndex, activeQuestIndex); }
    void SetAnalyticsCurrency(const std::string& itemId, int newValue);
    void SetPrisoners(int count) { Set(&AnalyticsContext::Prisoners, count); }
    void SetLevelXpAndMaxXp(int level, int xp, int maxXp);
    void IncreaseUpgradeNumber();
    void DecreaseUpgradeNumber();

    int GetChapter() const { return _save.Read().Chapter; }
    void SetChapter(int chapter) { _save.Edit().Chapter = chapter; }

private:
    void Set(int AnalyticsContext::*member, int value);

    CustomPrefs& _customPrefs;
    SaveRecord<AnalyticsContext> _save;
    Subject<> _onUpdate{*this};
};

} // namespace Game

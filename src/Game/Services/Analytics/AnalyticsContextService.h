#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Services/Analytics/AnalyticsContext.h"

namespace Game {

class CustomPrefs;

/// Keeps the snapshot of the player's situation that analytics events carry. Setting a value is cheap: the snapshot is
/// only written when somebody asks for it.
class AnalyticsContextService final : public BaseDisposable {
public:
    explicit AnalyticsContextService(CustomPrefs& customPrefs);

    /// The snapshot as of now. It is saved if it has changed.
    std::string Json();

    /// At the start of every `Json`, for those who set their values only then. They must not call `Json` themselves.
    const Subject<>& UpdateAnalyticsContext() const { return _onUpdate; }

    void SetLastExpedition(std::string_view group, int enterCount);
    void UpdateSafeMax(int safeMax) { Set(_context.SafeMax, safeMax); }
    void SetQuestIndex(int activeQuestIndex) { Set(_context.QuestIndex, activeQuestIndex); }
    void SetAnalyticsCurrency(const std::string& itemId, int newValue);
    void SetPrisoners(int count) { Set(_context.Prisoners, count); }
    void SetLevelXpAndMaxXp(int level, int xp, int maxXp);
    void IncreaseUpgradeNumber();
    void DecreaseUpgradeNumber();

    int GetChapter() const { return _context.Chapter; }
    void SetChapter(int chapter);

private:
    void Set(int& member, int value);

    CustomPrefs& _customPrefs;
    AnalyticsContext _context;
    Subject<> _onUpdate{*this};
    bool _isDirty = true;
};

} // namespace Game

/*
 * Declares the flow of one level-up, which is made for a level, run once and then dropped. What it
 * learns on the way, such as the popup, the start of the flight and the grant, is kept in members
 * because the popup's callbacks and the waiting task both use it.
 */
#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Sections/LevelUpContent.h"

#include <optional>

namespace Game {

class AdsManagerService;
class AnalyticsContextService;
class BlockerService;
class GlobalSaveService;
class InventoryService;
class LevelUpPopup;
class UIItemsFlightService;
class UIService;
struct LevelConfig;

/// Celebrates one level: opens its popup and hands out its reward. The tutorial waits for as long as this lives.
class LevelUpFlow final : public BaseDisposable {
public:
    LevelUpFlow(int level, const LevelUpContent& content);

    /// Until the popup has gone.
    Task<> RunAsync();

private:
    // What was handed out, kept for the flight and for the choice about the interstitial.
    struct Grant {
        Price reward;
        // Of the reward's item, without the reward.
        int balanceBefore = 0;
        bool isDoubled = false;
    };

    void OnDispose() override;
    std::vector<ResultIconConfig> Pictures() const;
    void RequestPopup();
    void GrantReward(bool isDoubled);
    void FlyReward() const;

    Inject<AnalyticsContextService> _analyticsContext;
    Inject<BlockerService> _blockers;
    Inject<GlobalSaveService> _saves;
    Inject<InventoryService> _inventory;
    Inject<UIService> _ui;
    Inject<UIItemsFlightService> _flights;
    Inject<LevelConfig> _map;
    Inject<AdsManagerService> _ads;
    const int _level;
    const LevelUpContent& _content;
    // Refers into _content.
    const LevelUpConfig& _config;
    // Stays true after the popup has gone.
    bool _wasShown = false;
    Ref<LevelUpPopup> _popup;
    Vector3 _flightStart{};
    // Empty until the reward is granted, and set at most once.
    std::optional<Grant> _grant;
};

} // namespace Game

#pragma once

#include "Game/Data/Saved/ToolSaveData.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <functional>

namespace Game {

struct ToolBoosterPopupData {
    /// `Free`, or `RV` for the choice between a video and gems.
    Game::BoosterUseType BoosterUseType = Game::BoosterUseType::RV;
    /// At most once, when the player has paid. It closes the popup.
    std::function<void(Game::BoosterUseType)> OnBoosterUsed{};
    bool IsBannerNeeded = false;
    std::string AdsPlacement{};
    std::string GemsPlacement{};
    int GemCost = 0;
    std::string HeaderLocalizedKey{};
    std::string DescriptionLocalizedKey{};
    std::string BannerHeaderLocalizedKey{};
    AssetLink<Sprite> IllustrationSpriteLink{};
    /// With an `IRewardItemCell`.
    AssetLink<Template> ToolIconTemplate{};
    /// In seconds.
    int BoosterDuration = 0;
    /// The item that makes the booster last for ever.
    std::string ToolBoosterRewardId{};
};

} // namespace Game

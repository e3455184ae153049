#pragma once

#include "Engine/Records/Decimal.h"
#include "Game/Base/GameMode.h"
#include "Game/Data/Sections/OfferConditionsGroup.h"
#include "Game/Data/Sections/OfferSlotInfo.h"
#include "Game/Data/Values/UIScreenType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// When an offer may become active for the first time: at any moment, or only as a mode of that kind starts.
enum class OfferActivationMode { None, Level, Expeditions };
BOOST_DESCRIBE_ENUM(OfferActivationMode, None, Level, Expeditions)

/// Shows another offer instead, while the conditions hold.
struct OfferReroute {
    std::string TargetOfferId;
    OfferConditionsGroup Conditions;
};
BOOST_DESCRIBE_STRUCT(OfferReroute, (), (TargetOfferId, Conditions))

/// What all offers have. One takes part only if the remote "OffersAvailability" switches its id on.
struct OfferConfig {
    /// When it becomes available, with its button in the HUD.
    OfferConditionsGroup ActiveConditions;
    bool ForceShowOfferOnActivate = false;
    /// When its popup opens by itself.
    OfferConditionsGroup ForceShowConditions;
    /// The first that holds wins.
    std::vector<OfferReroute> Reroutes;
    Game::UIScreenType UIScreenType = Game::UIScreenType::None;
    /// The popup opens by itself only in this mode.
    GameMode TargetGameMode = GameMode::Level;
    OfferActivationMode ActivateOnEnterGameMode = OfferActivationMode::None;
    AssetLink<Template> PopupTemplateLink;
    AssetLink<Template> HUDIconTemplateLink;
    std::string LocalizedName;

    virtual ~OfferConfig() = default;
    virtual std::string OfferID() const = 0;
};
BOOST_DESCRIBE_STRUCT(OfferConfig, (),
                      (ActiveConditions, ForceShowOfferOnActivate, ForceShowConditions, Reroutes, UIScreenType,
                       TargetGameMode, ActivateOnEnterGameMode, PopupTemplateLink, HUDIconTemplateLink, LocalizedName))

/// Sells one product of the store, whose id it bears.
struct IAPOfferConfig : OfferConfig {
    std::string ProductID;

    ~IAPOfferConfig() override = 0;
    std::string OfferID() const final { return ProductID; }
};
BOOST_DESCRIBE_STRUCT(IAPOfferConfig, (OfferConfig), (ProductID))

struct NoAdsOfferConfig final : IAPOfferConfig {};
BOOST_DESCRIBE_STRUCT(NoAdsOfferConfig, (IAPOfferConfig), ())

struct ToolBoosterOfferConfig final : IAPOfferConfig {
    std::string LocalizedDescription;
    AssetLink<Sprite> MainIllustration;
    AssetLink<Template> ToolCellTemplate;
};
BOOST_DESCRIBE_STRUCT(ToolBoosterOfferConfig, (IAPOfferConfig),
                      (LocalizedDescription, MainIllustration, ToolCellTemplate))

/// Hires the worker whose `OfferId` is this offer's.
struct ProductionWorkerOfferConfig final : IAPOfferConfig {
    std::string DescriptionText;
    AssetLink<Sprite> IconLink;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerOfferConfig, (IAPOfferConfig), (DescriptionText, IconLink))

struct ExpeditionResourceOfferConfig final : IAPOfferConfig {
    /// In percent.
    Decimal Discount;
};
BOOST_DESCRIBE_STRUCT(ExpeditionResourceOfferConfig, (IAPOfferConfig), (Discount))

/// Shows the shop's packs of money.
struct SoftOfferConfig final : OfferConfig {
    std::string OfferID() const override { return "soft_offer"; }
};
BOOST_DESCRIBE_STRUCT(SoftOfferConfig, (OfferConfig), ())

/// Sells the levels of a crew: one in each small slot, all in the big one.
struct GroupWorkersOfferConfig final : OfferConfig {
    std::string ID;
    std::string GroupWorkerId;
    std::string Description;
    std::vector<OfferSlotInfoSmall> SlotsSmall;
    OfferSlotInfoBig SlotBig;

    std::string OfferID() const override { return ID; }
};
BOOST_DESCRIBE_STRUCT(GroupWorkersOfferConfig, (OfferConfig), (ID, GroupWorkerId, Description, SlotsSmall, SlotBig))

/// Sells two workers of one chain: one in each small slot, both in the big one.
struct TwoLinkedWorkersOfferConfig final : OfferConfig {
    std::string ID;
    std::string ProductionWorker1;
    std::string ProductionWorker2;
    std::string Description;
    std::vector<OfferSlotInfoSmall> SlotsSmall;
    OfferSlotInfoBig SlotBig;

    std::string OfferID() const override { return ID; }
};
BOOST_DESCRIBE_STRUCT(TwoLinkedWorkersOfferConfig, (OfferConfig),
                      (ID, ProductionWorker1, ProductionWorker2, Description, SlotsSmall, SlotBig))

void RegisterOfferKinds();

} // namespace Game

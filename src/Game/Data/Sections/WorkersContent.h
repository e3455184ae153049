#pragma once

#include "Game/Data/Map/ProductionWorkerLogicConfig.h"
#include "Game/Data/Values/FeatureType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Game {

/// How a paid worker or a crew can be tried.
struct TrialContent {
    /// Of the first try, which is free.
    int FirstTryDurationSeconds = 0;
    /// Of a trial for gems or an ad.
    int TrialDurationSeconds = 0;
    std::string AnalyticsName;
    std::string AdsPlacement;
    /// Between one trial and the next.
    int CooldownSeconds = 0;
};
BOOST_DESCRIBE_STRUCT(TrialContent, (),
                      (FirstTryDurationSeconds, TrialDurationSeconds, AnalyticsName, AdsPlacement, CooldownSeconds))

/// What one stage of a cleaner station changes. The stages add up.
struct CleanerUpgradeContent {
    float IncreaseSpeedValue = 0;
    float DecreaseCleaningTime = 0;
};
BOOST_DESCRIBE_STRUCT(CleanerUpgradeContent, (), (IncreaseSpeedValue, DecreaseCleaningTime))

/// The cleaners of the blocks.
struct CleanerContent {
    float InitialCleaningTime = 0;
    float InitialSpeed = 0;
    /// At this speed their walk plays at its full rate.
    float MaxUpgradeSpeed = 0;
    /// One for each stage of the station.
    std::vector<CleanerUpgradeContent> Upgrades;
};
BOOST_DESCRIBE_STRUCT(CleanerContent, (), (InitialCleaningTime, InitialSpeed, MaxUpgradeSpeed, Upgrades))

/// One level of a crew.
struct WorkersLevel {
    float Speed = 0;
    float CleaningTime = 0;
    /// The loot that a worker gathers before going to the box.
    int Capacity = 0;
    AssetLink<Template> WorkerTemplate;
    AssetLink<Sprite> HudMarkerIcon;
};
BOOST_DESCRIBE_STRUCT(WorkersLevel, (), (Speed, CleaningTime, Capacity, WorkerTemplate, HudMarkerIcon))

/// A crew that is hired at a stand.
struct GroupWorkersContent {
    FeatureType RequiredFeature{};
    /// The first entry is level 1.
    std::vector<WorkersLevel> Workers;
    TrialContent Trial;
    AssetLink<Template> StandTemplate;
    bool KeepStandAfterMaxLevel = false;
};
BOOST_DESCRIBE_STRUCT(GroupWorkersContent, (), (RequiredFeature, Workers, Trial, StandTemplate, KeepStandAfterMaxLevel))

struct ProductionWorkerContent {
    AssetLink<Template> TemplateLink;
    float MoveSpeed = 0;
    /// Seconds at the action point of a supply unit.
    float WorkerProducingTime = 0;
    std::shared_ptr<ProductionWorkerLogicConfig> Logic;
    /// Works from the start: there is no offer and no trial.
    bool IsFree = false;
    /// The product that hires this worker.
    std::string OfferId;
    TrialContent Trial;
    /// A text's key.
    std::string TooltipText;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerContent, (),
                      (TemplateLink, MoveSpeed, WorkerProducingTime, Logic, IsFree, OfferId, Trial, TooltipText))

struct RescuableWorkerContent {
    AssetLink<Template> TemplateLink;
    AssetLink<Sprite> IconLink;
};
BOOST_DESCRIBE_STRUCT(RescuableWorkerContent, (), (TemplateLink, IconLink))

/// The section "Workers". Code names the keys through `GroupWorkerIds` and `ProductionWorkerIds`.
struct WorkersContent {
    /// Seconds that a clerk needs for one prisoner.
    float RegistrationTime = 0;
    CleanerContent FreeCleaners;
    std::map<std::string, GroupWorkersContent> GroupWorkers;
    std::map<std::string, ProductionWorkerContent> ProductionWorkers;
    std::map<std::string, RescuableWorkerContent> RescuableWorkers;
};
BOOST_DESCRIBE_STRUCT(WorkersContent, (),
                      (RegistrationTime, FreeCleaners, GroupWorkers, ProductionWorkers, RescuableWorkers))

} // namespace Game

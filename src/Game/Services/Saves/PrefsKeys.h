#pragma once

#include "Game/Base/Prelude.h"

#include <array>
#include <string_view>

/// The keys of the save records. Players' saves and the cloud hold these very texts: none may change, however it is
/// spelt.
namespace Game::PrefsKeys {

inline constexpr std::string_view INVENTORY = "InventorySave_v2";
inline constexpr std::string_view SESSION = "SessionData";
inline constexpr std::string_view STACK_OF_MONEY = "StackOfMoney";
inline constexpr std::string_view DESTRUCTIBLE_FOG = "FogOfDestructibleSave";
inline constexpr std::string_view CELL_PLACE = "CellPlacesSave";
inline constexpr std::string_view ACCUMULATORS = "AccumulatorsSave";
inline constexpr std::string_view SHELVES = "ShelvesSave";
inline constexpr std::string_view ADS = "ads_service_save";
inline constexpr std::string_view DISABLE_INTERSTITIAL = "DisableInterstitialSaveID";
inline constexpr std::string_view FEATURES = "GameSaveData";
inline constexpr std::string_view AIRDROP = "AirDropOrderSave";
inline constexpr std::string_view LEVEL_ENVIRONMENT = "LevelEnvironmentSaveData";
inline constexpr std::string_view PLAYER = "PlayerSaveData";
inline constexpr std::string_view PRISON_LEVEL = "PrisonLevelSaves";
inline constexpr std::string_view PRISONERS = "PrisonersSaveData_v2";
inline constexpr std::string_view TUTORIALS = "TutorialsState_v3";
inline constexpr std::string_view UPGRADES = "UpgradesSave_v2";
inline constexpr std::string_view RECIPES_CRAFTED = "WorkshopCraftedRecipesSaveKey";
inline constexpr std::string_view GAME_MODE = "GameModeSave";
inline constexpr std::string_view SETTINGS = "SettingsStateSave";
inline constexpr std::string_view QUESTS = "QuestSaveData";
inline constexpr std::string_view TIMERS = "Game_Timers";
inline constexpr std::string_view EXPEDITION_GLOBAL = "ExpeditionSave";
inline constexpr std::string_view TOOLS = "Tools";
inline constexpr std::string_view PROGRESS_WIPE = "ProgressWipe";
inline constexpr std::string_view SAFE = "Safe";
inline constexpr std::string_view EXPEDITION_SCENE = "ExpeditionScene";
inline constexpr std::string_view LEVEL_SCENE = "LevelScene";
inline constexpr std::string_view ANALYTICS_CONTEXT = "AnalyticsContext";
inline constexpr std::string_view WORKSHOP_SLOTS = "WorskhopSlots";
inline constexpr std::string_view EXPEDITION_WORKERS_BOX = "ExpeditionWorkersBox";
inline constexpr std::string_view LINK_CLICKS = "LinkClicks";
inline constexpr std::string_view COST_HISTORY = "CostHistory";
inline constexpr std::string_view PRODUCTION_WORKERS = "ProductionWorkers";
inline constexpr std::string_view GROUP_WORKERS = "GroupWorkers";
inline constexpr std::string_view OFFERS = "Offers";
inline constexpr std::string_view EXPEDITION_RESOURCE_OFFER = "ExpeditionResourceOffer";

// Only the migration reads these.
inline constexpr std::string_view TUTORIALS_OLD = "TutorialsState_v2";
inline constexpr std::string_view MAX_COST = "SavedMaxCost";
inline constexpr std::string_view OFFER_ANALYTICS = "OfferServiceOffersShownCounter";
inline constexpr std::string_view EXPEDITION_WORKERS = "ExpeditionWorkers";

/// What the cloud save mirrors. No other key leaves the device.
inline constexpr std::array Keys = {INVENTORY,
                                    SESSION,
                                    STACK_OF_MONEY,
                                    DESTRUCTIBLE_FOG,
                                    CELL_PLACE,
                                    ACCUMULATORS,
                                    SHELVES,
                                    ADS,
                                    DISABLE_INTERSTITIAL,
                                    FEATURES,
                                    AIRDROP,
                                    LEVEL_ENVIRONMENT,
                                    PLAYER,
                                    PRISON_LEVEL,
                                    PRISONERS,
                                    TUTORIALS,
                                    UPGRADES,
                                    RECIPES_CRAFTED,
                                    GAME_MODE,
                                    SETTINGS,
                                    QUESTS,
                                    TIMERS,
                                    EXPEDITION_GLOBAL,
                                    TOOLS,
                                    PROGRESS_WIPE,
                                    SAFE,
                                    EXPEDITION_SCENE,
                                    LEVEL_SCENE,
                                    ANALYTICS_CONTEXT,
                                    WORKSHOP_SLOTS,
                                    EXPEDITION_WORKERS_BOX,
                                    LINK_CLICKS,
                                    COST_HISTORY,
                                    PRODUCTION_WORKERS,
                                    GROUP_WORKERS,
                                    OFFERS,
                                    EXPEDITION_RESOURCE_OFFER,
                                    TUTORIALS_OLD,
                                    MAX_COST,
                                    OFFER_ANALYTICS,
                                    EXPEDITION_WORKERS};

} // namespace Game::PrefsKeys

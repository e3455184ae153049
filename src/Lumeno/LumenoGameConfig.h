#pragma once

#include <boost/describe.hpp>

#include <string>
#include <string_view>

namespace Lumeno {

/// The game's remote settings. Every text is a JSON document; an empty one leaves the built-in value in force.
struct LumenoGameConfig {
    std::string DestructibleObjectSettings;
    bool EnableWipeWindow = false;
    bool OffersDebugOn = false;
    std::string OffersAvailability;

    // Each replaces the configuration section of its name.
    std::string ABTests;
    std::string Ads;
    std::string AirDrop;
    std::string Audio;
    std::string Bank;
    std::string Bundles;
    std::string Camera;
    std::string Cells;
    std::string CloudFeatures;
    std::string Craft;
    std::string Expeditions;
    std::string ExpeditionWorkers;
    std::string General;
    std::string InstantOffers;
    std::string Inventory;
    std::string LevelUp;
    std::string Links;
    std::string Mine;
    std::string NeedsRooms;
    std::string Offers;
    std::string Player;
    std::string Prisoners;
    std::string ProductionStations;
    std::string Products;
    std::string ResourcesGet;
    std::string Safe;
    std::string ToolsContent;
    std::string Tutorials;
    std::string UpgradesV2;
    std::string VersionUpdateContent;
    std::string VisualsSettings;
    std::string Workers;
};
BOOST_DESCRIBE_STRUCT(LumenoGameConfig, (),
                      (DestructibleObjectSettings, EnableWipeWindow, OffersDebugOn, OffersAvailability, ABTests, Ads,
                       AirDrop, Audio, Bank, Bundles, Camera, Cells, CloudFeatures, Craft, Expeditions,
                       ExpeditionWorkers, General, InstantOffers, Inventory, LevelUp, Links, Mine, NeedsRooms, Offers,
                       Player, Prisoners, ProductionStations, Products, ResourcesGet, Safe, ToolsContent, Tutorials,
                       UpgradesV2, VersionUpdateContent, VisualsSettings, Workers))

/// The text member of that name, whatever the case of its letters.
const std::string* FindTextOrNull(const LumenoGameConfig& config, std::string_view name);

} // namespace Lumeno

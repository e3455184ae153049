#pragma once

#include "Game/Base/Prelude.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class ContainerBuilder;
struct ReadSettings;
struct Type;
} // namespace Engine

namespace Game {

struct ABTestsContent;
struct AdsContent;
struct AirDropContent;
struct AudioContent;
struct BankContent;
struct BundlesContent;
struct CameraContent;
struct CellsContent;
struct CloudFeaturesContent;
struct CraftContent;
struct ExpeditionsContent;
struct GeneralContent;
struct InstantOffersContent;
struct InventoryContent;
struct LevelUpContent;
struct LinksContent;
struct MineContent;
struct NeedsRoomsContent;
struct OffersContent;
struct PlayerContent;
struct PrisonersContent;
struct ProductionStationsContent;
struct ProductsContent;
struct ResourcesGetContent;
struct SafeContent;
struct ToolsContent;
struct TutorialContent;
struct UpgradesV2Content;
struct VersionUpdateContent;
struct VisualsSettingsContent;
struct WorkersContent;

/// The game's configuration: one record for each section. It is loaded once a run, and never changes. A service asks
/// the container for just the sections that it reads: `const SafeContent&`.
struct DirIziri {
    std::shared_ptr<const ABTestsContent> ABTests;
    std::shared_ptr<const AdsContent> Ads;
    std::shared_ptr<const AirDropContent> AirDrop;
    std::shared_ptr<const AudioContent> Audio;
    std::shared_ptr<const BankContent> Bank;
    std::shared_ptr<const BundlesContent> Bundles;
    std::shared_ptr<const CameraContent> Camera;
    std::shared_ptr<const CellsContent> Cells;
    std::shared_ptr<const CloudFeaturesContent> CloudFeatures;
    std::shared_ptr<const CraftContent> Craft;
    std::shared_ptr<const ExpeditionsContent> Expeditions;
    std::shared_ptr<const GeneralContent> General;
    std::shared_ptr<const InstantOffersContent> InstantOffers;
    std::shared_ptr<const InventoryContent> Inventory;
    std::shared_ptr<const LevelUpContent> LevelUp;
    std::shared_ptr<const LinksContent> Links;
    std::shared_ptr<const MineContent> Mine;
    std::shared_ptr<const NeedsRoomsContent> NeedsRooms;
    std::shared_ptr<const OffersContent> Offers;
    std::shared_ptr<const PlayerContent> Player;
    std::shared_ptr<const PrisonersContent> Prisoners;
    std::shared_ptr<const ProductionStationsContent> ProductionStations;
    std::shared_ptr<const ProductsContent> Products;
    std::shared_ptr<const ResourcesGetContent> ResourcesGet;
    std::shared_ptr<const SafeContent> Safe;
    std::shared_ptr<const Game::ToolsContent> ToolsContent;
    std::shared_ptr<const TutorialContent> Tutorials;
    std::shared_ptr<const UpgradesV2Content> UpgradesV2;
    std::shared_ptr<const Game::VersionUpdateContent> VersionUpdateContent;
    std::shared_ptr<const VisualsSettingsContent> VisualsSettings;
    std::shared_ptr<const WorkersContent> Workers;

    /// The names of those that came from the remote configuration.
    std::vector<std::string> RemoteSections;

    /// Each section as an instance of the scope, and the prisoners' skins by themselves as well.
    void RegisterSections(ContainerBuilder& builder) const;
};

/// What can be done with a section without knowing its record.
struct SectionInfo {
    /// Also that of its text, in the remote configuration and in content/sections.
    const char* name;
    /// On any thread. Throws a `JsonError` that names `source`, and then leaves the root as it was.
    void (*read)(DirIziri& root, std::string_view text, std::string_view source, const ReadSettings& settings);
    void (*registerIn)(ContainerBuilder& builder, const DirIziri& root);
    /// Of its record.
    const Engine::Type& (*type)();
};

/// In the order of loading. The first call registers the kinds of their records, so the main thread makes it.
std::span<const SectionInfo> AllSections();

} // namespace Game

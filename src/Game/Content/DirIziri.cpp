/*
 * Connects the sections of the configuration to the code that reads and registers them. One table
 * pairs the name of each section with two functions: one parses JSON text into a member of
 * `DirIziri`, the other adds that member to a container. `AllSections` hands out the table for
 * reading, and first registers the kinds that the records may contain. `RegisterSections` walks
 * the same table afterwards, when the members have been filled.
 */
#include "Game/Content/DirIziri.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Records/Json.h"
#include "Game/Ads/AdsContent.h"
#include "Game/Audio/AudioContent.h"
#include "Game/Boot/VersionUpdateContent.h"
#include "Game/Camera/CameraContent.h"
#include "Game/Cloud/BundlesContent.h"
#include "Game/Cloud/CloudFeaturesContent.h"
#include "Game/Content/ABTestsContent.h"
#include "Game/Content/GeneralContent.h"
#include "Game/Economy/InventoryContent.h"
#include "Game/Expeditions/AirDropContent.h"
#include "Game/Expeditions/ExpeditionsContent.h"
#include "Game/Offers/InstantOffersContent.h"
#include "Game/Offers/OfferConditionConfigs.h"
#include "Game/Offers/OffersContent.h"
#include "Game/Player/LevelUpContent.h"
#include "Game/Player/PlayerContent.h"
#include "Game/Prisoners/PrisonersContent.h"
#include "Game/Production/MineContent.h"
#include "Game/Production/ProductionStationsContent.h"
#include "Game/Rooms/CellsContent.h"
#include "Game/Rooms/NeedsRoomsContent.h"
#include "Game/Rooms/SafeContent.h"
#include "Game/Settings/LinksContent.h"
#include "Game/Settings/VisualsSettingsContent.h"
#include "Game/Shop/BankContent.h"
#include "Game/Shop/ProductsContent.h"
#include "Game/Shop/ResourcesGetContent.h"
#include "Game/Stages/UpgradesV2Content.h"
#include "Game/Tools/ToolsContent.h"
#include "Game/Tutorial/TutorialContent.h"
#include "Game/Tutorial/TutorialStepKinds.h"
#include "Game/Workers/WorkersContent.h"
#include "Game/Workshop/CraftContent.h"

namespace Game {
namespace {

// Parses one section and stores it. The member changes in the last line, so text that fails to
// parse, or is null, leaves the earlier value in place.
template <class Record>
void Read(std::shared_ptr<const Record>& section, std::string_view text, std::string_view source,
          const ReadSettings& settings)
{
    // Reading into a pointer lets the JSON value `null` arrive as an empty pointer, which the
    // check below turns into an error that names the source.
    auto record = FromJson<std::shared_ptr<Record>>(text, source, settings);
    if (!record)
        throw JsonError(std::string(source) + ": A section is an object, not null.");
    section = std::move(record);
}

// Makes the table entry for one member. The member is a template argument, so the lambdas capture
// nothing and the entry can be a compile-time constant.
template <auto Member>
constexpr SectionInfo Section(const char* name)
{
    return {name,
            [](DirIziri& root, std::string_view text, std::string_view source, const ReadSettings& settings) {
                Read(root.*Member, text, source, settings);
            },
            [](ContainerBuilder& builder, const DirIziri& root) { builder.Instance(root.*Member); }};
}

// A new section needs one line here, which covers both reading and registration. The string is
// independent of the member, so renaming the member does not rename the section.
constexpr SectionInfo Sections[] = {
    Section<&DirIziri::ABTests>("ABTests"),
    Section<&DirIziri::Ads>("Ads"),
    Section<&DirIziri::AirDrop>("AirDrop"),
    Section<&DirIziri::Audio>("Audio"),
    Section<&DirIziri::Bank>("Bank"),
    Section<&DirIziri::Bundles>("Bundles"),
    Section<&DirIziri::Camera>("Camera"),
    Section<&DirIziri::Cells>("Cells"),
    Section<&DirIziri::CloudFeatures>("CloudFeatures"),
    Section<&DirIziri::Craft>("Craft"),
    Section<&DirIziri::Expeditions>("Expeditions"),
    Section<&DirIziri::General>("General"),
    Section<&DirIziri::InstantOffers>("InstantOffers"),
    Section<&DirIziri::Inventory>("Inventory"),
    Section<&DirIziri::LevelUp>("LevelUp"),
    Section<&DirIziri::Links>("Links"),
    Section<&DirIziri::Mine>("Mine"),
    Section<&DirIziri::NeedsRooms>("NeedsRooms"),
    Section<&DirIziri::Offers>("Offers"),
    Section<&DirIziri::Player>("Player"),
    Section<&DirIziri::Prisoners>("Prisoners"),
    Section<&DirIziri::ProductionStations>("ProductionStations"),
    Section<&DirIziri::Products>("Products"),
    Section<&DirIziri::ResourcesGet>("ResourcesGet"),
    Section<&DirIziri::Safe>("Safe"),
    Section<&DirIziri::ToolsContent>("ToolsContent"),
    Section<&DirIziri::Tutorials>("Tutorials"),
    Section<&DirIziri::UpgradesV2>("UpgradesV2"),
    Section<&DirIziri::VersionUpdateContent>("VersionUpdateContent"),
    Section<&DirIziri::VisualsSettings>("VisualsSettings"),
    Section<&DirIziri::Workers>("Workers"),
};

} // namespace

// Get the table through this function before parsing, so that the kinds are known when a section
// mentions them.
std::span<const SectionInfo> AllSections()
{
    static bool kindsRegistered = false;
    // `exchange` sets the flag and returns its old value: false on the first call, which
    // registers, and true on later calls, which skip. The flag is set before the registrations
    // run, so an exception in one does not lead to a second try. It is a plain bool, so first
    // calls must not overlap on different threads.
    if (!std::exchange(kindsRegistered, true)) {
        RegisterOfferKinds();
        RegisterOfferConditionKinds();
        RegisterProductionWorkerLogicKinds();
        RegisterShopCardKinds();
        RegisterTutorialStepKinds();
    }
    // The span points to a static table, so it stays valid for the whole run.
    return Sections;
}

// Uses the table directly and registers no kinds, since nothing is parsed here. Sections should be
// filled by now: a member that was not read is passed on as an empty pointer.
void DirIziri::RegisterSections(ContainerBuilder& builder) const
{
    for (const SectionInfo& section : Sections)
        section.registerIn(builder, *this);
    // Points at the skins but shares ownership of the whole prisoners section, which stays alive
    // as long as this pointer does. `Prisoners` must not be null, because it is dereferenced here.
    builder.Instance(std::shared_ptr<const PrisonersSkinsContent>(Prisoners, &Prisoners->Skins));
}

} // namespace Game

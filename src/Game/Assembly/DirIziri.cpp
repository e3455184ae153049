/*
 * Describes the configuration sections in one table, so that loading and registration can loop
 * over them without knowing their record types. For each row, a pointer to a field of the root
 * yields one function that parses JSON into that field and another that puts the field into a
 * container. Parsing has to start from AllSections, which registers the kinds of polymorphic
 * records before it hands out the table. RegisterSections comes later, on a root whose fields are
 * filled.
 */
#include "Game/Assembly/DirIziri.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/AirDropContent.h"
#include "Game/Data/Sections/AudioContent.h"
#include "Game/Data/Sections/BankContent.h"
#include "Game/Data/Sections/BundlesContent.h"
#include "Game/Data/Sections/CameraContent.h"
#include "Game/Data/Sections/CellsContent.h"
#include "Game/Data/Sections/CloudFeaturesContent.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/InstantOffersContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/LevelUpContent.h"
#include "Game/Data/Sections/LinksContent.h"
#include "Game/Data/Sections/MineContent.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Sections/PlayerContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Data/Sections/SafeContent.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Sections/VersionUpdateContent.h"
#include "Game/Data/Sections/VisualsSettingsContent.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Story/Steps/TutorialStepKinds.h"

namespace Game {
namespace {

// Parses into a local record and touches the section only at the end, so a text that fails leaves
// the earlier value in place. Record is deduced from the field that is passed.
template <class Record>
void Read(std::shared_ptr<const Record>& section, std::string_view text, std::string_view source,
          const ReadSettings& settings)
{
    // Read as a pointer, so that a JSON null arrives as an empty pointer and can be refused,
    // rather than stored for a service to dereference.
    auto record = FromJson<std::shared_ptr<Record>>(text, source, settings);
    if (!record)
        throw JsonError(std::string(source) + ": A section is an object, not null.");
    section = std::move(record);
}

// The field is a template argument, not a function argument, so the lambdas can use it without a
// capture. Only lambdas without captures convert to the plain function pointers that SectionInfo
// holds.
template <auto Member>
constexpr SectionInfo Section(const char* name)
{
    // The last value derives the record type from the field: for Ads, dereferencing the pointer
    // gives const AdsContent&, and remove_cvref_t leaves AdsContent. No root is created for this,
    // as declval is only used for its type.
    return {name,
            [](DirIziri& root, std::string_view text, std::string_view source, const ReadSettings& settings) {
                Read(root.*Member, text, source, settings);
            },
            [](ContainerBuilder& builder, const DirIziri& root) { builder.Instance(root.*Member); },
            TypeOf<std::remove_cvref_t<decltype(*(std::declval<DirIziri>().*Member))>>};
}

// A new field of the root needs a row here, or it stays null and is not registered. The name also
// picks the text: "Ads" leads to sections/Ads.json.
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

std::span<const SectionInfo> AllSections()
{
    static bool kindsRegistered = false;
    // exchange returns the old value and sets the flag in one step: the first call sees false and
    // registers, later calls see true and go straight to the table.
    if (!std::exchange(kindsRegistered, true)) {
        RegisterOfferKinds();
        RegisterOfferConditionKinds();
        RegisterProductionWorkerLogicKinds();
        RegisterShopCardKinds();
        RegisterTutorialStepKinds();
    }
    return Sections;
}

void DirIziri::RegisterSections(ContainerBuilder& builder) const
{
    // Loops over the table itself rather than AllSections, as registering parses nothing and needs
    // no kinds.
    for (const SectionInfo& section : Sections)
        section.registerIn(builder, *this);
    // This pointer leads to the Skins member but shares ownership of the whole Prisoners record,
    // so nothing is copied and the record lives as long as the skins are in use. Prisoners must be
    // loaded by now, since it is dereferenced.
    builder.Instance(std::shared_ptr<const PrisonersSkinsContent>(Prisoners, &Prisoners->Skins));
}

} // namespace Game

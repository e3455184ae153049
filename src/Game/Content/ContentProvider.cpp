/*
 * Reads the authored records that ship with the game, one JSON file for each record type, and
 * works out where remote content is found. `Load` fills a new provider field by field through
 * `Read`.
 */
#include "Game/Content/ContentProvider.h"

#include "Engine/Core/Application.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Boot/ShaderWarmupConfig.h"
#include "Game/Content/LevelsContent.h"
#include "Game/Content/PoolContent.h"
#include "Game/Content/SystemResourcesContent.h"
#include "Game/Destruction/DestructibleContent.h"
#include "Game/Economy/CurrencyContent.h"
#include "Game/Levels/LevelConfig.h"
#include "Game/Prisoners/PrisonersEngineContent.h"
#include "Game/Production/ProductionRoomContent.h"
#include "Game/Settings/SettingsPopupContent.h"
#include "Game/Texts/FontsSwitcherConfig.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

#include <fmt/core.h>

namespace Game {
namespace {

// The file name comes from the type: a record named `CurrencyContent` is read from
// `provider/CurrencyContent.json`. Renaming a record therefore means renaming its file.
template <class Record>
void Read(std::shared_ptr<const Record>& content)
{
    const std::string path = fmt::format("provider/{}.json", TypeOf<Record>().Name());
    // The path is passed a second time as the name of the source. The pointer is assigned after
    // parsing, so an exception leaves it as it was.
    content = std::make_shared<Record>(FromJson<Record>(Content::Read(path), path, ReadSettings::Authored()));
}

} // namespace

// An exception from one file ends the whole load, and the partly filled provider is dropped.
std::shared_ptr<ContentProvider> ContentProvider::Load()
{
    auto provider = std::make_shared<ContentProvider>();
    Read(provider->PrisonersEngineContent);
    Read(provider->CurrencyContent);
    Read(provider->SystemResourcesContent);
    Read(provider->SettingsPopupContent);
    Read(provider->LevelsContent);
    Read(provider->ProductionRoomContent);
    Read(provider->DestructibleContent);
    Read(provider->FeatureConfigDatabase);
    Read(provider->PoolContent);
    Read(provider->FontsSwitcherConfig);
    Read(provider->ShaderWarmupConfig);
    return provider;
}

std::string ContentProvider::RemoteLoadPath()
{
    // The desktop shares the content that is built for Android.
    constexpr std::string_view base = WARDEN_CONTENT_DELIVERY;
    // An empty base gives an empty path. No separator is added after the base, so it must bring
    // its own: `base/` and version `1.2` give `base/1.2/Android`.
    return base.empty() ? "" : fmt::format("{}{}/Android", base, Application::Version());
}

} // namespace Game

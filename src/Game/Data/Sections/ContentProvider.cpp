#include "Game/Data/Sections/ContentProvider.h"

#include "Engine/Core/Application.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/CurrencyContent.h"
#include "Game/Data/Sections/DestructibleContent.h"
#include "Game/Data/Sections/FontsSwitcherConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Data/Sections/PoolContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Data/Sections/ProductionRoomContent.h"
#include "Game/Data/Sections/SettingsPopupContent.h"
#include "Game/Data/Sections/ShaderWarmupConfig.h"
#include "Game/Data/Sections/SystemResourcesContent.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

#include <fmt/core.h>

namespace Game {
namespace {

template <class Record>
void Read(std::shared_ptr<const Record>& content)
{
    const std::string path = fmt::format("provider/{}.json", TypeOf<Record>().Name());
    content = std::make_shared<Record>(FromJson<Record>(Content::Read(path), path, ReadSettings::Authored()));
}

} // namespace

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
    return base.empty() ? "" : fmt::format("{}{}/Android", base, Application::Version());
}

} // namespace Game

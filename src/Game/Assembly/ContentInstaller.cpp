/*
 * Puts content that is already loaded into a container under construction, so that a service can
 * ask for one section instead of the whole provider. The provider goes in first, then the sections
 * it holds, and last each feature configuration adds its own registrations through the same
 * builder.
 */
#include "Game/Assembly/ContentInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Data/Sections/ContentProvider.h"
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

namespace Game {

// The provider and its FeatureConfigDatabase are dereferenced without a test, so both must be set
// before this is called.
void ContentInstaller::Install(ContainerBuilder& builder, const std::shared_ptr<ContentProvider>& contentProvider)
{
    builder.Instance(contentProvider);
    builder.Instance(contentProvider->PrisonersEngineContent);
    builder.Instance(contentProvider->CurrencyContent);
    builder.Instance(contentProvider->SystemResourcesContent);
    builder.Instance(contentProvider->SettingsPopupContent);
    builder.Instance(contentProvider->ProductionRoomContent);
    builder.Instance(contentProvider->DestructibleContent);
    builder.Instance(contentProvider->PoolContent);
    builder.Instance(contentProvider->LevelsContent);
    builder.Instance(contentProvider->FontsSwitcherConfig);
    builder.Instance(contentProvider->ShaderWarmupConfig);
    // The database itself is not registered here, only what its entries add. An entry is called
    // through its pointer, so Configs must hold no null.
    for (const auto& container : contentProvider->FeatureConfigDatabase->Configs)
        container->RegisterToContainer(builder);
}

} // namespace Game

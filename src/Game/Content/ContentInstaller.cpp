/*
 * Puts the authored content into a container, both as the whole provider and as its separate
 * records, so that a service can ask for just the record it needs. The provider must be loaded
 * first.
 */
#include "Game/Content/ContentInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Boot/ShaderWarmupConfig.h"
#include "Game/Content/ContentProvider.h"
#include "Game/Content/LevelsContent.h"
#include "Game/Content/PoolContent.h"
#include "Game/Content/SystemResourcesContent.h"
#include "Game/Destruction/DestructibleContent.h"
#include "Game/Economy/CurrencyContent.h"
#include "Game/Prisoners/PrisonersEngineContent.h"
#include "Game/Production/ProductionRoomContent.h"
#include "Game/Settings/SettingsPopupContent.h"
#include "Game/Texts/FontsSwitcherConfig.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

namespace Game {

void ContentInstaller::Install(ContainerBuilder& builder, const std::shared_ptr<ContentProvider>& contentProvider)
{
    // The provider and the lines below share the same records through shared pointers, so no
    // record is duplicated.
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
    // The database itself is not registered. Each of its entries decides what to add to the
    // builder, and an empty list adds nothing. The database pointer must not be null here.
    for (const auto& container : contentProvider->FeatureConfigDatabase->Configs)
        container->RegisterToContainer(builder);
}

} // namespace Game

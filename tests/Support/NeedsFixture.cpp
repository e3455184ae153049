/*
 * Gives tests quick access to the rooms, goods and money of a small prison, and changes them
 * without playing. Everything is looked up by id or type in the running game at each call.
 */
#include "Support/NeedsFixture.h"

#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

// Sets the stages one by one, so none is left out: from 0 to 2 it sets 1, then 2. A building
// already that far stays as it is.
void NeedsFixture::Upgrade(const std::string& id, int stage)
{
    StagesControllerEntity& stages = Resolve<EntitySearchService>().GetEntityById(id).Stages();
    while (stages.Index().CurrentStageIndex() < stage)
        stages.SetStageIndex(stages.Index().CurrentStageIndex() + 1);
}

void NeedsFixture::Enable(FeatureType feature)
{
    Resolve<FeaturesService>().EnableFeature(feature);
}

void NeedsFixture::ClearTheWay()
{
    const auto& entities = Resolve<EntitySearchService>();
    // An entry can be empty when its entity is gone, so each is checked before use.
    for (const auto& piece : entities.GetEntities<DestructibleObjectEntity>(TargetType::DestructibleObject))
        if (piece)
            piece->SilentDestroy();
    for (const auto& fog : entities.GetEntities<FogOfDestructibleEntity>(TargetType::FogOfDestructible))
        if (fog)
            fog->Hide();
    // Hidden fogs may stay listed for a while, so frames are played until none is left.
    RunUntil("the fog is gone", [&] { return entities.GetEntities(TargetType::FogOfDestructible).empty(); });
}

ShelfEntity& NeedsFixture::Shelf(const std::string& id) const
{
    return Resolve<EntitySearchService>().GetEntity<ShelfEntity>(TargetType::Shelf, id);
}

SafeEntity& NeedsFixture::Safe() const
{
    return Resolve<EntitySearchService>().GetSingleEntity<SafeEntity>(TargetType::Safe);
}

const SupplyUnitConfig& NeedsFixture::Unit(const std::string& id) const
{
    return Resolve<EntitySearchService>().GetEntity<SupplyUnitEntity>(TargetType::SupplyUnit, id).Config();
}

int NeedsFixture::PileValue(const std::string& id) const
{
    return Resolve<EntitySearchService>().GetEntity<StackOfMoneyEntity>(TargetType::ItemStack, id).TotalValue();
}

ItemCarryingEntity& NeedsFixture::Hands() const
{
    return Warden().ItemCarryingEntity();
}

// Each round offers one item from a source at the warden's own place. The result is not looked at:
// when a try fails, he ends up with fewer than `count`.
void NeedsFixture::FillHands(CarryType goods, int count)
{
    for (; count > 0; --count)
        Hands().TryGetItemFromSource({Warden().Object().Position(), [] {}, goods});
}

} // namespace Game

/*
 * Turns one station's config and content records into its live parts: the store, the output pile,
 * the tooltips and the optional workers. For picks a subclass by the content's type; the
 * subclasses decide only the store and the progress tooltip, while the base class builds the rest
 * alike for all. The pile and the store must be made first, since the capacity tooltip and the
 * production worker take references to them. The creator keeps nothing that it makes.
 */
#include "Game/Prison/Production/ProductionStationCreator.h"

#include "Engine/Core/TypeName.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Production/Accumulators/CarryItemAccumulatorEntity.h"
#include "Game/Prison/Production/Accumulators/ItemsAccumulatorEntity.h"
#include "Game/Prison/Production/Accumulators/TimeAccumulatorEntity.h"
#include "Game/Prison/Production/Logic/CarryProductionWorkerLogic.h"
#include "Game/Prison/Production/Logic/ItemCollectorWorkerLogic.h"
#include "Game/Prison/Production/Logic/WaterTowerWorkerLogic.h"
#include "Game/Prison/Production/Tooltips/StationTooltips.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/ResourceMap/Shared_UI/ProductionCapacityTooltip.h"
#include "Game/ResourceMap/Shared_UI/ProductionItemsProgressTooltip.h"
#include "Game/ResourceMap/Shared_UI/ProductionTimeProgressTooltip.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

namespace {

/// For a station that is fed with things, which go into an `Accumulator`.
template <class Accumulator>
class GoodsStationCreator final : public ProductionStationCreator {
public:
    using ProductionStationCreator::ProductionStationCreator;

    Owned<IAccumulatorEntity> CreateAccumulator(std::vector<std::string>& stationResources) const override
    {
        // The caller's list already holds the output id, so a station that takes wood and makes
        // planks ends with planks and wood. Each call appends again, so call this once per
        // station.
        stationResources.push_back(_content.InputItemId);
        return Make<Accumulator>(_content.InputCapacity, _content.InputItemId, _config.Accumulator);
    }

    Ref<IProductionProgressTooltip> CreateProgressTooltip(BaseDisposable& owner) const override
    {
        return CreateProgressTooltipFrom(owner, ResourceMap::Shared_UI::ProductionItemsProgressTooltip);
    }
};

using ItemsProductionStationCreator = GoodsStationCreator<ItemsAccumulatorEntity>;
using CarryItemsProductionStationCreator = GoodsStationCreator<CarryItemAccumulatorEntity>;

class TimedProductionStationCreator final : public ProductionStationCreator {
public:
    using ProductionStationCreator::ProductionStationCreator;

    Owned<IAccumulatorEntity> CreateAccumulator(std::vector<std::string>&) const override
    {
        // This kind takes no item, so it leaves the resource list alone and passes the output's id
        // where the goods stores pass their input's.
        return Make<TimeAccumulatorEntity>(_content.InputCapacity, _content.OutputItemId, _config.Accumulator,
                                           PlayerAnimationOrNull());
    }

    Ref<IProductionProgressTooltip> CreateProgressTooltip(BaseDisposable& owner) const override
    {
        return CreateProgressTooltipFrom(owner, ResourceMap::Shared_UI::ProductionTimeProgressTooltip);
    }

private:
    std::shared_ptr<const ActionPointInteractionAnimationData> PlayerAnimationOrNull() const
    {
        // Null stands for a store without a player animation. The same content flag decides
        // whether the station listens for interaction changes, so the two stay in step.
        if (!_content.HasAccumulatorAnimation)
            return nullptr;
        return std::make_shared<ActionPointInteractionAnimationData>(_content.PlayerInteractionAnimationTriggerName,
                                                                     _config.PlayerInteractionPosition,
                                                                     _config.PlayerInteractionRotation);
    }
};

} // namespace

std::unique_ptr<ProductionStationCreator> ProductionStationCreator::For(const ProductionStationConfig& config,
                                                                        const ProductionStationContent& content)
{
    // Every type other than the two named here, one added later included, gets the plain items
    // store without an error.
    switch (content.Type) {
    case ProductionStationType::Timed: return std::make_unique<TimedProductionStationCreator>(config, content);
    case ProductionStationType::Carry: return std::make_unique<CarryItemsProductionStationCreator>(config, content);
    default: return std::make_unique<ItemsProductionStationCreator>(config, content);
    }
}

ProductionStationCreator::ProductionStationCreator(const ProductionStationConfig& config,
                                                   const ProductionStationContent& content)
    : _config(config), _content(content)
{
}

Owned<StackOfMoneyEntity> ProductionStationCreator::CreateItemStack() const
{
    // UnlockStation makes the pile before all other parts, so a config without one throws before
    // anything is half made.
    if (!_config.ItemStack)
        throw std::runtime_error(fmt::format("The station '{}' has no ItemStack for what it makes", _config.ID));
    return Spawn<StackOfMoneyEntity>(_content.OutputItemId, "produce", *_config.ItemStack);
}

Ref<IProductionProgressTooltip>
ProductionStationCreator::CreateProgressTooltipFrom(BaseDisposable& owner, const AssetLink<Template>& link) const
{
    // The tooltip is handed out only after BuildView has given it the content and its place, so
    // the caller can update it at once.
    const auto tooltip = Instantiate<IProductionProgressTooltip>(owner, link, _uiRoots->IngameTooltipObjectsRoot());
    tooltip->BuildView(_content, {_config.TooltipSpawnPosition});
    return tooltip;
}

Ref<ProductionCapacityTooltip> ProductionStationCreator::CreateCapacityTooltip(BaseDisposable& owner,
                                                                               StackOfMoneyEntity& itemStack) const
{
    const auto tooltip = Instantiate<ProductionCapacityTooltip>(
        owner, ResourceMap::Shared_UI::ProductionCapacityTooltip, _uiRoots->IngameTooltipObjectsRoot());
    tooltip->BuildView(_content, itemStack, {_config.CapacityInfoSpawnPosition});
    return tooltip;
}

Owned<RescuableWorkerEntity> ProductionStationCreator::TryCreateRescuableWorker() const
{
    // A config with an empty ID counts the same as none. The station takes the empty result to
    // mean that it has no worker of its own to wait for.
    if (!_config.RescuableWorker || _config.RescuableWorker->ID.empty())
        return {};
    return Spawn<RescuableWorkerEntity>(*_config.RescuableWorker);
}

Owned<ProductionWorkerEntity> ProductionStationCreator::TryCreateProductionWorker(IAccumulatorEntity& accumulator,
                                                                                  StackOfMoneyEntity& itemStack,
                                                                                  AnimatorSetter animatorSetter) const
{
    if (!_config.ProductionWorker || _config.ProductionWorker->Worker.empty())
        return {};

    const std::string& type = _config.ProductionWorker->Worker;
    const ProductionWorkerLogicConfig* record =
        GetEntry(_workersContent->ProductionWorkers, type, "Workers.ProductionWorkers").Logic.get();
    Owned<BaseProductionWorkerLogic> logic;
    // The class of the Logic record picks the behaviour. A null record fails all three casts and
    // ends in the throw as "missing"; a record of another class is reported by its type name. A
    // new kind of logic needs its own branch here before a station can use it. Only the water
    // tower logic gets the pile and the animator setter; the other two work on the store.
    if (dynamic_cast<const CarryProductionWorkerLogicConfig*>(record))
        logic = Make<CarryProductionWorkerLogic>(accumulator);
    else if (dynamic_cast<const ItemCollectorWorkerLogicConfig*>(record))
        logic = Make<ItemCollectorWorkerLogic>(accumulator);
    else if (dynamic_cast<const WaterTowerWorkerLogicConfig*>(record))
        logic = Make<WaterTowerWorkerLogic>(itemStack, _content, std::move(animatorSetter));
    else
        throw std::out_of_range(fmt::format("The Logic of '{}' is {}, which cannot work at the station '{}'", type,
                                            record ? TypeName(typeid(*record)) : "missing", _config.ID));

    // The worker takes over the logic first, so TryToRestore runs on a complete worker and before
    // the station gets hold of it.
    auto worker = Spawn<ProductionWorkerEntity>(*_config.ProductionWorker, std::move(logic));
    worker->TryToRestore();
    return worker;
}

} // namespace Game

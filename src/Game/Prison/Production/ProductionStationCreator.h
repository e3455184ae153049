#pragma once

#include "Engine/Animation/NameHash.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <functional>
#include <memory>
#include <vector>

namespace Game {

class IAccumulatorEntity;
class IProductionProgressTooltip;
class ProductionCapacityTooltip;
class ProductionWorkerEntity;
class RescuableWorkerEntity;
class StackOfMoneyEntity;
class UIRoots;
struct ProductionStationConfig;
struct ProductionStationContent;
struct WorkersContent;

/// Makes the parts of one station. Its kinds differ in how the station is fed: in the store, and the tooltip over it.
class ProductionStationCreator {
public:
    using AnimatorSetter = std::function<void(const NameHash& parameter, bool value)>;

    /// Of the kind that the content's `Type` asks for. Both records must outlive what it makes.
    static std::unique_ptr<ProductionStationCreator> For(const ProductionStationConfig& config,
                                                         const ProductionStationContent& content);

    ProductionStationCreator(const ProductionStationConfig& config, const ProductionStationContent& content);
    virtual ~ProductionStationCreator() = default;

    /// Adds what the store takes, if that is a thing, to `stationResources`.
    virtual Owned<IAccumulatorEntity> CreateAccumulator(std::vector<std::string>& stationResources) const = 0;
    Owned<StackOfMoneyEntity> CreateItemStack() const;

    /// These two end with `owner`.
    virtual Ref<IProductionProgressTooltip> CreateProgressTooltip(BaseDisposable& owner) const = 0;
    Ref<ProductionCapacityTooltip> CreateCapacityTooltip(BaseDisposable& owner, StackOfMoneyEntity& itemStack) const;

    /// These two are empty if the station has no such worker.
    Owned<RescuableWorkerEntity> TryCreateRescuableWorker() const;
    Owned<ProductionWorkerEntity> TryCreateProductionWorker(IAccumulatorEntity& accumulator,
                                                            StackOfMoneyEntity& itemStack,
                                                            AnimatorSetter animatorSetter) const;

protected:
    Ref<IProductionProgressTooltip> CreateProgressTooltipFrom(BaseDisposable& owner,
                                                              const AssetLink<Template>& link) const;

    const ProductionStationConfig& _config;
    const ProductionStationContent& _content;

private:
    Inject<UIRoots> _uiRoots;
    Inject<WorkersContent> _workersContent;
};

} // namespace Game

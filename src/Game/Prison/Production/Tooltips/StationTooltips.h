#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/ProductionRoomContent.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Game/Services/Screens/LocalizedText.h"

// The bubbles over a station. They are hidden at first, and are told their state in every frame: what has not changed
// costs nothing.

namespace Game {

class StackOfMoneyEntity;
struct InventoryContent;
struct ProductionStationContent;

/// Over the pile: how full it is.
class ProductionCapacityTooltip final : public BaseTooltip {
public:
    void BuildView(const ProductionStationContent& stationContent, StackOfMoneyEntity& stackOfMoneyEntity,
                   FollowPositionData data);
    void UpdateState(bool hasSpace);
    void UpdateCurrentItems();

private:
    Ref<Image> _resourceIcon;
    Ref<LocalizedText> _currentItems;
    Ref<LocalizedText> _capacity;
    Ref<SceneObject> _warning;
    BOOST_DESCRIBE_CLASS(ProductionCapacityTooltip, (BaseTooltip), (), (),
                         (_resourceIcon, _currentItems, _capacity, _warning))

    Inject<ProductionRoomContent> _colors;
    Inject<InventoryContent> _inventoryContent;
    Color _defaultTextColor;
    Ref<StackOfMoneyEntity> _stack;
};

/// Over the machine: what it makes, and how far the batch is.
class IProductionProgressTooltip : public BaseTooltip {
public:
    virtual void BuildView(const ProductionStationContent& stationContent, FollowPositionData data) = 0;

    /// Whether there is input for a batch.
    virtual void UpdateState(bool canProduce) = 0;
    /// Seconds into the batch.
    virtual void UpdateProductionTime(float currentValue) = 0;

protected:
    void ColorBar(const ProductionRoomContent::ColorSettings& colors);

    Ref<Image> _outputIcon;
    Ref<LocalizedText> _outputText;
    /// The track of the bar, and what fills it.
    Ref<Image> _progressBase;
    Ref<Image> _progressTop;
    BOOST_DESCRIBE_CLASS(IProductionProgressTooltip, (BaseTooltip), (),
                         (_outputIcon, _outputText, _progressBase, _progressTop), ())

    Inject<ProductionRoomContent> _colors;
    Inject<InventoryContent> _inventoryContent;
    float _craftTime = 0;
};

/// The recipe, with a bar between input and output.
class ProductionItemsProgressTooltip final : public IProductionProgressTooltip {
public:
    void BuildView(const ProductionStationContent& stationContent, FollowPositionData data) override;
    void UpdateState(bool canProduce) override;
    void UpdateProductionTime(float currentValue) override;

private:
    Ref<Image> _inputIcon;
    Ref<LocalizedText> _inputText;
    BOOST_DESCRIBE_CLASS(ProductionItemsProgressTooltip, (IProductionProgressTooltip), (), (), (_inputIcon, _inputText))

    Color _defaultInputColor;
};

/// For a pump: a bar that runs down, with the seconds that are left.
class ProductionTimeProgressTooltip final : public IProductionProgressTooltip {
public:
    void BuildView(const ProductionStationContent& stationContent, FollowPositionData data) override;
    void UpdateState(bool canProduce) override;
    void UpdateProductionTime(float currentValue) override;

private:
    BOOST_DESCRIBE_CLASS(ProductionTimeProgressTooltip, (IProductionProgressTooltip), (), (), ())

    std::optional<float> _shownSeconds;
};

} // namespace Game

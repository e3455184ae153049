#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Values/QuestCustomData.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Toolkit/AssetResources/AssetLink.h"

// What the panel below a quest card can show.
namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Game {

class Cost;
class InventoryService;
class LocalizedText;
class UITimerView;
struct InventoryContent;
struct ProductionStationsContent;

class QuestHudStatusBarLayout : public DisposableComponent {
public:
    /// The data are of its kind, and last until `Deinitialize`.
    virtual void Initialize(const QuestCustomDataBase& data) = 0;
    virtual void Deinitialize() {}

    /// With the id of an item.
    const Subject<std::string>& OnItemClick() const { return _onItemClick; }

protected:
    Subject<std::string> _onItemClick{*this};

private:
    BOOST_DESCRIBE_CLASS(QuestHudStatusBarLayout, (DisposableComponent), (), (), ())
};

class QuestHudStatusBarLayoutMessage final : public QuestHudStatusBarLayout {
public:
    void Initialize(const QuestCustomDataBase& data) override;

private:
    Ref<LocalizedText> _text;

    BOOST_DESCRIBE_CLASS(QuestHudStatusBarLayoutMessage, (QuestHudStatusBarLayout), (), (), (_text))
};

class QuestHudStatusBarLayoutTimer final : public QuestHudStatusBarLayout {
public:
    void Initialize(const QuestCustomDataBase& data) override;
    void Deinitialize() override;

private:
    Ref<UITimerView> _timer;

    BOOST_DESCRIBE_CLASS(QuestHudStatusBarLayoutTimer, (QuestHudStatusBarLayout), (), (), (_timer))
};

/// One item of a price: how many are still to bring, in red if the player has fewer.
class QuestHudStatusPanelResourceCell final : public DisposableComponent {
public:
    void BuildView(const AssetLink<Sprite>& iconLink, std::function<void()> onCellClick);
    /// It takes taps while something is left, if the item `isSearchable`.
    void UpdateValue(int left, int balance, bool isSearchable);

    bool IsEnough() const { return _isEnough; }
    SceneObject& PivotForSubCell() const { return *_pivotForSubCell; }

private:
    Ref<Button> _button;
    Ref<Image> _iconImage;
    Ref<SceneObject> _completedMark;
    Ref<LocalizedText> _amountText;
    Ref<SceneObject> _iconMagnifier;
    float _iconFadeValue = 0.7f;
    Ref<SceneObject> _pivotForSubCell;
    Color _colorEnough;
    Color _colorNotEnough;

    bool _isEnough = false;

    BOOST_DESCRIBE_CLASS(QuestHudStatusPanelResourceCell, (DisposableComponent), (), (),
                         (_button, _iconImage, _completedMark, _amountText, _iconMagnifier, _iconFadeValue,
                          _pivotForSubCell, _colorEnough, _colorNotEnough))
};

/// A cell for each item of a price. While one that a station makes is short, a small cell below shows its raw material.
class QuestHudStatusBarLayoutResources final : public QuestHudStatusBarLayout {
public:
    struct Cell {
        std::string ItemId;
        Ref<QuestHudStatusPanelResourceCell> Visual;
    };

    void Initialize(const QuestCustomDataBase& data) override;
    void Deinitialize() override;

    /// Empty if the player has enough of everything that can be searched for. The others' cells take no taps.
    Cell GetFirstNotEnoughCell() const;

private:
    struct CellComplex {
        Cell Main;
        /// Empty for an item that no station makes from another.
        Cell Sub{};
        /// How many of that go into one.
        int ConversionRate = 0;
    };

    CellComplex CreateCells(const std::string& itemId);
    Cell CreateCell(const std::string& itemId, const AssetLink<Template>& look, SceneObject& parent);
    void UpdateCellsText();

    Ref<SceneObject> _itemsRoot;

    Inject<InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventoryService;
    Inject<ProductionStationsContent> _productionStationsContent;
    std::shared_ptr<const Cost> _cost;
    std::vector<CellComplex> _cells;

    BOOST_DESCRIBE_CLASS(QuestHudStatusBarLayoutResources, (QuestHudStatusBarLayout), (), (), (_itemsRoot))
};

} // namespace Game

#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Data/Values/Price.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

class IAudioService;
class IShopOpener;
class InventoryService;
struct InventoryContent;

/// Shows a price, and pays it when clicked. Its template is `Base/CurrencyButton`.
class CurrencyButtonView final : public DisposableComponent {
public:
    using Action = std::function<void()>;

    /// `onClick` runs first at every click. Then it pays and runs `onWithdraw`, or else runs `onClickFail`, which
    /// opens the shop unless given. `placement` is for analytics.
    void BuildView(Price price, Action onWithdraw, std::string placement, Action onClick = {}, Action onClickFail = {});

    void UpdatePrice(Price price);

    /// Whether the player can pay now. If not, the button turns grey, but still leads to the shop.
    bool CheckSufficient();

    bool IsInteractable() const { return _button->IsInteractable(); }
    void SetInteractable(bool interactable) { _button->SetInteractable(interactable); }

private:
    bool TryPay(std::string_view placement);

    Ref<Image> _image;
    Ref<Button> _button;
    Ref<LocalizedText> _text;
    /// By item id: pictures that stand out on a button better than the item's own.
    std::map<std::string, AssetLink<Sprite>> _priceIcons;
    bool _changeTextColor = false;
    Color _sufficientColor;
    Color _insufficientColor;

    Inject<InventoryService> _inventoryService;
    Inject<const InventoryContent> _inventoryContent;
    Inject<IAudioService> _audioService;
    Inject<IShopOpener> _shop;
    Price _price;

    BOOST_DESCRIBE_CLASS(CurrencyButtonView, (DisposableComponent), (), (),
                         (_image, _button, _text, _priceIcons, _changeTextColor, _sufficientColor, _insufficientColor))
};

} // namespace Game

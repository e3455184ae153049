#include "Game/Economy/Widgets/CurrencyButtonView.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Widgets/IShopOpener.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void CurrencyButtonView::BuildView(Price price, Action onWithdraw, std::string placement, Action onClick,
                                   Action onClickFail)
{
    Dispose();
    if (!onClickFail)
        onClickFail = [this, placement] { _shop->TryShowPopup(_price.id, placement); };

    UpdatePrice(std::move(price));
    _inventoryService->OnBalanceChanged().Subscribe(Disposables(),
                                                    [this](const InventoryChangeInfo&) { CheckSufficient(); });
    _button->OnClick().Subscribe(Disposables(), [=, this] {
        if (onClick)
            onClick();
        if (!TryPay(placement))
            onClickFail();
        else if (onWithdraw)
            onWithdraw();
    });
}

void CurrencyButtonView::UpdatePrice(Price price)
{
    _price = std::move(price);
    const auto icon = _priceIcons.find(_price.id);
    _image->SetSprite(
        (icon != _priceIcons.end() ? icon->second : _inventoryContent->GetItem(_price.id).IconLink).Path());
    _text->SetValue(IntExtends::ToFormatNumber(_price.WholeUnits()));
    CheckSufficient();
}

bool CurrencyButtonView::CheckSufficient()
{
    const bool isSufficient = !_price.id.empty() && _inventoryService->IsEnoughResourcesToBuy(_price);
    if (_changeTextColor && _text)
        _text->SetColor(isSufficient ? _sufficientColor : _insufficientColor);
    _button->SetLooksGrey(!isSufficient);
    return isSufficient;
}

bool CurrencyButtonView::TryPay(std::string_view placement)
{
    const bool isSufficient = CheckSufficient();
    _audioService->PlaySound(isSufficient ? "ButtonClick" : "ButtonFailedClick");
    if (isSufficient)
        _inventoryService->Subtract(Price(_price), placement); // a copy, for a listener may set the next price
    return isSufficient;
}

} // namespace Game

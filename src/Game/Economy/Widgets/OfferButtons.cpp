#include "Game/Economy/Widgets/OfferButtons.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Lumeno/StoreRecords.h"

namespace Game {

void RewardedButtonView::BuildView(std::function<void()> onRewardedWatched, RewardedRequest adRequest)
{
    Dispose();
    _onRewardedWatched = std::move(onRewardedWatched);
    _adRequest = std::move(adRequest);
    _button->OnClick().Subscribe(Disposables(), [this] { ShowAdAsync().Forget(); });
    UpdateLoadingState(false);
}

void RewardedButtonView::UpdateLoadingState(bool isLoading)
{
    _button->SetInteractable(!isLoading);
    _loadingSign->SetActive(isLoading);
    _defaultSign->SetActive(!isLoading);
}

Task<> RewardedButtonView::ShowAdAsync()
{
    const std::function<void()> onWatched = _onRewardedWatched;
    bool watched = false;
    UpdateLoadingState(true);
    try {
        const Task<bool> ad = _ads->ShowRewardedAsync(_adRequest, Token());
        watched = co_await ad;
    } catch (...) {
        Log::Failure("The rewarded ad");
    }
    if (Disposed())
        co_return;

    UpdateLoadingState(false);
    if (watched)
        onWatched();
}

void IAPPriceLoader::BuildView(std::string productId, Decimal discount)
{
    constexpr double CheckPeriod = 1;

    Dispose();
    _productId = std::move(productId);
    _discount = discount;
    if (!TryShowPrice())
        Every(Disposables(), CheckPeriod, [this] {
            if (TryShowPrice())
                Dispose();
        });
}

bool IAPPriceLoader::TryShowPrice()
{
    const Lumeno::LMProduct* product = _purchases->GetProduct(_productId);
    _text->Object().SetActive(product != nullptr);
    _loader->SetActive(!product);
    if (!product)
        return false;

    double amount = product->Price;
    if (_discount > 0 && _discount < 100)
        amount /= 1 - _discount.ToDouble() / 100;
    const std::array<FormatArgument, 2> arguments{amount, product->CurrencyCode};
    _text->SetValue(FormatTextWith("{0:0.##} {1}", arguments, Culture::Current()));
    return true;
}

void NoThanksBlockView::BuildView(std::function<void()> onClick)
{
    Dispose();
    _noThanksButton->SetInteractable(false);
    _noThanksButton->OnClick().Subscribe(Disposables(), std::move(onClick));
    Tweens::Fade(*_noThanksGroup, 1, 0.5f)
        .SetValueNow(0)
        .SetDelay(_noThanksShowDelay)
        .EndWith(Disposables())
        .OnComplete(*this, [this] { _noThanksButton->SetInteractable(true); });
}

} // namespace Game

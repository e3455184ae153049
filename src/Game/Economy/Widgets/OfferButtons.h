#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Engine/Records/Decimal.h"
#include "Game/Economy/Ads/RewardedRequest.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/LocalizedText.h"

// The ways to answer an offer beside paying with an item: a video, the store, or no. Building one again replaces what
// it was built with.

namespace Game {

class AdsManagerService;
class PurchaseService;

/// Shows a video, and takes no clicks meanwhile. It grants nothing itself. Its template is `Base/RewardedButton`.
class RewardedButtonView final : public DisposableComponent {
public:
    void BuildView(std::function<void()> onRewardedWatched, RewardedRequest adRequest);
    void UpdateLoadingState(bool isLoading);

    bool IsInteractable() const { return _button->IsInteractable(); }
    void SetInteractable(bool interactable) { _button->SetInteractable(interactable); }

private:
    Task<> ShowAdAsync();

    Ref<Button> _button;
    Ref<SceneObject> _loadingSign;
    Ref<SceneObject> _defaultSign;

    std::function<void()> _onRewardedWatched;
    RewardedRequest _adRequest;

    Inject<AdsManagerService> _ads;

    BOOST_DESCRIBE_CLASS(RewardedButtonView, (DisposableComponent), (), (), (_button, _loadingSign, _defaultSign))
};

/// Shows what a product costs in the store, as soon as the store knows it. Its template is `Base/StoreButton`.
class IAPPriceLoader final : public DisposableComponent {
public:
    /// With a discount, in per cent, it shows the price from which that was taken off.
    void BuildView(std::string productId, Decimal discount = 0);

private:
    bool TryShowPrice();

    Ref<LocalizedText> _text;
    Ref<SceneObject> _loader;

    std::string _productId;
    Decimal _discount;

    Inject<PurchaseService> _purchases;

    BOOST_DESCRIBE_CLASS(IAPPriceLoader, (DisposableComponent), (), (), (_text, _loader))
};

/// The button that declines. It fades in late, and takes clicks from then on. Its template is `Base/NoThanks`.
class NoThanksBlockView final : public DisposableComponent {
public:
    void BuildView(std::function<void()> onClick);

private:
    Ref<CanvasGroup> _noThanksGroup;
    Ref<Button> _noThanksButton;
    float _noThanksShowDelay = 2;

    BOOST_DESCRIBE_CLASS(NoThanksBlockView, (DisposableComponent), (), (),
                         (_noThanksGroup, _noThanksButton, _noThanksShowDelay))
};

} // namespace Game

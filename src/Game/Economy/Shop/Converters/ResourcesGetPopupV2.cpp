#include "Game/Economy/Shop/Converters/ResourcesGetPopupV2.h"

#include "Game/Economy/Shop/Converters/ResourcesGetBuyAll.h"
#include "Game/Economy/Shop/Converters/ResourcesGetBuyHard.h"
#include "Game/Economy/Shop/Converters/ResourcesGetItem.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void ResourcesGetPopupV2::BuildExtras()
{
    for (const Ref<ResourcesGetItem>& row : _rows)
        row->OnChanged().Subscribe(*this, [this] { HandleOrderChanged(); });
    _buyAll->BuildView(_rows);
    _isBuyAllShown = CountOpenOrders() > 1;
    _buyAll->Object().SetActive(_isBuyAllShown);
    _buyHard->BuildView();
}

void ResourcesGetPopupV2::OnShow()
{
    ResourcesGetPopup::OnShow();
    // Each row adds its own delay: with more than three, the panels pause after the last.
    const float rows = static_cast<float>(_rows.size());
    float delay = _delayBeforeItems + _delayBetweenItems * rows * (rows - 1) / 2 + _specialRootsDelay;
    const Sequence panels(*this);
    if (_isBuyAllShown) {
        panels.Insert(delay, _extrasAnimator->BuildSequence(*this, "ShowBuyAllPanel"));
        delay += _specialOfferDelay;
    }
    if (_buyHard->IsActive())
        panels.Insert(delay, _extrasAnimator->BuildSequence(*this, "ShowSpecialOffer"));
}

int ResourcesGetPopupV2::CountOpenOrders() const
{
    return static_cast<int>(std::ranges::count_if(_rows, [](const auto& row) { return !row->IsResolved(); }));
}

void ResourcesGetPopupV2::HandleOrderChanged()
{
    _buyAll->UpdateView();
    if (CountOpenOrders() > 1 || !std::exchange(_isBuyAllShown, false))
        return;
    _extrasAnimator->BuildSequence(*this, "HideBuyAllPanel").OnComplete(*this, [this] {
        _buyAll->Object().SetActive(false);
    });
}

} // namespace Game

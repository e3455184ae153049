#include "Game/World/Stages/ResourcePanelView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Theme.h"
#include "Engine/Core/Rounding.h"
#include "Game/Data/Values/InventoryItem.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Guide/AttentionService.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

constexpr float UnusableAlpha = 0.4f;

std::string Colored(std::string_view text, Color color)
{
    const auto byte = [](float channel) { return RoundToInt(channel * 255); };
    return fmt::format("<color=#{:02X}{:02X}{:02X}{:02X}>{}</color>", byte(color.r), byte(color.g), byte(color.b),
                       byte(color.a), text);
}

} // namespace

void ResourcePanelView::BuildView(const InventoryItem& item, const Price& price, bool allowSearch,
                                  std::function<void()> onAdd, std::function<void()> onConvert)
{
    _resourceId = price.id;
    _amountRequired = price.WholeUnits();
    _allowResourceSearch = allowSearch;
    _resourceIcon->SetSprite(item.IconLink.Path());

    _addButton->OnClick().Subscribe(*this, std::move(onAdd));
    _convertButton->OnClick().Subscribe(*this, std::move(onConvert));
    _searchButton->OnClick().Subscribe(*this, [this] { _attention->NavigateAndFocus(_resourceId); });

    Object().SetActive(true);
    _flightItemReceiverData = {.ReceiverId = std::to_string(Object().InstanceId()),
                               .TargetItemId = _resourceId,
                               .ItemFlightRoot = _bounceRoot,
                               .ItemFlightSettings = _flightSettings,
                               .OnApplyBounce = [this] { PlayIconBounce(); }};
    if (IsRunning())
        _flights->AddItemReceiver(*_flightItemReceiverData);
}

void ResourcePanelView::SetLoadedValue(int amount)
{
    _amountLoaded = amount;
    SetCounterText();
}

void ResourcePanelView::UpdateButtonsState(ResourcePanelState state)
{
    using enum ResourcePanelState;
    _state = state;

    const bool isUsable = state == Add || state == Convert;
    _buttonGroup->SetAlpha(isUsable ? 1 : UnusableAlpha);
    _buttonGroup->SetInteractable(isUsable);
    _addButton->Object().SetActive(state == Add || state == Disabled);
    _convertButton->Object().SetActive(state == Convert);
    _completeView->SetActive(state == Completed);

    const bool canSearch = _allowResourceSearch && state != Completed;
    _magnifier->SetActive(canSearch);
    _searchButton->Object().SetActive(canSearch);
}

void ResourcePanelView::CreateRewardFlyVfx(int amount, std::function<void()> onUnloaded)
{
    SetAnimationInProgress(true);
    _flights->OnFlightCompleted().SubscribeOnce(
        *this, [this](const std::string& flightId) { return flightId == _resourceId; },
        [this, onUnloaded = std::move(onUnloaded)](const std::string&) {
            SetAnimationInProgress(false);
            onUnloaded();
        });
    _flights->CreateItemFlight({.ItemId = _resourceId,
                                .AdditionalValue = amount,
                                .StartPointPosition = Object().Position(),
                                .FlightSequenceId = _resourceId,
                                .SoundType = FlightSoundType::Spend});
}

SceneObject& ResourcePanelView::ButtonTransform() const
{
    return (_state == ResourcePanelState::Convert ? _convertButton : _addButton)->Object();
}

void ResourcePanelView::OnEnabled()
{
    if (_flightItemReceiverData)
        _flights->AddItemReceiver(*_flightItemReceiverData);
}

void ResourcePanelView::OnDisabled()
{
    if (_flightItemReceiverData)
        _flights->RemoveItemReceiver(*_flightItemReceiverData);
}

void ResourcePanelView::SetCounterText()
{
    std::string loaded = IntExtends::ToFormatNumber(_amountLoaded);
    if (!_inventory->IsEnoughResourcesToBuy(PlacementPrice()))
        loaded = Colored(loaded, Theme::ColorOf(_insufficientColor));
    _counterText->SetText(loaded + "/" + IntExtends::ToFormatNumber(_amountRequired));
}

void ResourcePanelView::SetAnimationInProgress(bool inProgress)
{
    _animationInProgress = inProgress;
    _addButton->SetInteractable(!inProgress);
}

void ResourcePanelView::PlayIconBounce()
{
    _counterBounceTween.Kill();
    _counterBounceTween = Sequence(*this)
                              .Append(Tweens::Scale(*_bounceRoot, _counterScale, _scaleTime / 2).SetEase(Ease::OutQuad))
                              .Append(Tweens::Scale(*_bounceRoot, 1, _scaleTime / 2));
}

} // namespace Game

/*
 * Shows the state of the safe in a tooltip that follows its position. The entity creates the view,
 * binds it to the readings once and keeps it hidden until it is activated. Amount, capacity and
 * bar are drawn only on opening, so a change while it is open needs `ReopenIfActive`; the
 * countdown is given the property itself.
 */
#include "Game/Prison/Rooms/Office/SafeTooltip.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Rooms/Office/BlinkingBars.h"
#include "Game/ResourceMap/Shared_UI/SafeTooltip.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

constexpr float ShowSeconds = 0.2f;
constexpr float CollectSeconds = 1;

} // namespace

void SafeTooltip::BuildView(const SafeReadings& safe, Vector3 position)
{
    _safe.emplace(safe);
    _position = position;
    // By the time the collecting is played the amount may already be 0, so the number to count
    // down from is kept here.
    safe.Amount.Subscribe(*this, [this](int amount) {
        if (amount > 0)
            _cachedMoneyCount = amount;
    });
}

void SafeTooltip::SetActivatedView(bool active)
{
    // A pop-in still running would go on scaling the body after it is hidden.
    Tweens::KillAll(*_body);
    Object().SetActive(active);
    if (!active) {
        _shown.Reset();
        _countdown->ResetState();
        _bars->SetBlinking(false);
        // The next pop-in grows from this 0 to `_size`.
        _body->SetLocalScale(Vector3(0));
        return;
    }
    _shown = Make<BaseDisposable>();
    _shown->AddDisposable(Make<FollowLogic>(FollowPositionData{_position}, *_root));
    _countdown->BuildView(_safe->SecondsToNextPayment);
    UpdateView();
    Tweens::Scale(*_body, _size, ShowSeconds);
}

void SafeTooltip::UpdateView()
{
    // A countdown of collected money would overwrite the fresh numbers set below.
    _collecting.Kill();
    ShowFull(_safe->Progress.Value() >= 1);
    _valueText->SetText(IntExtends::ToFormatNumber(static_cast<float>(_safe->Amount.Value())) + "/" +
                        IntExtends::ToFormatNumber(static_cast<float>(_safe->Capacity.Value())));
    _maskImage->SetFillAmount(_safe->Progress.Value());
}

void SafeTooltip::ShowFull(bool isFull)
{
    _warningIcon->SetActive(isFull);
    _countdown->Object().SetActive(!isFull);
    _header->SetValue(isFull ? "safe_notific_full" : "safe_notific_nextfund");
    _valueText->SetColor(isFull ? _fullTextColor : _defaultTextColor);
    _bars->SetBlinking(isFull);
}

void SafeTooltip::PlayCollectAnim()
{
    // The warning goes at once, while the number and the bar take their second to reach 0.
    ShowFull(false);
    _collecting.Kill();
    _collecting = Sequence(*this)
                      .Append(TweenExtensions::DOFormattedCounter(*_valueText, static_cast<float>(_cachedMoneyCount), 0,
                                                                  CollectSeconds))
                      .Join(Tweens::FillAmount(*_maskImage, 0, CollectSeconds));
}

SafeTooltipEntity::SafeTooltipEntity(const SafeReadings& safe, Vector3 position)
{
    _view = Instantiate<SafeTooltip>(*this, ResourceMap::Shared_UI::SafeTooltip, _uiRoots->IngameTooltipObjectsRoot());
    _view->BuildView(safe, position);
    _view->SetActivatedView(false);
}

void SafeTooltipEntity::SetActivatedView(bool active)
{
    _isActive = active;
    _view->SetActivatedView(active);
}

void SafeTooltipEntity::ReopenIfActive()
{
    if (!_isActive)
        return;
    // Closing first sets the body back to scale 0; without that the pop-in would have nothing to
    // grow from.
    _view->SetActivatedView(false);
    _view->SetActivatedView(true);
}

} // namespace Game

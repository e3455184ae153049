/*
 * Plays one flight as a single sequence on a shared timeline. Start opens the sequence, then makes
 * the icons one by one; for each, CreateIcon places it and Animate adds its moves to `_sequence`
 * and returns the second at which it lands. The earliest and latest of these times then place the
 * receiver's count. A flight with an override receiver neither sets the start value nor counts,
 * though its landings still bounce.
 */
#include "Game/Economy/Hud/FlyAwayFlightEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/Random.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/ResourceMap/Shared_UI/FlightItem.h"

namespace Game {

using UIVectorsHelper::ConvertPosToParentUITransform;

Tween FlyAwayFlightEntity::Start(SceneObject& parent, const AssetLink<Sprite>& iconLink)
{
    if (!_data.OverrideReceiverId && _itemReceiver.OnSetInitialValue)
        _itemReceiver.OnSetInitialValue(_data.ValueBefore);

    // Must exist before the first Animate, which inserts into it.
    _sequence = Sequence(*this);
    _sequence.EndWith(*_itemReceiver.ItemFlightRoot);

    const glm::ivec2 counts(_itemReceiver.ItemFlightSettings.Count);
    const int count = _data.FixedItemsCount ? *_data.FixedItemsCount : Random::RangeInclusive(counts.x, counts.y);
    // At least one icon flies, even for a count of 0, since the minmax below needs a landing to
    // look at.
    std::vector<float> landings(std::max(count, 1));
    for (float& landing : landings)
        landing = Animate(CreateIcon(parent, iconLink));

    if (!_data.OverrideReceiverId && _itemReceiver.OnCreateValueChangeTween) {
        // With landings at 0.8, 0.9 and 1.0 seconds the count starts at 0.8 and lasts 0.2. A
        // single icon gives a duration of 0.
        const auto [first, last] = std::ranges::minmax(landings);
        // Added in 64 bits and capped, so that 2147483000 + 1000 ends at 2147483647 instead of
        // overflowing.
        const int64_t total = std::min<int64_t>(int64_t{_data.ValueBefore} + _data.AdditionalValue, INT_MAX);
        _sequence.Insert(
            first, _itemReceiver.OnCreateValueChangeTween(_data.ValueBefore, static_cast<int>(total), last - first));
    }
    return _sequence;
}

SceneObject& FlyAwayFlightEntity::CreateIcon(SceneObject& parent, const AssetLink<Sprite>& iconLink)
{
    SceneObject& icon = *Instantiate(
        *this, _data.TemplateLink.IsValid() ? _data.TemplateLink : ResourceMap::Shared_UI::FlightItem, parent);
    icon.EndWith(*_itemReceiver.ItemFlightRoot);
    if (auto* view = icon.GetComponentInChildrenOrNull<FlightItemView>())
        view->Initialize(iconLink);

    // The position must be set before Animate, which scatters the icon around the place where it
    // stands.
    const Vector3 start = _data.StartPointTransform ? _data.StartPointTransform->Position() : _data.StartPointPosition;
    icon.SetLocalPosition(ConvertPosToParentUITransform(start, parent, _data.IsUiFlight));
    LiftOverStartAndTarget(icon);
    return icon;
}

// Gives the icon a canvas of its own if the start or the target lies on a higher sorting layer
// than the canvas it hangs under; it would otherwise fly behind them. The icon must already have
// its parent, as the search for its present canvas goes up from there.
void FlyAwayFlightEntity::LiftOverStartAndTarget(SceneObject& icon) const
{
    const Canvas* const own = icon.GetComponentInParentOrNull<Canvas>();
    const Canvas* highest = own;
    for (const SceneObject* end : {_itemReceiver.ItemFlightRoot.Get(), _data.StartPointTransform.Get()}) {
        const Canvas* canvas = end ? end->GetComponentInParentOrNull<Canvas>() : nullptr;
        // Strictly higher: on an equal layer the icon keeps its canvas. A start given as a mere
        // point has no object, and so takes no part.
        if (canvas && canvas->SortingLayerValue() > highest->SortingLayerValue())
            highest = canvas;
    }
    if (highest == own)
        return;

    Canvas& lifted = icon.AddComponent<Canvas>();
    lifted.SetOverridesSorting(true);
    lifted.SetSortingLayer(highest->SortingLayerName());
    lifted.SetSortingOrder(highest->SortingOrder() + 1);
}

float FlyAwayFlightEntity::Animate(SceneObject& icon)
{
    const FlyAwayFlightSettings& settings = _itemReceiver.ItemFlightSettings;
    // With a Scale of 1 and a modifier of 0.2 the icons grow to between 0.8 and 1.2.
    const float scale =
        _data.Scale * (1 + Random::Range(-settings.InitialScalerModifier, settings.InitialScalerModifier));
    const Vector3 scattered = icon.LocalPosition() + Vector3(Random::InsideUnitCircle() * settings.FlyOutRadius, 0);
    const float scatterSeconds = Random::Range(settings.FlyAwayDuration.x, settings.FlyAwayDuration.y);
    const float flightSeconds = Random::Range(settings.FlyToTargetDuration.x, settings.FlyToTargetDuration.y);

    // The target is looked up at every step, for it may still be sliding into view.
    const auto approach = [this, &icon, scattered](float share) {
        const Vector3 target =
            ConvertPosToParentUITransform(_itemReceiver.ItemFlightRoot->Position(), *icon.Parent(), true);
        icon.SetLocalPosition(glm::mix(scattered, target, share));
    };
    // Holds a Ref, as the icon may be gone by then; the bounce comes all the same.
    const auto land = [this, flying = Ref(icon)] {
        if (flying)
            flying->Destroy();
        if (_itemReceiver.OnApplyBounce)
            _itemReceiver.OnApplyBounce();
    };

    // For a scatter of 0.45 seconds and a flight of 0.5, the icon grows from nothing until 0.15,
    // reaches its scattered place at 0.45, then moves and changes scale together until it lands at
    // 0.95. The end scale is a value of its own, not a share of the scale it grew to.
    icon.SetLocalScale(Vector3(0));
    _sequence.Insert(0, Tweens::Scale(icon, scale, scatterSeconds / 3).SetEase(Ease::Linear))
        .Insert(0, Tweens::LocalMove(icon, scattered, scatterSeconds).SetEase(settings.FlyOutCurve))
        .Insert(scatterSeconds,
                Tweens::Between(icon, 0.f, 1.f, flightSeconds, approach).SetEase(settings.FlyToTargetCurve))
        .Insert(scatterSeconds,
                Tweens::Scale(icon, settings.EndScaleModifier, flightSeconds).SetEase(settings.FlyToTargetCurve))
        .InsertCallback(scatterSeconds + flightSeconds, land);
    return scatterSeconds + flightSeconds;
}

} // namespace Game

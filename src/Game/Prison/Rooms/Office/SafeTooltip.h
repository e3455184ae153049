#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Game {

class BlinkingBars;
class LocalizedText;
class UIRoots;
class UITimerView;

/// What the safe shows of itself. It outlives its tooltip.
struct SafeReadings {
    const ReactiveProperty<float>& Progress;
    const ReactiveProperty<int>& Amount;
    const ReactiveProperty<int>& Capacity;
    const ReactiveProperty<float>& SecondsToNextPayment;
};

/// Over the safe: how full it is, and when the next rent comes.
class SafeTooltip final : public Component {
public:
    void BuildView(const SafeReadings& safe, Vector3 position);
    /// It is drawn anew, and pops in or is gone at once.
    void SetActivatedView(bool active);
    /// The number and the bar run down.
    void PlayCollectAnim();

private:
    void UpdateView();
    void ShowFull(bool isFull);

    /// The one follows the safe, the other pops in.
    Ref<SceneObject> _root;
    Ref<SceneObject> _body;
    Vector3 _size{1};
    Ref<SceneObject> _warningIcon;
    Ref<Image> _maskImage;
    Ref<Text> _valueText;
    Ref<LocalizedText> _header;
    Ref<UITimerView> _countdown;
    Ref<BlinkingBars> _bars;
    Color _defaultTextColor;
    Color _fullTextColor;
    BOOST_DESCRIBE_CLASS(SafeTooltip, (Component), (), (),
                         (_root, _body, _size, _warningIcon, _maskImage, _valueText, _header, _countdown, _bars,
                          _defaultTextColor, _fullTextColor))

    std::optional<SafeReadings> _safe;
    Vector3 _position;
    /// The last amount above 0.
    int _cachedMoneyCount = 0;
    Tween _collecting;
    /// Lasts while it is shown: a hidden tooltip costs nothing.
    Owned<BaseDisposable> _shown{*this};
};

class SafeTooltipEntity final : public BaseDisposable {
public:
    SafeTooltipEntity(const SafeReadings& safe, Vector3 position);

    /// Whether the player is at the safe.
    void SetActivatedView(bool active);
    /// Then it pops in again, with the present numbers.
    void ReopenIfActive();
    void PlayCollectAnim() { _view->PlayCollectAnim(); }

private:
    Inject<UIRoots> _uiRoots;
    Ref<SafeTooltip> _view;
    bool _isActive = false;
};

} // namespace Game

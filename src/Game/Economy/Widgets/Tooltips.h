#pragma once

#include "Engine/Canvas/Button.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/BaseTooltip.h"

// Two ready-made bubbles. Their owners show them with `OnShow`.

namespace Game {

/// Its template is `Base/TooltipWithTimer`.
class TooltipWithTimer final : public BaseTooltip {
public:
    void BuildView(const GameTimer& timer, FollowLogicData data)
    {
        AddFollowLogic(std::move(data));
        _timer->BuildView(timer);
    }

private:
    Ref<UITimerView> _timer;

    BOOST_DESCRIBE_CLASS(TooltipWithTimer, (BaseTooltip), (), (), (_timer))
};

/// Its template is `Base/TooltipWithButton`.
class TooltipWithButtonAndMarker final : public BaseTooltip {
public:
    void BuildView(std::function<void()> onClick, FollowPositionData data)
    {
        AddFollowLogic(data);
        _button->OnClick().Subscribe(Disposables(), std::move(onClick));
        SetMarkerActive(false);
        OnHide();
    }

    void SetMarkerActive(bool active)
    {
        if (_marker)
            _marker->SetActive(active);
    }

    /// Where the tutorial points.
    SceneObject& PivotButton() const { return _button->Object(); }

private:
    Ref<Button> _button;
    Ref<SceneObject> _marker;

    BOOST_DESCRIBE_CLASS(TooltipWithButtonAndMarker, (BaseTooltip), (), (), (_button, _marker))
};

} // namespace Game

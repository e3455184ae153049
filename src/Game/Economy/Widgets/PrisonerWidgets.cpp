#include "Game/Economy/Widgets/PrisonerWidgets.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Scene/SceneObject.h"

#include <fmt/core.h>

namespace Game {

void PrisonerSatisfactionProgressBar::BuildView(const ReactiveProperty<SatisfactionLevel>& currentSatisfactionLevel,
                                                const ReactiveProperty<float>& satisfaction)
{
    Dispose();
    if (!_satisfactionBarWidth)
        _satisfactionBarWidth = _satisfactionProgressBar->Size().x;

    satisfaction.Subscribe(Disposables(), [this](float percent) { UpdateBar(percent); });
    currentSatisfactionLevel.Subscribe(Disposables(), [this](SatisfactionLevel level) {
        _satisfactionFaceIcon->SetSprite(_content->GetLevelInfo(level).EmojiIcon.Path());
    });
}

void PrisonerSatisfactionProgressBar::UpdateBar(float satisfaction)
{
    const float share = Clamp01(satisfaction / 100);
    _satisfactionPercentText->SetText(fmt::format("{}%", RoundToInt(satisfaction)));
    _satisfactionProgressBar->SetOffsetMax({-*_satisfactionBarWidth * (1 - share), 0});
    _satisfactionProgressImageMain->SetColor(_content->SatisfactionGradient.Evaluate(share));
    if (_satisfactionProgressImageTop)
        _satisfactionProgressImageTop->SetColor(_content->SatisfactionGradientLight.Evaluate(share));
    if (_satisfactionProgressImageBottom)
        _satisfactionProgressImageBottom->SetColor(_content->SatisfactionGradientDark.Evaluate(share));
}

void PrisonerDangerCounterArray::SetLevel(int level)
{
    std::vector<Image*> images = Object().GetComponentsInChildren<Image>(Search::IncludeInactive);
    if (_reverseFill)
        std::ranges::reverse(images);
    for (Image* image : images)
        image->SetSprite((level-- > 0 ? _skullActive : _skullInactive).Path());
}

void StatusIconView::ChangeStatus(const PrisonersEngineContent::SatisfactionLevelInfo* info)
{
    if (!info)
        return;
    _borderImage->SetColor(info->StatusBarColorBorder);
    _fillImage->SetColor(info->StatusBarColorInner);
}

void StatusIconView::UpdateProgress(float progress)
{
    if (_progressImage)
        _progressImage->SetFillAmount(progress);
}

} // namespace Game

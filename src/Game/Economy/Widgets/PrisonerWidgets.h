#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Services/Screens/DisposableComponent.h"

// What shows the state of a prisoner, over his head and on his card.

namespace Game {

/// A bar whose length and colour follow the satisfaction, with its number and a face.
class PrisonerSatisfactionProgressBar final : public DisposableComponent {
public:
    /// Follows these in place of those before. The satisfaction is in per cent.
    void BuildView(const ReactiveProperty<SatisfactionLevel>& currentSatisfactionLevel,
                   const ReactiveProperty<float>& satisfaction);

private:
    void UpdateBar(float satisfaction);

    Ref<Text> _satisfactionPercentText;
    /// Stretched between its parent's sides.
    Ref<RectTransform> _satisfactionProgressBar;
    Ref<Image> _satisfactionProgressImageMain;
    /// A light and a dark edge, if the template has them.
    Ref<Image> _satisfactionProgressImageTop;
    Ref<Image> _satisfactionProgressImageBottom;
    Ref<Image> _satisfactionFaceIcon;

    /// Of the full bar, once it is known.
    std::optional<float> _satisfactionBarWidth;
    Inject<const PrisonersEngineContent> _content;

    BOOST_DESCRIBE_CLASS(PrisonerSatisfactionProgressBar, (DisposableComponent), (), (),
                         (_satisfactionPercentText, _satisfactionProgressBar, _satisfactionProgressImageMain,
                          _satisfactionProgressImageTop, _satisfactionProgressImageBottom, _satisfactionFaceIcon))
};

/// A row of marks: all the images at and below its object.
class PrisonerDangerCounterArray final : public Component {
public:
    /// Lights so many of them.
    void SetLevel(int level);

private:
    AssetLink<Sprite> _skullActive;
    AssetLink<Sprite> _skullInactive;
    /// Counts from the last.
    bool _reverseFill = false;

    BOOST_DESCRIBE_CLASS(PrisonerDangerCounterArray, (Component), (), (), (_skullActive, _skullInactive, _reverseFill))
};

/// An icon on a ground in the colours of a mood, perhaps with a ring that fills.
class StatusIconView final : public Component {
public:
    void ChangeIcon(const AssetLink<Sprite>& icon) { _icon->SetSprite(icon.Path()); }
    /// Null changes nothing.
    void ChangeStatus(const PrisonersEngineContent::SatisfactionLevelInfo* info);
    void UpdateProgress(float progress);

private:
    Ref<Image> _icon;
    Ref<Image> _borderImage;
    Ref<Image> _fillImage;
    Ref<Image> _progressImage;

    BOOST_DESCRIBE_CLASS(StatusIconView, (Component), (), (), (_icon, _borderImage, _fillImage, _progressImage))
};

} // namespace Game

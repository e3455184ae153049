#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>

// The bubbles over a prisoner's head.

namespace Engine {
class Image;
}

namespace Game {

class FeaturesService;
class PrisonerContext;
class ShelvesService;
class UIRoots;
enum class PrisonerIndicatorType;
struct NeedsRoomsContent;
struct PrisonersEngineContent;

/// Shows the indicator that a prisoner's context asks for, and makes it anew at each change.
class PrisonerIndicationEntity final : public BaseDisposable {
public:
    explicit PrisonerIndicationEntity(PrisonerContext& context);

private:
    void OnIndicatorTypeChanged(PrisonerIndicatorType type);

    PrisonerContext& _context;
    Inject<UIRoots> _uiRoots;
    Owned<BaseDisposable> _indicator{*this};
};

/// Hangs over a prisoner while he is in view, with a ring that fills as he uses a needs place. It can bounce.
class PrisonerIndicatorView : public Component {
public:
    virtual void SetCtx(const PrisonerContext& context) = 0;

protected:
    void Follow(const PrisonerContext& context);
    void SetBouncing(bool bounces);

    /// The part that moves over the screen.
    Ref<SceneObject> _root;

private:
    Ref<Image> _progressImage;
    /// In metres above its anchor, which lies at his feet while he stands.
    float _heightOffset = 0;
    BOOST_DESCRIBE_CLASS(PrisonerIndicatorView, (Component), (), (_root), (_progressImage, _heightOffset))

    Tween _bounce;
};

class PrisonerIndicatorActivityView final : public PrisonerIndicatorView {
public:
    void SetCtx(const PrisonerContext& context) override;

private:
    BOOST_DESCRIBE_CLASS(PrisonerIndicatorActivityView, (PrisonerIndicatorView), (), (), ())
};

/// What he needs, or else a clock, in the ring of his rest. It turns red when he has waited too long, and warns of an
/// empty shelf.
class PrisonerIndicatorDefaultView final : public PrisonerIndicatorView {
public:
    void SetCtx(const PrisonerContext& context) override;

private:
    void OnRequirementChanged();
    void UpdateSatisfactionColors();
    void UpdateWarning();
    void PopUp();

    Ref<Image> _restingProgressImage;
    Ref<Image> _iconImage;
    Ref<Image> _fillImage;
    Ref<Image> _borderImage;
    Ref<SceneObject> _warningIcon;
    BOOST_DESCRIBE_CLASS(PrisonerIndicatorDefaultView, (PrisonerIndicatorView), (), (),
                         (_restingProgressImage, _iconImage, _fillImage, _borderImage, _warningIcon))

    Inject<PrisonersEngineContent> _engineContent;
    Inject<NeedsRoomsContent> _needsRoomsContent;
    Inject<ShelvesService> _shelves;
    Inject<FeaturesService> _features;
    Ref<const PrisonerContext> _context;
};

} // namespace Game

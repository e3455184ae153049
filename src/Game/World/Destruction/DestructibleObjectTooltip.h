#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Records/Curve.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Engine {
class CanvasGroup;
class Image;
class Text;
} // namespace Engine

namespace Game {

class FollowLogic;
class LocalizedText;
class PlayerService;
struct DestructibleContent;
struct DestructibleObjectData;

/// The health bar of a piece that is damaged. It fades as the player walks away.
class DestructibleObjectHealthTooltip final : public Component {
public:
    void BuildView(Vector3 position);
    void OnProgressUpdated(float progress);

private:
    void Update() override;

    Ref<Image> _mainBarMaskImage;
    /// It trails behind, and so shows what the last blow took.
    Ref<Image> _additionalBarMaskImage;
    Ref<CanvasGroup> _canvasGroup;
    float _showAnimationDuration = 0.2f;
    float _whiteBarAnimationDuration = 0.8f;
    BOOST_DESCRIBE_CLASS(DestructibleObjectHealthTooltip, (Component), (), (),
                         (_mainBarMaskImage, _additionalBarMaskImage, _canvasGroup, _showAnimationDuration,
                          _whiteBarAnimationDuration))

    Inject<DestructibleContent> _content;
    Inject<PlayerService> _player;
    Vector3 _position;
    Tween _whiteBar;
};

/// Tells for a moment which hammer the piece takes.
class DestructibleObjectConditionTooltip final : public Component {
public:
    void BuildView(const DestructibleObjectData& data);
    void ShowConditionTooltip();

private:
    Ref<CanvasGroup> _canvasGroup;
    Ref<LocalizedText> _text;
    BOOST_DESCRIBE_CLASS(DestructibleObjectConditionTooltip, (Component), (), (), (_canvasGroup, _text))

    Sequence _showSequence;
};

/// The damage of each blow flies up as a number.
class DestructibleObjectNumbersTooltip final : public Component {
public:
    /// Shows nothing while all its texts are in the air.
    void ShowNumbers(float damage, bool isCritical);

private:
    std::vector<Ref<Text>> _numbersTexts;
    Curve _flyByY;
    float _flyDuration = 1;
    float _hideDuration = 0.3f;
    float _shiftByX = 100;
    float _criticalAdditionalSize = 0.2f;
    float _scaleDuration = 1.3f;
    Curve _scaleCurveX;
    Curve _scaleCurveY;
    Curve _scaleCurveZ;
    BOOST_DESCRIBE_CLASS(DestructibleObjectNumbersTooltip, (Component), (), (),
                         (_numbersTexts, _flyByY, _flyDuration, _hideDuration, _shiftByX, _criticalAdditionalSize,
                          _scaleDuration, _scaleCurveX, _scaleCurveY, _scaleCurveZ))
};

/// Holds the three above over a piece of rubble. Each is inactive while it has nothing to show.
class DestructibleObjectTooltip final : public Component {
public:
    void BuildView(const DestructibleObjectData& data, Vector3 position);

    void UpdateProgress(float progress) { _healthTooltip->OnProgressUpdated(progress); }
    /// In place of a neighbour's, which it would overlap.
    void ShowCondition();
    DestructibleObjectNumbersTooltip& NumbersTooltip() const { return *_numbersTooltip; }

private:
    void LateUpdate() override;

    Ref<SceneObject> _root;
    Ref<DestructibleObjectHealthTooltip> _healthTooltip;
    Ref<DestructibleObjectConditionTooltip> _conditionTooltip;
    Ref<DestructibleObjectNumbersTooltip> _numbersTooltip;
    BOOST_DESCRIBE_CLASS(DestructibleObjectTooltip, (Component), (), (),
                         (_root, _healthTooltip, _conditionTooltip, _numbersTooltip))

    Vector3 _position;
    Owned<FollowLogic> _follow{*this};
};

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Records/Curve.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Engine {
class HorizontalLayout;
class Image;
class Text;
} // namespace Engine

namespace Game {

class DynamicElement;
class IAudioService;
class LocalizedText;
class RemoteDataService;
struct DestructibleContent;
struct ToolsContent;

/// The old hammer turns into the new one, with its power and what it can break now. It closes by itself.
class ToolUpgradePopup final : public UiPopup {
public:
    /// The new level.
    void BuildView(int level);

private:
    void CreateUnlockedObjectCells();
    void FadeInFirstTool();
    void HideWhatComesLater();
    void OnShowAnimationCompleted() override;

    // Called by the template's show animation.
    void SetNewToolIcon();
    void PlayHammerUpgradeSound();
    void PlayDamageShowAnimation();
    void PlayItemsGridAnimation();
    void UpdateLevelNumber();

    Ref<Image> _toolIcon;
    Ref<LocalizedText> _titleText;
    Ref<LocalizedText> _levelText;
    Ref<HorizontalLayout> _damageGroup;
    Ref<Text> _damageBeforeText;
    Ref<RectTransform> _newDamageGroup;
    Ref<Text> _damageAfterText;
    /// It slides down into the mask of its parent.
    Ref<RectTransform> _lowerPart;
    Ref<SceneObject> _destructibleObjectsRoot;
    // Times are in seconds.
    float _popupCloseDelay = 2.5f;
    float _damageGroupAnimationTime = 0;
    Curve _damageGroupAnimationCurve;
    Curve _gridShowAnimationCurve;
    float _gridShowDuration = 0.05f;
    float _delayBetweenGridItems = 0.05f;
    float _gridItemsAnimationStartDelay = 0.2f;
    float _firstToolFadeInDuration = 1;
    float _firstToolFadeInDelay = 0.3f;
    BOOST_DESCRIBE_CLASS(ToolUpgradePopup, (UiPopup), (), (),
                         (_toolIcon, _titleText, _levelText, _damageGroup, _damageBeforeText, _newDamageGroup,
                          _damageAfterText, _lowerPart, _destructibleObjectsRoot, _popupCloseDelay,
                          _damageGroupAnimationTime, _damageGroupAnimationCurve, _gridShowAnimationCurve,
                          _gridShowDuration, _delayBetweenGridItems, _gridItemsAnimationStartDelay,
                          _firstToolFadeInDuration, _firstToolFadeInDelay, SetNewToolIcon, PlayHammerUpgradeSound,
                          PlayDamageShowAnimation, PlayItemsGridAnimation, UpdateLevelNumber))

    Inject<ToolsContent> _tools;
    Inject<DestructibleContent> _destructibleContent;
    Inject<RemoteDataService> _remoteData;
    Inject<IAudioService> _audio;
    std::vector<Ref<DynamicElement>> _unlockObjectsCells;
    int _level = 0;
    float _damageGroupDefaultSpacing = 0;
};

} // namespace Game

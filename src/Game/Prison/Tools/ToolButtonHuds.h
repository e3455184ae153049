#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <functional>

// The tools on the HUD, and the buttons that offer their boosters.

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Game {

class BaseBoosterService;
class FlamethrowerBoosterService;
class HammerBoosterService;
class HammerService;
class LocalizedText;
class UITimerView;
struct ToolsContent;

/// Shows a tool as it is: plain, boosted with a countdown, or boosted for ever. It takes no taps.
class ToolButtonHudBase : public Component {
public:
    void BuildView();

private:
    virtual const BaseBoosterService& BoosterService() const = 0;
    virtual void OnBuildView() {}
    void ShowLook();

    Ref<SceneObject> _defaultRoot;
    Ref<SceneObject> _boosterRoot;
    Ref<SceneObject> _permanentBoosterRoot;
    Ref<UITimerView> _timer;
    BOOST_DESCRIBE_CLASS(ToolButtonHudBase, (Component), (), (),
                         (_defaultRoot, _boosterRoot, _permanentBoosterRoot, _timer))
};

class HammerButtonHud final : public ToolButtonHudBase {
    const BaseBoosterService& BoosterService() const override;
    void OnBuildView() override;
    void ShowLevel();

    std::vector<Ref<LocalizedText>> _levelTexts;
    Ref<LocalizedText> _multiplierText;
    Ref<Image> _toolIcon;
    BOOST_DESCRIBE_CLASS(HammerButtonHud, (ToolButtonHudBase), (), (), (_levelTexts, _multiplierText, _toolIcon))

    Inject<ToolsContent> _content;
    Inject<HammerService> _hammer;
    Inject<HammerBoosterService> _booster;
};

class FlamethrowerButtonHud final : public ToolButtonHudBase {
    const BaseBoosterService& BoosterService() const override;
    BOOST_DESCRIBE_CLASS(FlamethrowerButtonHud, (ToolButtonHudBase), (), (), ())

    Inject<FlamethrowerBoosterService> _booster;
};

/// Offers a booster.
class BaseButtonHudBoosterGet : public Component {
public:
    virtual void BuildView(std::function<void()> onClick);

private:
    Ref<Button> _button;
    BOOST_DESCRIBE_CLASS(BaseButtonHudBoosterGet, (Component), (), (), (_button))
};

class FlamethrowerButtonHudBoosterGet final : public BaseButtonHudBoosterGet {
    BOOST_DESCRIBE_CLASS(FlamethrowerButtonHudBoosterGet, (BaseButtonHudBoosterGet), (), (), ())
};

class HammerButtonHudBoosterGet final : public BaseButtonHudBoosterGet {
public:
    void BuildView(std::function<void()> onClick) override;
    void SetButtonFreeState(bool isFree);

    /// Where a finger points.
    SceneObject& TutorialRoot() const { return *_tutorialRoot; }

private:
    Ref<SceneObject> _freeRoot;
    Ref<SceneObject> _getRoot;
    Ref<LocalizedText> _multiplierText;
    Ref<SceneObject> _tutorialRoot;
    BOOST_DESCRIBE_CLASS(HammerButtonHudBoosterGet, (BaseButtonHudBoosterGet), (), (),
                         (_freeRoot, _getRoot, _multiplierText, _tutorialRoot))

    Inject<ToolsContent> _content;
};

} // namespace Game

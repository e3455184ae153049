#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

class BaseBoosterService;
class BaseButtonHudBoosterGet;
class FlamethrowerBoosterService;
class HammerBoosterService;
class HammerButtonHudBoosterGet;
class InGameButtonsHudUIService;
enum class HudRootType;

/// The button that opens a booster's popup. It comes when the booster is unlocked, hides while that runs, and goes when
/// it is bought for ever.
class BaseBoosterHudPresenter : public BaseDisposable, public ILevelStarter {
public:
    void StartLevel() final;

protected:
    BaseBoosterHudPresenter(BaseBoosterService& service, AssetLink<Template> look, HudRootType rootType);

    Ref<BaseButtonHudBoosterGet> _view;

private:
    /// Just before the button is shown.
    virtual void HandleBoosterOffered() {}
    void CreateView();
    void UpdateState();

    Inject<InGameButtonsHudUIService> _hud;
    BaseBoosterService& _service;
    AssetLink<Template> _look;
    HudRootType _rootType;
};

class HammerBoosterHudPresenter final : public BaseBoosterHudPresenter {
public:
    explicit HammerBoosterHudPresenter(HammerBoosterService& service);

    /// Null while there is none.
    HammerButtonHudBoosterGet* HudHammerButton() const;

private:
    void HandleBoosterOffered() override;

    HammerBoosterService& _booster;
};

class FlamethrowerBoosterHudPresenter final : public BaseBoosterHudPresenter {
public:
    explicit FlamethrowerBoosterHudPresenter(FlamethrowerBoosterService& service);
};

} // namespace Game

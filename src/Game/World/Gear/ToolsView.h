#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>
#include <memory>
#include <optional>

namespace Game {

class BaseBoosterService;
class DisposableFX;
class FXService;
class FlamethrowerBoosterService;
class GlobalSaveService;
class HammerBoosterService;
class HammerService;
struct ToolsContent;

enum class ToolType { Hammer, Flamethrower };

/// Several views may share one, as the looks of one worker do.
struct ToolViewState {
    ToolType ActiveTool = ToolType::Hammer;
    bool IsFlamethrowerFiring = false;
};

/// Shows the tool that a character holds. It follows the hammer's level and the two boosters by itself.
class ToolsView final : public Component {
public:
    /// Only the player's hammers leave trails, and only he lights up when he gets a booster.
    void BuildView(bool isPlayer);
    void BuildView(std::shared_ptr<ToolViewState> referenceState, bool isPlayer);

    /// Call `RefreshTools` after changing it.
    const std::shared_ptr<ToolViewState>& State() const { return _state; }

    void SetActiveTool(ToolType tool);
    void SetFlamethrowerFireVisible(bool isVisible);
    void SetHammerTrailEmitting(bool isEmitting);

    void RefreshTools();
    void RefreshHammerTrail();

private:
    struct Hammer {
        explicit Hammer(BaseDisposable& owner) : trail(owner) {}

        Ref<SceneObject> model;
        Owned<DisposableFX> trail;
    };

    void TryRecreateHammer();
    void Create(Hammer& hammer, const AssetLink<Template>& model, const AssetLink<Template>& trail);
    void CelebrateWith(const BaseBoosterService& booster, const AssetLink<Template>& effect);
    void RefreshFlamethrowerFire();

    Ref<SceneObject> _toolsRoot;
    Ref<SceneObject> _flamethrowerVFXRoot;
    Ref<SceneObject> _flamethrower;
    Ref<SceneObject> _flamethrowerBooster;
    BOOST_DESCRIBE_CLASS(ToolsView, (Component), (), (),
                         (_toolsRoot, _flamethrowerVFXRoot, _flamethrower, _flamethrowerBooster))

    Inject<ToolsContent> _content;
    Inject<HammerBoosterService> _hammerBoosterService;
    Inject<FlamethrowerBoosterService> _flamethrowerBoosterService;
    Inject<HammerService> _hammerService;
    Inject<GlobalSaveService> _saves;
    Inject<FXService> _fx;
    std::shared_ptr<ToolViewState> _state = std::make_shared<ToolViewState>();
    Hammer _hammer{*this};
    Hammer _hammerBooster{*this};
    Ref<SceneObject> _flamethrowerVFX;
    Ref<SceneObject> _flamethrowerBoosterVFX;
    std::optional<int> _currentToolLevel;
    bool _hasTrails = false;
    bool _isHammerTrailEmitting = false;
};

} // namespace Game

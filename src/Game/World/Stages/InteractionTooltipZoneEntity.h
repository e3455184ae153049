#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Stages/TooltipTrigger.h"

#include <boost/describe/class.hpp>

namespace Game {

struct InteractionTooltipZoneConfig;

class InteractionTooltipZoneView final : public Component {
public:
    void BuildView(float radius, Vector3 center);
    PlayerTriggerable& Triggerable() const { return *_playerTriggerable; }

private:
    Ref<PlayerTriggerable> _playerTriggerable;
    BOOST_DESCRIBE_CLASS(InteractionTooltipZoneView, (Component), (), (), (_playerTriggerable))
};

/// The sphere in which the player sees an object's tooltip. It is gone while the trigger's rules about stages fail.
/// A record at the origin stands for no zone: then nothing is placed, and the callbacks never come.
class InteractionTooltipZoneEntity final : public BaseDisposable {
public:
    InteractionTooltipZoneEntity(const InteractionTooltipZoneConfig& config, std::function<void()> showTooltip,
                                 std::function<void()> hideTooltip);

    /// For the owner's rules.
    Game::TooltipTrigger& TooltipTrigger() const { return *_tooltipTrigger; }

    void SetActive(bool active);

private:
    Ref<InteractionTooltipZoneView> _view;
    Owned<Game::TooltipTrigger> _tooltipTrigger{*this, Make<Game::TooltipTrigger>()};
};

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Data/Map/NeedsRoomConfig.h"

namespace Engine {
class Animator;
}

namespace Game {

class PrisonersProperties;

class NeedsPlaceView final : public Component {
public:
    void SetInUse(bool isInUse);

private:
    /// Left out where nothing moves.
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(NeedsPlaceView, (Component), (), (), (_animator))
};

/// A shower, a seat, a bench. It takes the item that a prisoner brings, and runs while he uses it.
class NeedsPlaceEntity final : public BaseDisposable {
public:
    explicit NeedsPlaceEntity(const NeedsPlaceConfig& config);

    const std::string& Id() const { return _config.ID; }

private:
    Inject<const PrisonersProperties> _prisoners;
    const NeedsPlaceConfig& _config;
    Ref<NeedsPlaceView> _view;
};

} // namespace Game

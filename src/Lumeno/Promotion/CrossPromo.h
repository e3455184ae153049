#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/VideoPlayer.h"

namespace Lumeno {

/// The box in which the `CrossPromoService` shows its videos: put the template "Publisher/CrossPromo" on a canvas. It
/// stays hidden until `Show` has something to play.
class CrossPromo final : public Engine::Component {
public:
    /// The SDK calls it when its own initialisation is done.
    static void Init();

    /// The first box in the scene.
    static void Show();
    static void Hide();

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { _listening.Reset(); }

    Engine::Ref<Engine::VideoPlayer> _videoPlayer;
    Engine::Ref<Engine::Button> _promoButton;

    bool _isWanted = false;
    Engine::Owned<Engine::BaseDisposable> _listening{*this};

    BOOST_DESCRIBE_CLASS(CrossPromo, (Engine::Component), (), (), (_videoPlayer, _promoButton))
};

} // namespace Lumeno

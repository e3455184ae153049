#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Effects/VfxView.h"

namespace Game {

/// The camera on a desk.
class PhotoCameraView final : public Component {
public:
    void BuildView(const AnyTemplate& flash) { _flashEffect = Instantiate<VfxView>(*this, flash, *_flash); }

    void TakePhoto()
    {
        if (_animator)
            _animator->SetTrigger("TakePhoto");
        _flashEffect->PlayAllVfx();
    }

private:
    /// Where the effect goes.
    Ref<SceneObject> _flash;
    /// May be left out.
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(PhotoCameraView, (Component), (), (), (_flash, _animator))

    Ref<VfxView> _flashEffect;
};

} // namespace Game

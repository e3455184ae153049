#pragma once

#include "Toolkit/AssetResources/SpriteReference.h"

namespace AssetResources {

/// Releases one load of a sprite when it ends. The reference may be null.
class SpriteDisposer final : public Engine::BaseDisposable {
public:
    explicit SpriteDisposer(std::shared_ptr<SpriteReference> reference) : _reference(std::move(reference)) {}

private:
    void OnDispose() override
    {
        if (_reference)
            _reference->ReleaseSprite();
    }

    std::shared_ptr<SpriteReference> _reference;
};

} // namespace AssetResources

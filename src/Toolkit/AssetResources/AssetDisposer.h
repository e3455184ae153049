#pragma once

#include "Engine/Scene/Template.h"

namespace AssetResources {

/// Keeps a template loaded for one of its copies. When it ends it destroys the copy, if that still exists, and lets go.
class AssetDisposer final : public Engine::BaseDisposable {
public:
    AssetDisposer(std::shared_ptr<const Engine::Template> source, Engine::SceneObject& instance)
        : _source(std::move(source))
    {
        instance.EndWith(*this);
    }

private:
    void OnDispose() override { _source.reset(); }

    std::shared_ptr<const Engine::Template> _source;
};

} // namespace AssetResources

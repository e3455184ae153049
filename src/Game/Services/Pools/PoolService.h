#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <unordered_map>

namespace Engine {
class SceneObject;
}

namespace Game {

class ProgressReporter;
struct PoolContent;

/// Keeps objects that come and go often, like effects and dropped money, inactive between their uses. There is a pool
/// for each template of `PoolContent`. Objects are made when none is left, and all end with the mode.
class PoolService final : public BaseDisposable {
public:
    explicit PoolService(const PoolContent& content) : _content(content) {}

    /// Makes the pools, over several frames if they are many.
    Task<> LoadServiceAsync(std::shared_ptr<ProgressReporter> progress, CancellationToken token);

    bool HasPool(const AssetLink<Template>& link) const { return _pools.contains(link.AssetKey()); }

    /// An active object. Throws for a template without a pool.
    SceneObject& Get(const AssetLink<Template>& link);

    /// Destroys the object if its pool is full, or if there is none. Throws if it is in the pool already.
    void Release(const AssetLink<Template>& link, SceneObject& object);

private:
    struct Pool {
        std::shared_ptr<const Template> source;
        size_t maxSize;
        std::vector<Ref<SceneObject>> inactive;
    };

    SceneObject& TakeOrMake(Pool& pool);

    const PoolContent& _content;
    std::unordered_map<std::string, Pool> _pools;
};

/// Takes a pooled object from its parent and gives it back, when it ends; unless the object was destroyed meanwhile.
class PoolSceneObjectReleaseDisposer final : public BaseDisposable {
public:
    PoolSceneObjectReleaseDisposer(PoolService& pools, AssetLink<Template> link, SceneObject& object);

private:
    void OnDispose() override;

    Ref<PoolService> _pools;
    AssetLink<Template> _link;
    Ref<SceneObject> _object;
};

} // namespace Game

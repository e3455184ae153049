/*
 * Lends scene objects out by template and takes them back. LoadServiceAsync has to make the pools
 * first, since Get throws for a template without one. Get wakes an inactive object or makes a new
 * one and then calls the OnGet hooks; Release calls the OnRelease hooks, puts the object to sleep
 * and keeps or destroys it. The pools hold a Ref to each inactive object, which reads as null once
 * the object has ended elsewhere.
 */
#include "Game/Services/Pools/PoolService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Sections/PoolContent.h"
#include "Game/Services/Pools/IPoolable.h"

namespace Game {
namespace {

// An empty pool is made in no time, and a frame for each was most of what the player waited for.
constexpr size_t PoolsInAFrame = 64;

void TellPoolables(SceneObject& object, void (IPoolable::*hook)())
{
    // By index: a hook may add or destroy components.
    for (size_t index = 0; index < object.Components().size(); ++index)
        if (auto* poolable = dynamic_cast<IPoolable*>(object.Components()[index]))
            (poolable->*hook)();
}

} // namespace

Task<> PoolService::LoadServiceAsync(std::shared_ptr<ProgressReporter> progress, CancellationToken)
{
    for (const PoolableAsset& asset : _content.Assets) {
        // The first entry for a template decides the size of its pool, and later ones are skipped.
        const std::string& key = asset.TemplateLink.AssetKey();
        if (_pools.contains(key))
            continue;
        // A negative size becomes 0, with which every returned object is destroyed. Converted as
        // it is, -1 would become a huge limit.
        Pool pool{asset.TemplateLink.GetAsset(), static_cast<size_t>(std::max(asset.MaxSize, 0))};
        pool.inactive.reserve(std::max(asset.DefaultCapacity, 0));
        _pools.emplace(key, std::move(pool));
        progress->Report(static_cast<float>(_pools.size()) / static_cast<float>(_content.Assets.size()));
        // With 100 pools there is one pause, after the 64th.
        if (_pools.size() % PoolsInAFrame == 0)
            co_await NextFrame();
    }
}

SceneObject& PoolService::Get(const AssetLink<Template>& link)
{
    const auto pool = _pools.find(link.AssetKey());
    if (pool == _pools.end() || Disposed())
        throw std::out_of_range(fmt::format("There is no pool for '{}'. Is it listed in PoolContent?", link.Path()));
    SceneObject& object = TakeOrMake(pool->second);
    object.SetActive(true);
    TellPoolables(object, &IPoolable::OnGet);
    return object;
}

// The object that came back last goes out first. Null entries are dropped on the way. The number
// of objects in use has no limit, as the pool's size bounds only the inactive ones.
SceneObject& PoolService::TakeOrMake(Pool& pool)
{
    while (!pool.inactive.empty()) {
        SceneObject* object = pool.inactive.back().Get();
        pool.inactive.pop_back();
        if (object) // else it has ended with the parent under which it was left
            return *object;
    }
    return *Instantiate(*this, pool.source);
}

void PoolService::Release(const AssetLink<Template>& link, SceneObject& object)
{
    const auto found = _pools.find(link.AssetKey());
    Pool* pool = found == _pools.end() ? nullptr : &found->second;
    // Checked before anything is changed, so a second return throws without running the hooks
    // again.
    if (pool && std::ranges::count(pool->inactive, &object, &Ref<SceneObject>::Get) > 0)
        throw std::logic_error(fmt::format("An object of '{}' is given back to its pool twice", link.Path()));

    TellPoolables(object, &IPoolable::OnRelease);
    object.SetActive(false);
    // At a size of 2 the third returned object is destroyed. Entries whose object has ended count
    // too, until TakeOrMake drops them.
    if (pool && pool->inactive.size() < pool->maxSize)
        pool->inactive.emplace_back(object);
    else
        object.Destroy();
}

PoolSceneObjectReleaseDisposer::PoolSceneObjectReleaseDisposer(PoolService& pools, AssetLink<Template> link,
                                                               SceneObject& object)
    : _pools(pools), _link(std::move(link)), _object(object)
{
}

void PoolSceneObjectReleaseDisposer::OnDispose()
{
    if (!_object || !_pools)
        return;
    // Done before the return, so that the object doesn't lie in the pool under a parent that may
    // end and take it along.
    _object->SetParent(nullptr, Keep::WorldPose);
    _pools->Release(_link, *_object);
}

} // namespace Game

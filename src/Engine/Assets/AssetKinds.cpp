#include "Engine/Assets/AssetKinds.h"

#include "Engine/Assets/AssetLoader.h"
#include "Engine/Assets/SpriteSet.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/Worker.h"
#include "Engine/Render/Model.h"
#include "Engine/Scene/Template.h"

#include <fnmatch.h>

namespace Engine {
namespace {

// The first that fits counts.
constexpr AssetKind Kinds[] = {
    {"templates/*.json", LoaderOf<Template>, false},
    {"*.png", LoaderOf<Sprite>, false}, // only its size is read, which is not worth waiting a frame for
    {"*.atlas", LoaderOf<SpriteSet>, false},
    {"*.glb", LoaderOf<Model>, true},
    {"*.ogg", LoaderOf<AudioClip>, true},
    {"*.txt", LoaderOf<std::string>, true},
};

} // namespace

const AssetKind* FindAssetKindOrNull(const std::string& path)
{
    for (const AssetKind& kind : Kinds)
        if (fnmatch(kind.pattern, path.c_str(), 0) == 0)
            return &kind;
    return nullptr;
}

Task<std::vector<Asset>> LoadAssetsAsync(const AssetKind& kind, std::vector<std::string> paths)
{
    const auto loadAll = [&kind, &paths] {
        std::vector<Asset> assets;
        for (const std::string& path : paths)
            assets.push_back(kind.loader.load(path));
        return assets;
    };
    if (!kind.loadsOnAnyThread)
        co_return loadAll();

    // The paths lie in this coroutine, which nothing ends before the thread has.
    const Task<std::vector<Asset>> work = OnWorker(loadAll);
    co_return co_await work;
}

} // namespace Engine

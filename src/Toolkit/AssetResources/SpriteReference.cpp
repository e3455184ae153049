/*
 * Shares one sprite load among callers and counts them. The first LoadSprite starts the task and
 * later ones await the same one. The release that brings the count to zero drops it, so the next
 * LoadSprite starts afresh.
 */
#include "Toolkit/AssetResources/SpriteReference.h"

#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"

namespace AssetResources {

using namespace Engine;

namespace {

using SpriteLoad = Task<std::shared_ptr<const Sprite>>;

// The path is taken by value because the coroutine goes on after the call has returned, when a
// reference could dangle.
SpriteLoad LoadNextFrame(std::string path)
{
    co_await NextFrame();
    std::shared_ptr<const Sprite> sprite;
    Guarded("Loading a sprite", [&] { sprite = Sprite::Load(path); });
    co_return sprite;
}

/// One who stops waiting does not end the load for the others.
SpriteLoad WaitFor(SpriteLoad load, CancellationToken)
{
    co_return co_await load;
}

} // namespace

SpriteLoad SpriteReference::LoadSprite(CancellationToken token)
{
    if (!_operation)
        _operation = LoadNextFrame(_path);
    // Counted before the outcome is known, so a failed load counts like any other.
    ++_referencesCount;
    return WaitFor(*_operation, token);
}

void SpriteReference::ReleaseSprite()
{
    if (_referencesCount == 0) {
        Log::Warning("Can't release, because _referencesCount == 0, probably already released");
        Log::Warning("Trying to unload invalid operation handle");
    } else if (--_referencesCount == 0) {
        _operation.reset();
    }
}

} // namespace AssetResources

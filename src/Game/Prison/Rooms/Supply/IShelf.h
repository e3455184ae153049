#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

struct ShelfConfig;

/// What the tutorial asks of a map entity of the type `Shelf`. NOT BUILT YET: that entity.
class IShelf {
public:
    virtual ~IShelf() = default;

    virtual const ShelfConfig& Config() const = 0;
    virtual SceneObject& ViewTransform() const = 0;

    virtual bool IsEmpty() const = 0;
    virtual bool IsFull() const = 0;

    /// As many as fit.
    virtual void ReceiveItems(int count) = 0;
    /// Does nothing on an empty shelf.
    virtual void ProvideItem() = 0;

    /// Once for each item.
    virtual const Subject<>& OnItemReceived() const = 0;
    virtual const Subject<>& OnItemProvided() const = 0;

    /// The bubble that tells how much it holds.
    virtual void ShowCapacityBubble(bool isShown) = 0;
};

} // namespace Game

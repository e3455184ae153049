#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <memory>

namespace Game {

struct InteractShelfStep;

/// One of the ways in which he fills or empties a shelf.
class ShelfLesson {
public:
    static std::unique_ptr<ShelfLesson> For(const InteractShelfStep& step);
    virtual ~ShelfLesson() = default;

    /// Where it is done.
    virtual Vector3 Spot() const = 0;
    /// Where he has to go now, with so many units still to come.
    virtual Vector3 NextPlace(int /*left*/) const { return Spot(); }

    /// Another unit is done.
    virtual const Subject<>& OnUnitDone() const = 0;
    /// The shelf may have been filled or emptied before a restart, and his hands filled before the quest.
    virtual bool IsNothingLeftToDo() const = 0;
    virtual void Skip() = 0;
};

} // namespace Game

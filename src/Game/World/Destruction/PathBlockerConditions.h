#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

namespace Game {

struct PathBlockerConditionConfig;

/// What opens a path.
class IPathBlockerCondition : public BaseDisposable {
public:
    virtual bool IsFulfilled() const = 0;
    const Subject<>& OnConditionFulfilled() const { return _onConditionFulfilled; }

protected:
    /// To be called whenever the answer may have changed.
    void Check()
    {
        if (IsFulfilled())
            _onConditionFulfilled.Emit();
    }

private:
    Subject<> _onConditionFulfilled{*this};
};

namespace PathBlockerConditionFactory {

/// Empty for no record, and for one of an unknown kind.
Owned<IPathBlockerCondition> Create(const PathBlockerConditionConfig* config);

} // namespace PathBlockerConditionFactory

} // namespace Game

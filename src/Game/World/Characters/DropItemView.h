#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Game {

class ICurrencyCollector;

/// A bill or a piece of goods in the world. Collectors touch it by the box collider on its object.
class DropItemView final : public Component {
public:
    /// The id is empty for a bill that is only thrown for show.
    void BuildView(std::string dropItemId, bool availableForCollect);
    const std::string& DropItemId() const { return _dropItemId; }

    /// Of its box, at its present scale.
    Vector3 Size() const;

    /// Does nothing while it is being collected, so that nobody can take it a second time.
    void SetAvailableForCollect();

    bool IsBeingCollected() const { return _isBeingCollected; }
    void NotifyItemStartCollecting();
    void NotifyItemCollected(ICurrencyCollector& collector) { _onItemCollected.Emit(collector); }

    /// A collector has begun to pull it; it has arrived there.
    const Subject<>& OnItemStartCollecting() const { return _onItemStartCollecting; }
    const Subject<ICurrencyCollector&>& OnItemCollected() const { return _onItemCollected; }

private:
    void SetTouchable(bool touchable);

    std::string _dropItemId;
    bool _isBeingCollected = false;
    Subject<> _onItemStartCollecting{*this};
    Subject<ICurrencyCollector&> _onItemCollected{*this};
    BOOST_DESCRIBE_CLASS(DropItemView, (Component), (), (), ())
};

} // namespace Game

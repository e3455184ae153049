#pragma once

#include "Game/Services/Screens/DisposableComponent.h"

#include <functional>
#include <vector>

namespace Game {

struct DebugOfferEntry {
    /// A key, or a finished text.
    std::string Label;
    std::function<void()> ShowOffer;
};

class OffersDebugView final : public DisposableComponent {
public:
    void BuildView(const std::vector<DebugOfferEntry>& entries);

private:
    Ref<SceneObject> _contentRoot;

    BOOST_DESCRIBE_CLASS(OffersDebugView, (DisposableComponent), (), (), (_contentRoot))
};

} // namespace Game

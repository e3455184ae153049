#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>

namespace Game {

/// What a collector has in his backpack.
class ItemCollectorWorkerView final : public Component {
public:
    /// Shows the first so many.
    void SetItemCount(int count)
    {
        for (int index = 0; index < std::ssize(_items); ++index)
            _items[index]->SetActive(index < count);
    }

private:
    std::vector<Ref<SceneObject>> _items;
    BOOST_DESCRIBE_CLASS(ItemCollectorWorkerView, (Component), (), (), (_items))
};

} // namespace Game

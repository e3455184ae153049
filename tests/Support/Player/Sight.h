#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <typeinfo>
#include <vector>

/// Finds views in the scene for the test player. A search of the whole scene costs more than a frame of the game, so
/// one serves all his questions for a quarter of a second: what has just appeared, he has not noticed yet.
namespace Game::Sight {

const std::vector<Ref<Component>>& NoticedOfClass(const std::type_info& type);

/// The active ones, wherever they are.
template <class View>
std::vector<View*> All()
{
    static_assert(std::is_final_v<View>);
    std::vector<View*> views;
    for (const Ref<Component>& view : NoticedOfClass(typeid(View)))
        if (view && view->Object().IsActive())
            views.push_back(static_cast<View*>(view.Get()));
    return views;
}

template <class View>
View* FirstOrNull()
{
    const std::vector<View*> views = All<View>();
    return views.empty() ? nullptr : views.front();
}

} // namespace Game::Sight

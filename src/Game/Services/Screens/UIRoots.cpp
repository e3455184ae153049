#include "Game/Services/Screens/UIRoots.h"

#include "Engine/Canvas/SortingLayer.h"
#include "Engine/Scene/Template.h"

namespace Game {

Ref<UIRoots> UIRoots::Create(BaseDisposable& owner)
{
    SortingLayer::Define("System", 100);
    return Instantiate<UIRoots>(owner, "System/UI/UIRoots");
}

} // namespace Game

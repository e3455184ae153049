/*
 * Pairs the layer constants of the header with their names and passes them to the engine one by
 * one.
 */
#include "Game/Base/ProjectLayers.h"

namespace Game {

void ProjectLayers::Define()
{
    // A layer added to the header needs a row here too, or this function leaves the engine without
    // its name.
    const std::pair<Layer, const char*> layers[] = {
        {Items, "Items"},
        {LoadingScreen, "LoadingScreen"},
        {Walls, "Walls"},
        {Character, "Character"},
        {Indicator, "Indicator"},
        {NPCNavMesh, "NPCNavMesh"},
        {NavigationNavMesh, "NavigationNavMesh"},
        {PlayerTriggerable, "PlayerTriggerable"},
        {ResHudTrigger, "ResHudTrigger"},
        {PaintLayer, "PaintLayer"},
        {DestructibleObject, "DestructibleObject"},
        {FlammableDestructibleObject, "FlammableDestructibleObject"},
    };
    for (const auto& [layer, name] : layers)
        Layer::Define(layer.index, name);
}

} // namespace Game

/*
 * Keeps one table of layer names for the whole program; defining a name again replaces its value.
 */
#include "Engine/Canvas/SortingLayer.h"

#include "Engine/Canvas/Lookup.h"

namespace Engine::SortingLayer {

namespace {

ByName<int>& Values()
{
    // Built on first use, whatever calls first.
    static ByName<int> values{{"Default", 0}};
    return values;
}

} // namespace

void Define(std::string name, int value)
{
    Values()[std::move(name)] = value;
}

int ValueOf(std::string_view name)
{
    return Lookup(Values(), name, "sorting layer");
}

} // namespace Engine::SortingLayer

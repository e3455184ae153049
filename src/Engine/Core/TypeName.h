#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

/// The bare name of a class, for messages: "CellView" for `Game::CellView`.
std::string TypeName(const std::type_info& type);

template <class T>
std::string TypeName()
{
    return TypeName(typeid(T*));
}

} // namespace Engine

#include "Engine/Core/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace Engine {

std::string TypeName(const std::type_info& type)
{
    const std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                          std::free);
    std::string name = readable ? readable.get() : type.name();

    // A class that is only declared can be asked for its name through a pointer alone.
    for (const std::string_view suffix : {"*", " const"})
        if (name.ends_with(suffix))
            name.erase(name.size() - suffix.size());

    const size_t scope = name.rfind("::", name.find('<'));
    return scope == std::string::npos ? name : name.substr(scope + 2);
}

} // namespace Engine

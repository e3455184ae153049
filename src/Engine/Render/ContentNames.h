#pragma once

#include "Engine/Records/TypeOf.h"
#include "Engine/Render/Model.h"
#include "Engine/Render/Texture.h"

namespace Engine {

/// A described `const Model*` or `const Texture*` is authored as the name of its file, "" for none. It is loaded while
/// the record is read, so an error tells which file and place asked for it.
template <class T>
requires std::same_as<T, Model> || std::same_as<T, Texture>
struct StoredForm<const T*> {
    using Stored = std::string;
    static const T* Read(const std::string& name) { return name.empty() ? nullptr : &T::Load(name); }
};

/// For a name given in code. Throws if the file is missing or broken.
template <class T>
const T* LoadUnlessEmpty(std::string_view name)
{
    return StoredForm<const T*>::Read(std::string(name));
}

} // namespace Engine

#pragma once

#include "Engine/Assets/Asset.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"

namespace Engine {

/// Makes assets of one type from their paths inside the content. It throws if the file is missing or broken.
struct AssetLoader {
    const std::type_info& type;
    Asset (*load)(const std::string& path);
};

/// `T` is a class with a static `Load(path)`, or `std::string` for the file as it is, or a described
/// record.
template <class T>
Asset LoadAssetAs(const std::string& path)
{
    using Pointer = std::shared_ptr<const T>;
    if constexpr (requires { Pointer(T::Load(path)); })
        return Asset(Pointer(T::Load(path)));
    else if constexpr (requires { T::Load(path); })
        return Asset(Pointer(Pointer(), &T::Load(path))); // its class keeps it for the rest of the run
    else if constexpr (std::is_same_v<T, std::string>)
        return Asset(std::make_shared<const T>(Content::Read(path)));
    else
        return Asset(std::make_shared<const T>(FromJson<T>(Content::Read(path), path, ReadSettings::Authored())));
}

template <class T>
inline constexpr AssetLoader LoaderOf{typeid(T), LoadAssetAs<T>};

} // namespace Engine

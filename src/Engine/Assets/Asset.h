#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

namespace Engine {

/// Something that was loaded from the content, of any type. It lasts while anybody holds it.
class Asset {
public:
    Asset() = default;

    template <class T>
    explicit Asset(std::shared_ptr<const T> object) : _object(std::move(object)), _type(&typeid(T))
    {
    }

    explicit operator bool() const { return _object != nullptr; }

    bool Is(const std::type_info& type) const { return _object && *_type == type; }

    /// Null if it is of another type.
    template <class T>
    std::shared_ptr<const T> AsOrNull() const
    {
        return Is(typeid(T)) ? std::static_pointer_cast<const T>(_object) : nullptr;
    }

private:
    std::shared_ptr<const void> _object;
    const std::type_info* _type = nullptr;
};

/// 32 hexadecimal digits that follow from an asset's path inside the content. Empty for the empty path.
std::string AssetGuidOf(std::string_view path);

/// The other way round. It looks through the whole content, and throws if no file fits.
std::string AssetPathOf(std::string_view guid);

} // namespace Engine

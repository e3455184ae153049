#pragma once

#include "KorvaneServices/Common/Wire.h"

namespace KorvaneServices {

/// JSON that the server passes on for the game, read into a type of the game's when it is first asked for. The first
/// reading that gives a value is kept, and is what every later call gets; one that fails or gives none keeps nothing.
class DeserializedOnce {
public:
    /// `json` is a tree, or a text that may be absent. Null for none, for the empty text, and for JSON's null.
    /// Throws `InvalidCastException` if what is kept is no `T`.
    template <class T, class Json>
    std::shared_ptr<T> Get(const Json& json, const Engine::ReadSettings& settings) const
    {
        if (!_kept)
            Keep(Read<T>(TextOf(json), settings), typeid(T));
        if (!MayBe<T>())
            ThrowInvalidCast(typeid(T));
        return std::static_pointer_cast<T>(_kept);
    }

    /// False if something else than a `T` is kept.
    template <class T>
    bool MayBe() const
    {
        return !_kept || *_type == typeid(T);
    }

private:
    template <class T>
    static std::shared_ptr<T> Read(const std::string& text, const Engine::ReadSettings& settings)
    {
        auto value = text.empty() ? std::nullopt : Engine::FromJson<std::optional<T>>(text, "Custom data", settings);
        return value ? std::make_shared<T>(std::move(*value)) : nullptr;
    }

    static std::string TextOf(const JsonValue& tree) { return Engine::ToJson(tree); }
    static std::string TextOf(const OptionalText& text) { return text.value_or(""); }

    void Keep(std::shared_ptr<void> value, const std::type_info& type) const;
    [[noreturn]] void ThrowInvalidCast(const std::type_info& wanted) const;

    mutable std::shared_ptr<void> _kept;
    mutable const std::type_info* _type = nullptr;
};

} // namespace KorvaneServices

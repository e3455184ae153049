#pragma once

#include "Engine/Core/Subject.h"
#include "Toolkit/HalvexTools/Segmentation/IExpressionEvaluator.h"

#include <functional>

namespace HalvexTools {

/// The facts about the player that expressions may name.
class ParamRegistry {
public:
    using Getter = std::function<Engine::JsonValue()>;

    /// Replaces one of the same name.
    void Register(const std::string& name, Getter getter) { _params[name] = std::move(getter); }

    /// A parameter that has this value until it is given another.
    void RegisterValue(const std::string& name, Engine::JsonValue value)
    {
        Register(name, [value = std::move(value)] { return value; });
    }

    void Change(const std::string& name, Engine::JsonValue value)
    {
        RegisterValue(name, std::move(value));
        OnParamChanged.Emit(name);
    }

    bool Has(const std::string& name) const { return _params.contains(name); }

    ParamValues Values() const
    {
        ParamValues values;
        for (const auto& [name, getter] : _params)
            values.emplace(name, getter());
        return values;
    }

    std::vector<std::string> Names() const
    {
        std::vector<std::string> names;
        for (const auto& [name, getter] : _params)
            names.push_back(name);
        return names;
    }

    Engine::Subject<std::string> OnParamChanged;

private:
    std::map<std::string, Getter> _params;
};

} // namespace HalvexTools

#pragma once

#include "Engine/Records/JsonValue.h"

#include <map>
#include <set>

namespace HalvexTools {

using ParamValues = std::map<std::string, Engine::JsonValue>;

/// The language in which segments say who belongs to them. A game that sorts its players brings one.
class IExpressionEvaluator {
public:
    virtual ~IExpressionEvaluator() = default;

    virtual void StoreExpression(const std::string& segmentId, const std::string& expression) = 0;
    virtual bool Evaluate(const std::string& segmentId, const ParamValues& paramValues) = 0;
    virtual bool HasExpression(const std::string& segmentId) const = 0;
    virtual std::set<std::string> ExtractParamNames(const std::string& expression) const = 0;
};

} // namespace HalvexTools

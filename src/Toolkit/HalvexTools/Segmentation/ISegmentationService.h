#pragma once

#include "Engine/Core/Subject.h"
#include "Toolkit/HalvexTools/Segmentation/IExpressionEvaluator.h"

#include <functional>

namespace HalvexTools {

class Segment;

/// Sorts the player into one of the configured segments. A segment is looked at once all parameters that its expression
/// names are registered, and again whenever one of them changes.
class ISegmentationService {
public:
    virtual ~ISegmentationService() = default;

    /// Throws if no segment has the version 0.
    virtual void Initialize() = 0;

    /// Read at every evaluation. That it has changed is noticed by nobody.
    virtual void RegisterStaticParam(const std::string& name, std::function<Engine::JsonValue()> getter) = 0;

    template <class T>
    void RegisterObservableParam(const std::string& name, const Engine::Subject<T>& stream,
                                 const std::type_identity_t<T>& initialValue)
    {
        stream.Subscribe(Subscriptions(), [this, name](const T& value) { SetParamOverride(name, value); });
        RegisterStaticParam(name, [initialValue] { return Engine::JsonValue(initialValue); });
    }

    /// Both are null before `Initialize`.
    virtual const Segment* CurrentSegment() const = 0;
    virtual const Segment* DefaultSegment() const = 0;
    /// With the previous segment and the new one.
    virtual const Engine::Subject<const Segment*, const Segment*>& OnSegmentChanged() const = 0;

    virtual ParamValues GetAllParamValues() const = 0;
    virtual std::vector<std::string> GetAllParamNames() const = 0;
    /// It holds until the parameter's stream, if it has one, brings the next value.
    virtual void SetParamOverride(const std::string& name, Engine::JsonValue value) = 0;

    /// These two ignore which transitions are allowed.
    virtual void ResetToDefaultSegment() = 0;
    virtual bool TrySetSegment(const std::string& id) = 0;
    virtual std::vector<std::string> GetAvailableSegmentIds() const = 0;

private:
    virtual Engine::BaseDisposable& Subscriptions() = 0;
};

} // namespace HalvexTools

/*
 * Declares the service that holds the player's segment, together with the parameters and
 * candidates that decide it. The current and default segments are not copies but pointers into the
 * candidate list, as are those handed out to callers and listeners. They last as long as the
 * service, provided that the list is left alone after Initialize. Subscriptions to parameter
 * streams end with the service too.
 */
#pragma once

#include "Toolkit/HalvexTools/Segmentation/ISegmentationService.h"
#include "Toolkit/HalvexTools/Segmentation/ParamRegistry.h"
#include "Toolkit/HalvexTools/Segmentation/Segment.h"

namespace HalvexTools {

class ISegmentIdProvider;
class ISegmentSaveService;

class SegmentationService final : public Engine::BaseDisposable, public ISegmentationService {
public:
    // All four are kept as references and must outlive the service.
    SegmentationService(ISegmentSaveService& saveService, IExpressionEvaluator& evaluator,
                        const SegmentationFeatureConfig& config, ISegmentIdProvider& segmentIdProvider);

    void Initialize() override;
    void RegisterStaticParam(const std::string& name, std::function<Engine::JsonValue()> getter) override;

    const Segment* CurrentSegment() const override { return _current; }
    const Segment* DefaultSegment() const override { return _default; }
    const Engine::Subject<const Segment*, const Segment*>& OnSegmentChanged() const override
    {
        return _onSegmentChanged;
    }

    ParamValues GetAllParamValues() const override { return _paramRegistry.Values(); }
    std::vector<std::string> GetAllParamNames() const override { return _paramRegistry.Names(); }
    void SetParamOverride(const std::string& name, Engine::JsonValue value) override;

    void ResetToDefaultSegment() override;
    bool TrySetSegment(const std::string& id) override;
    std::vector<std::string> GetAvailableSegmentIds() const override;

private:
    struct Candidate {
        Segment segment;
        std::string expression;
        // The names that the evaluator finds in the expression. They decide when the candidate is
        // ready and which changes concern it.
        std::set<std::string> params;
        /// All of its parameters are registered.
        bool isReady = false;
    };

    // Streams passed to RegisterObservableParam are subscribed to under this owner, as their
    // callbacks hold a pointer to the service.
    Engine::BaseDisposable& Subscriptions() override { return *this; }

    const Segment* FindOrNull(const std::string& id) const;
    void UpdateReadySegments();
    void Evaluate(const std::function<bool(const Candidate&)>& isConcerned);
    void TransitionTo(const Segment& segment);

    ISegmentSaveService& _saveService;
    IExpressionEvaluator& _evaluator;
    const SegmentationFeatureConfig& _config;
    ISegmentIdProvider& _segmentIdProvider;

    ParamRegistry _paramRegistry;
    /// In the order of the configuration. It does not change after `Initialize`.
    std::vector<Candidate> _candidates;
    // Points into _candidates, like _default; adding or removing elements there could leave both
    // dangling.
    const Segment* _current = nullptr;
    const Segment* _default = nullptr;
    Engine::Subject<const Segment*, const Segment*> _onSegmentChanged{*this};
};

} // namespace HalvexTools

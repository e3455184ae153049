/*
 * Keeps the player in one of the configured segments and moves him when an expression holds.
 * Initialize builds the candidates and picks the saved or the default segment. Registering a
 * parameter marks candidates as ready and evaluates all ready ones, while a later change evaluates
 * only those that name the parameter. Readiness is worked out at registration alone, so at least
 * one registration must follow Initialize. Later moves all go through TransitionTo.
 */
#include "Toolkit/HalvexTools/Segmentation/SegmentationService.h"

#include "Toolkit/HalvexTools/Segmentation/SegmentIdProvider.h"

#include <algorithm>

namespace HalvexTools {

using Engine::JsonValue;

SegmentationService::SegmentationService(ISegmentSaveService& saveService, IExpressionEvaluator& evaluator,
                                         const SegmentationFeatureConfig& config, ISegmentIdProvider& segmentIdProvider)
    : _saveService(saveService), _evaluator(evaluator), _config(config), _segmentIdProvider(segmentIdProvider)
{
}

void SegmentationService::Initialize()
{
    if (_default)
        return;
    const SegmentationConfig& config = _config.Config();
    // An earlier call may have filled the list and then thrown for want of a default segment.
    // _default is still null in that case, so the next call gets here again.
    _candidates.clear();
    for (const SegmentDefinition& definition : config.Segments)
        _candidates.push_back(
            {Segment(definition), definition.Expression, _evaluator.ExtractParamNames(definition.Expression)});

    // Nothing is evaluated yet: that would move the player before his saved segment is known.
    _paramRegistry.Register("segment", [this] { return JsonValue(_current ? _current->Id() : ""); });
    // The id is present, as the Segment constructor above throws without one. Both pointers lead
    // into _candidates, so they may be taken only once the list is complete.
    _default = FindOrNull(*config.DefaultDefinition().Id);
    const Segment* saved = FindOrNull(_saveService.LoadSegmentId());
    _current = saved ? saved : _default;

    _paramRegistry.OnParamChanged.Subscribe(*this, [this](const std::string& name) {
        Evaluate([&](const Candidate& candidate) { return candidate.params.contains(name); });
    });
}

void SegmentationService::RegisterStaticParam(const std::string& name, std::function<JsonValue()> getter)
{
    _paramRegistry.Register(name, std::move(getter));
    UpdateReadySegments();
    // This runs every registered getter at once, even while no candidate is ready, so a getter
    // must be callable as soon as it is registered.
    Evaluate([](const Candidate&) { return true; });
}

void SegmentationService::SetParamOverride(const std::string& name, JsonValue value)
{
    // The value replaces the registered getter. The evaluation follows through the subscription
    // made in Initialize; before that the value is merely stored.
    _paramRegistry.Change(name, std::move(value));
}

void SegmentationService::ResetToDefaultSegment()
{
    if (!_default)
        throw std::logic_error("The segmentation is not initialised.");
    // The event is sent even if the player is already there, with the same segment as previous and
    // new one.
    TransitionTo(*_default);
}

bool SegmentationService::TrySetSegment(const std::string& id)
{
    const Segment* segment = FindOrNull(id);
    if (segment)
        TransitionTo(*segment);
    return segment != nullptr;
}

std::vector<std::string> SegmentationService::GetAvailableSegmentIds() const
{
    std::vector<std::string> ids;
    for (const Candidate& candidate : _candidates)
        ids.push_back(candidate.segment.Id());
    return ids;
}

const Segment* SegmentationService::FindOrNull(const std::string& id) const
{
    // An empty id, which the save service gives while nothing is saved, finds nothing.
    for (const Candidate& candidate : _candidates)
        if (!id.empty() && candidate.segment.Id() == id)
            return &candidate.segment;
    return nullptr;
}

void SegmentationService::UpdateReadySegments()
{
    const auto isRegistered = [this](const std::string& name) { return _paramRegistry.Has(name); };
    for (auto& [segment, expression, params, isReady] : _candidates) {
        // Readiness is not taken back, since parameters can be replaced but not removed. An
        // expression without parameters passes at the first registration.
        if (isReady || !std::ranges::all_of(params, isRegistered))
            continue;
        if (!_evaluator.HasExpression(segment.Id()))
            _evaluator.StoreExpression(segment.Id(), expression);
        isReady = true;
    }
}

void SegmentationService::Evaluate(const std::function<bool(const Candidate&)>& isConcerned)
{
    const ParamValues values = _paramRegistry.Values();
    for (const Candidate& candidate : _candidates) {
        const std::string& id = candidate.segment.Id();
        // isReady comes first because the evaluator is given an expression only when its candidate
        // becomes ready. The first candidate that passes all four tests ends the search.
        if (candidate.isReady && isConcerned(candidate) && _evaluator.Evaluate(id, values) &&
            (!_current || _current->CanTransitionTo(id)))
            return TransitionTo(candidate.segment);
    }
}

void SegmentationService::TransitionTo(const Segment& segment)
{
    // The new segment is current and saved before listeners are told, so one that asks for
    // CurrentSegment already gets it.
    const Segment* previous = std::exchange(_current, &segment);
    _saveService.SaveSegmentId(segment.Id());
    _segmentIdProvider.UpdateSegmentId(segment.Id());
    _saveService.SaveConfigVersion(segment.ConfigVersion());
    _segmentIdProvider.UpdateConfigVersion(segment.ConfigVersion());
    _onSegmentChanged.Emit(previous, &segment);
}

} // namespace HalvexTools

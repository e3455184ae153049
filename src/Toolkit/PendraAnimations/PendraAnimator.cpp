#include "Toolkit/PendraAnimations/PendraAnimator.h"

#include "Engine/Core/Suggestions.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Records/Kinds.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Toolkit/PendraAnimations/TweenBuilders.h"

#include <fmt/core.h>

#include <stdexcept>

using namespace Engine;

namespace PendraAnimations {
namespace {

/// False if the record is not of the builder's kind.
template <class Record>
bool InsertBy(Tween (*build)(const Record&), const TweenData& data, const Sequence& sequence)
{
    const auto* record = dynamic_cast<const Record*>(&data);
    if (record)
        sequence.Insert(data._delay, build(*record));
    return record;
}

template <class Record>
bool InsertBy(std::function<void()> (*build)(const Record&), const TweenData& data, const Sequence& sequence)
{
    const auto* record = dynamic_cast<const Record*>(&data);
    if (record)
        sequence.InsertCallback(data._delay, build(*record));
    return record;
}

void Insert(const TweenData* data, const Sequence& sequence)
{
    const auto byAnyOf = [&](auto... builders) { return (InsertBy(builders, *data, sequence) || ...); };
    if (!data ||
        !byAnyOf(TweenBuilderTransform::BuildTween, TweenBuilderRectTransform::BuildTween, TweenBuilderPath::BuildTween,
                 TweenBuilderFade::BuildTween, TweenBuilderLayoutElementPreferredSize::BuildTween,
                 TweenBuilderShake::BuildTween, TweenBuilderScale::BuildTween, TweenBuilderPlayParticles::BuildCallback,
                 TweenBuilderAction::BuildCallback, TweenBuilderAnchorPos::BuildTween))
        throw std::out_of_range("tweenData: " + (data ? TypeName(typeid(*data)) : "null"));
}

} // namespace

Sequence PendraAnimator::BuildSequence(BaseDisposable& responsible, std::optional<std::string_view> animName) const
{
    const TweenAnimation& animation = GetAnimation(animName);
    const Sequence sequence(responsible);
    try {
        for (const auto& data : animation._tweens2)
            Insert(data.get(), sequence);
    } catch (...) {
        // Else the half that was built would play, and nobody would have its handle.
        sequence.Kill();
        throw;
    }
    return sequence;
}

int PendraAnimator::GetIndexOfAnimation(std::optional<std::string_view> animName) const
{
    if (!animName)
        return 0;
    const auto found = std::ranges::find(_animations, *animName, &TweenAnimation::_name);
    return found == _animations.end() ? -1 : static_cast<int>(found - _animations.begin());
}

const TweenAnimation& PendraAnimator::GetAnimation(std::optional<std::string_view> animName) const
{
    if (const int index = GetIndexOfAnimation(animName); index >= 0 && !_animations.empty())
        return _animations[index];

    std::vector<std::string> names;
    for (const TweenAnimation& animation : _animations)
        names.push_back(animation._name);
    const std::string_view name = animName.value_or("");
    throw std::out_of_range(fmt::format("'{}' has no animation '{}'. {}", Object().Path(), name, Suggest(name, names)));
}

void RegisterPendraComponents()
{
    RegisterKind<TweenData, TransformTween, ScaleTween, RectTransformTween, AnchorPosTween,
                 LayoutElementPreferredSizeTween, FadeTween, PathTween, ShakeTween, PlayParticlesTween, ActionTween>();
    RegisterComponent<PendraAnimator>();
}

} // namespace PendraAnimations

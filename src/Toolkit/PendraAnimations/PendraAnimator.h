#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace PendraAnimations {

struct TweenData;

struct TweenAnimation {
    explicit TweenAnimation(std::string name = {}) : _name(std::move(name)) {}

    std::string _name;
    /// See TweenData.h.
    std::vector<std::shared_ptr<TweenData>> _tweens2;
};
BOOST_DESCRIBE_STRUCT(TweenAnimation, (), (_name, _tweens2))

/// Named animations that a template lists as records: "Show", "Hide". See docs/animation.md.
class PendraAnimator final : public Engine::Component {
public:
    PendraAnimator() = default;
    explicit PendraAnimator(std::vector<TweenAnimation> animations) : _animations(std::move(animations)) {}

    /// A new sequence, which plays by itself and is killed when `responsible` ends. Without a name, of the first
    /// animation. Throws `std::out_of_range` for an unknown name or a record that makes no sense; then nothing plays.
    Engine::Sequence BuildSequence(Engine::BaseDisposable& responsible,
                                   std::optional<std::string_view> animName = {}) const;

    /// 0 without a name, -1 for an unknown one.
    int GetIndexOfAnimation(std::optional<std::string_view> animName) const;

private:
    const TweenAnimation& GetAnimation(std::optional<std::string_view> animName) const;

    std::vector<TweenAnimation> _animations;
    BOOST_DESCRIBE_CLASS(PendraAnimator, (Engine::Component), (), (), (_animations))
};

/// Makes `PendraAnimator` and its records known to templates.
void RegisterPendraComponents();

} // namespace PendraAnimations

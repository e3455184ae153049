#pragma once

#include "Engine/Animation/AnimatorParameter.h"
#include "Engine/Animation/PoseKey.h"
#include "Engine/Records/TypeOf.h"

#include <tsl/ordered_map.h>

#include <memory>

// A file in content/animators: see docs/animation.md. Members in lower case are worked out when it is read.

namespace Engine {

class Model;

/// "IsEating", "!IsEating", "Speed > 0.1", "Stage == 2".
struct AnimatorCondition {
    enum class Test { Equal, NotEqual, Less, Greater };

    std::string parameterName;
    Test test = Test::NotEqual;
    double operand = 0;
    size_t parameter = 0;

    bool Holds(double value) const;
};

template <>
struct StoredForm<AnimatorCondition> {
    using Stored = std::string;
    static AnimatorCondition Read(const std::string& text);
};

struct AnimatorTransition {
    std::string To;
    /// All must hold.
    std::vector<AnimatorCondition> If;
    /// It waits for this share of the state. In a loop, a share up to 1 comes once a round.
    std::optional<float> ExitTime;
    /// Seconds of cross-fade.
    float Fade = 0.15f;

    size_t to = 0;
    bool hasTrigger = false;
};
BOOST_DESCRIBE_STRUCT(AnimatorTransition, (), (To, If, ExitTime, Fade))

/// Calls a described method of the components on the animator's object.
struct AnimatorEvent {
    /// A share of the state, from 0 to 1.
    float At = 0;
    std::string Call;
    int Int = 0;
    float Float = 0;
    std::string Text;
    std::vector<AnimatorCondition> If;
};
BOOST_DESCRIBE_STRUCT(AnimatorEvent, (), (At, Call, Int, Float, Text, If))

struct BlendedClip {
    std::string Clip;
    /// The value of the parameter at which this clip plays alone.
    float At = 0;

    size_t clip = 0;
};
BOOST_DESCRIBE_STRUCT(BlendedClip, (), (Clip, At))

struct AnimatorState {
    std::string Name;
    /// Without a clip or a blend, the state shows what lies below it: a lower layer, or the model at rest.
    std::string Clip;
    /// Clips that play in step, mixed by the parameter `BlendBy`. Beyond the last one's value, that plays faster.
    std::vector<BlendedClip> Blend;
    std::string BlendBy;
    /// The length of a state without clips.
    float Seconds = 1;
    bool Loop = true;
    bool Reverse = false;
    float Speed = 1;
    /// A parameter that multiplies the speed.
    std::string SpeedBy;
    std::vector<AnimatorEvent> Events;
    /// The first that can be taken is taken.
    std::vector<AnimatorTransition> Transitions;

    NameHash name;
    /// `Blend`, or `Clip` as a blend of one.
    std::vector<BlendedClip> clips;
    std::optional<size_t> blendBy;
    std::optional<size_t> speedBy;
};
BOOST_DESCRIBE_STRUCT(AnimatorState, (),
                      (Name, Clip, Blend, BlendBy, Seconds, Loop, Reverse, Speed, SpeedBy, Events, Transitions))

struct AnimatorLayer {
    /// It begins in the first.
    std::vector<AnimatorState> States;
    /// Tried before the state's own. One leads into the state that plays only if it has a trigger.
    std::vector<AnimatorTransition> AnyState;
    /// It moves only these nodes of the model and what is below them. Empty for all.
    std::vector<std::string> Mask;

    std::optional<size_t> FindState(const NameHash& name) const;
    size_t GetState(const NameHash& name) const;
};
BOOST_DESCRIBE_STRUCT(AnimatorLayer, (), (States, AnyState, Mask))

/// States that show clips, and the transitions between them. Any model that has the clips can use it.
/// It is its own first layer.
struct AnimatorController : AnimatorLayer {
    /// A clip that a state names.
    struct UsedClip {
        /// Only the name, if it is the model's. Else the nodes of its tracks count through `paths`.
        ModelClip clip;
        std::vector<std::string> paths;
    };

    /// "animators/Prisoner.json". An error names the file and the place.
    static std::shared_ptr<const AnimatorController> Load(const std::string& path);

    /// A state for each clip of the model, of that clip's name. It begins with `firstClip`, or at rest.
    static std::shared_ptr<const AnimatorController> ForClipsOf(const Model* model, const std::string& firstClip,
                                                                bool loop);

    tsl::ordered_map<std::string, AnimatorParameter::Kind> Parameters;
    /// Each is laid over those before it.
    std::vector<AnimatorLayer> Layers;
    /// Clips of its own: by name, then by the path from the animator's object to the one that moves.
    tsl::ordered_map<std::string, tsl::ordered_map<std::string, std::vector<PoseKey>>> Clips;

    std::string source;
    std::vector<AnimatorParameter> parameters;
    std::vector<UsedClip> usedClips;
};
BOOST_DESCRIBE_STRUCT(AnimatorController, (AnimatorLayer), (Parameters, Layers, Clips))

} // namespace Engine

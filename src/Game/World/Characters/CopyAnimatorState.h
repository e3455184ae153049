#pragma once

#include "Engine/Animation/Animator.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Lets a model go on in the pose of the one that it replaces: the state, and all parameters but the triggers.
inline void CopyAnimatorState(Animator& source, Animator& target)
{
    for (const AnimatorParameter& parameter : source.Parameters()) {
        switch (parameter.kind) {
        case AnimatorParameter::Kind::Bool: target.SetBool(parameter.name, source.GetBool(parameter.name)); break;
        case AnimatorParameter::Kind::Int: target.SetInt(parameter.name, source.GetInt(parameter.name)); break;
        case AnimatorParameter::Kind::Float: target.SetFloat(parameter.name, source.GetFloat(parameter.name)); break;
        case AnimatorParameter::Kind::Trigger: break;
        }
    }
    target.Play(source.CurrentState(), source.NormalizedTime());
}

} // namespace Game

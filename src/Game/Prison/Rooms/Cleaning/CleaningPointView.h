/*
 * Shows the dirt, the work on it and its removal as three separate effects. Smell and foam are
 * switched on and off by their setters, while the sparkles are just started.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Render/ParticleSystem.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The dirt beside a bed.
class CleaningPointView final : public Component {
public:
    void SetCleaningRequired(bool isRequired)
    {
        // A spot may have several animated pieces, and they all change together; an empty list
        // leaves the smell alone to show the dirt.
        for (const Ref<Animator>& animator : _animators)
            animator->SetBool("IsCleaningRequired", isRequired);
        SetPlaying(*_smell, isRequired);
    }

    void SetBeingCleaned(bool isBeingCleaned) { SetPlaying(*_foam, isBeingCleaned); }
    void ShowCleaned() { _sparkles->Play(); }

private:
    static void SetPlaying(ParticleSystem& particles, bool isPlaying)
    {
        if (isPlaying)
            particles.Play();
        else
            particles.Stop();
    }

    std::vector<Ref<Animator>> _animators;
    Ref<ParticleSystem> _smell;
    Ref<ParticleSystem> _foam;
    Ref<ParticleSystem> _sparkles;
    BOOST_DESCRIBE_CLASS(CleaningPointView, (Component), (), (), (_animators, _smell, _foam, _sparkles))
};

} // namespace Game

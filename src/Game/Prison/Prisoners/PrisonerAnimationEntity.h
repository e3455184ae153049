#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Animator;
}

namespace Game {

class PrisonerContext;
class PrisonersProperties;
struct PrisonersContent;

/// Tells a prisoner's animator what he does, and tells his states once a second whether he is back on his feet.
class PrisonerAnimationEntity final : public BaseDisposable {
public:
    explicit PrisonerAnimationEntity(PrisonerContext& context);

private:
    void FollowNeedsPlaces();

    PrisonerContext& _context;
    Inject<PrisonersContent> _content;
    Inject<PrisonersProperties> _prisoners;
    Ref<Animator> _animator;
};

} // namespace Game

#include "Game/World/Destruction/FogOfDestructibleView.h"

#include "Engine/Animation/Tweens.h"

namespace Game {

Task<> FogOfDestructibleView::FadeAway()
{
    Sequence fade(*this);
    for (const Ref<ModelView>& cloud : _stageRenderers)
        fade.Join(Tweens::Property<&ModelView::Dissolve, &ModelView::SetDissolve>(*cloud, 1.f, _hideAnimationDuration));
    co_await fade;
}

} // namespace Game

#pragma once

#include "Game/World/Destruction/BaseToolDestroyerLogic.h"
#include "Game/World/Destruction/ConeHelper.h"

namespace Game {

class IDestroyer;

/// Swings at the main target while its destroyer stands. The clips say when a blow lands. At a piece that is too hard
/// it swings once, and then adds it to `failed`.
class HammerDestroyerLogic final : public BaseToolDestroyerLogic {
public:
    /// All three must outlast it.
    HammerDestroyerLogic(const DestructibleObjectSelectorData& data, DestructibleViews& failed, IDestroyer& destroyer);

    Game::ToolType ToolType() const override { return ToolType::Hammer; }
    bool IsDestroying() const override { return _isDestroying; }
    void FinishLogic() override;
    void Tick(const DestructibleObjectSelectorData& data) override;
    void NotifyViewChanged() override;

private:
    void StopSwinging();
    bool CanBreak(const DestructibleObjectView& object) const;
    float MultiplierOf(int hitNumber) const;
    void HandleAttackCurrentObject(int hitNumber);
    void HandleFailedAttackCurrentObject();

    Inject<ToolsContent> _content;
    Inject<HammerService> _hammer;
    Inject<HammerBoosterService> _booster;
    const DestructibleObjectSelectorData& _data;
    DestructibleViews& _failed;
    IDestroyer& _destroyer;
    Ref<DestructibleObjectView> _currentObjectToDestroy;
    Ref<DestructibleObjectView> _lastFailedObjectToDestroy;
    bool _isDestroying = false;
    Owned<BaseDisposable> _animationEvents{*this};
};

} // namespace Game

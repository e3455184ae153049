/*
 * Collects the rewards for burning rubble per destroyer and drops them as loot in portions. Damage
 * is first noted per object, booked once a frame to an account, and paid out from there only while
 * that destroyer fires. What stays below the threshold remains in the account for later.
 */
#include "Game/World/Destruction/FlammableDropService.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Drops/DropItemService.h"

namespace Game {

FlammableDropService::FlammableDropService(DropItemService& drops, const ExpeditionsContent& content)
    : _drops(drops), _content(content)
{
    FrameLoop::At(FramePoint::PreLateUpdate).Subscribe(*this, [this] { BookFrame(); });
}

void FlammableDropService::RegisterDestroyer(const std::string& entityId, IDestroyer& destroyer)
{
    // Registering an id again keeps the resources it has gathered.
    Account& account = _accounts[entityId];
    account.destroyer = destroyer;
    account.isFiring = false;
}

void FlammableDropService::SetFlamethrowerActive(const std::string& entityId, bool isActive)
{
    Account& account = _accounts[entityId];
    account.isFiring = isActive;
    // On a start this pays out what the account already holds; on a stop it returns at once, as
    // the flag is already down.
    Dispense(account);
}

void FlammableDropService::AddFrameDamageData(const std::string& objectId, const Price& price,
                                              const IDestroyer* destroyer)
{
    if (price.value <= 0)
        return;
    FrameDamageData& data = _frameDamageData[objectId];
    data.PendingRewards.push_back(price);
    // The last to hit the object in a frame gets all its rewards of that frame. An empty id means
    // the player.
    data.DestroyerId = destroyer ? destroyer->Id() : "";
}

const FlammableDropService::AccumulatedResources&
FlammableDropService::EntityResources(const std::string& entityId) const
{
    static const AccumulatedResources none;
    const auto found = _accounts.find(entityId);
    return found != _accounts.end() ? found->second.resources : none;
}

void FlammableDropService::BookFrame()
{
    // The exchange leaves an empty map behind, so that nothing is booked twice.
    for (const auto& [objectId, data] : std::exchange(_frameDamageData, {})) {
        Account* account = RecipientOrNull(data.DestroyerId);
        // Rewards without a recipient are dropped, not kept for the next frame.
        if (!account)
            continue;
        for (const Price& price : data.PendingRewards)
            account->resources[price.id] = SaturatingAdd(account->resources[price.id], price.WholeUnits());
        Dispense(*account);
    }
}

FlammableDropService::Account* FlammableDropService::RecipientOrNull(const std::string& destroyerId)
{
    for (auto& [id, account] : _accounts) {
        if (destroyerId.empty() ? account.destroyer && account.destroyer->IsPlayer() : id == destroyerId)
            return &account;
    }
    return nullptr;
}

void FlammableDropService::Dispense(Account& account)
{
    if (!account.isFiring || !account.destroyer)
        return;

    const SceneObject& body = account.destroyer->Transform();
    const Vector3 dropPoint = body.Position() + body.Forward() * DROP_FORWARD_OFFSET;
    // At least 1, since it divides below.
    const int threshold = std::max(_content.FlammableDropAccumulationThreshold, 1);
    for (auto item = account.resources.begin(); item != account.resources.end(); ++item) {
        // With a threshold of 10 and a value of 5, a store of 37 gives 3 * 5 = 15 and keeps 7. The
        // count has to be taken before the remainder is stored.
        const float count =
            static_cast<float>(item->second / threshold) * static_cast<float>(_content.FlammableDropValue);
        item.value() %= threshold;
        _drops.DropLoot({dropPoint, {item->first, count}, "expeditions"}, *account.destroyer);
    }
}

} // namespace Game

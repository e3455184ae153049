#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Data/Values/Price.h"

#include <map>
#include <tsl/ordered_map.h>
#include <vector>

namespace Game {

class DropItemService;
class IDestroyer;
struct ExpeditionsContent;

/// Burning pays in small shares. They add up for each destroyer, and drop before him in portions while his flame is on.
/// What is left below a portion when the mode ends is lost.
class FlammableDropService final : public BaseDisposable {
public:
    static constexpr float DROP_FORWARD_OFFSET = 0.5f;

    FlammableDropService(DropItemService& drops, const ExpeditionsContent& content);

    /// What has added up under this id stays.
    void RegisterDestroyer(const std::string& entityId, IDestroyer& destroyer);
    void SetFlamethrowerActive(const std::string& entityId, bool isActive);

    /// All that a piece pays in one frame goes to the destroyer who was named last; without one, to the player.
    void AddFrameDamageData(const std::string& objectId, const Price& price, const IDestroyer* destroyer);

    /// By item: the units that have not dropped yet.
    using AccumulatedResources = tsl::ordered_map<std::string, int>;
    const AccumulatedResources& EntityResources(const std::string& entityId) const;

private:
    struct Account {
        Ref<IDestroyer> destroyer;
        AccumulatedResources resources;
        bool isFiring = false;
    };

    struct FrameDamageData {
        std::vector<Price> PendingRewards;
        std::string DestroyerId;
    };

    void BookFrame();
    Account* RecipientOrNull(const std::string& destroyerId);
    void Dispense(Account& account);

    DropItemService& _drops;
    const ExpeditionsContent& _content;
    std::map<std::string, Account> _accounts;
    std::map<std::string, FrameDamageData> _frameDamageData;
};

} // namespace Game

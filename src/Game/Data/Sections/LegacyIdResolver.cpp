/*
 * Derives a quest's id from its concrete type and the fields that tell it apart, such as target,
 * level or item. GetIdByQuest tries one type after another and the first match returns; two of the
 * formulas first pass the entity id through WithHammerNamed.
 */
#include "Game/Data/Sections/LegacyIdResolver.h"

#include "Engine/Core/TypeName.h"
#include "Game/Data/Sections/QuestConfigs.h"

#include <fmt/format.h>

#include <stdexcept>

namespace Game::LegacyIdResolver {
namespace {

// Replaces each occurrence of the upgrade point's id: "1_1_ToolUpgradePoint_1" becomes "1_Hammer".
// Searching again from the same position ends, because the inserted word cannot begin a new match.
std::string WithHammerNamed(std::string entityId)
{
    constexpr std::string_view UpgradePoint = "1_ToolUpgradePoint_1";
    for (size_t at = entityId.find(UpgradePoint); at != std::string::npos; at = entityId.find(UpgradePoint, at))
        entityId.replace(at, UpgradePoint.size(), "Hammer");
    return entityId;
}

} // namespace

std::string GetIdByQuest(const QuestConfigBase& quest)
{
    if (const auto* timer = dynamic_cast<const AwaitUpgradeTimerQuestConfig*>(&quest))
        return fmt::format("wait_{}_{}", WithHammerNamed(timer->Target.EntityId), timer->TargetLevel);
    if (const auto* clean = dynamic_cast<const CleanCellQuestConfig*>(&quest))
        return "clear_" + clean->Target.EntityId;
    if (const auto* collect = dynamic_cast<const CollectResourcesQuestConfig*>(&quest))
        return fmt::format("upgrade_{}_{}", WithHammerNamed(collect->Target.EntityId), collect->TargetLevel);
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(&quest))
        return "receive_" + receive->InventoryItemID;
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemWithTargetQuestConfig*>(&quest))
        return "receive_" + receive->InventoryItemID;
    if (const auto* room = dynamic_cast<const UpgradeRoomQuestConfig*>(&quest))
        return fmt::format("unlock_{}_{}", room->Target.EntityId, room->TargetLevel);
    // The target plays no part here, only the level: level 2 gives "unlock_Hammer_2".
    if (const auto* tool = dynamic_cast<const UpgradeToolQuestConfig*>(&quest))
        return fmt::format("unlock_Hammer_{}", tool->TargetLevel);
    if (dynamic_cast<const TutorialControlledWithTargetQuestConfig*>(&quest))
        return "controlled";

    // A quest type without a branch above ends here, so a new type fails loudly instead of getting
    // an empty id.
    throw std::out_of_range(fmt::format("quest: a {} gives no quest id. Only a step with an id of its own can open it.",
                                        TypeName(typeid(quest))));
}

} // namespace Game::LegacyIdResolver

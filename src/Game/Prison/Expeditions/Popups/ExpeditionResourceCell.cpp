/*
 * Builds the icon-and-amount cells of the expedition popups and puts item ids into display order.
 * A cell remembers its count so that a later doubling can animate from it.
 */
#include "Game/Prison/Expeditions/Popups/ExpeditionResourceCell.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/ResourceMap/Shared_UI/ExpeditionResourceCell.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

ExpeditionResourceCell& ExpeditionResourceCell::Create(SceneObject& root, const InventoryItem& item, int count,
                                                       bool isDoubledReward)
{
    auto& cell = *Instantiate<ExpeditionResourceCell>(root, ResourceMap::Shared_UI::ExpeditionResourceCell, root);
    cell._count = static_cast<float>(count);
    cell._icon->SetSprite(item.IconLink.Path());
    cell._amountText->SetText(IntExtends::ToFormatNumber(cell._count));
    cell._amountText->SetColor(isDoubledReward ? cell._doubledColor : cell._defaultColor);
    // With a limit of 50, a count of 49 is shown and 50 is hidden; with a limit of 0, any positive
    // count is shown.
    cell._amountText->Object().SetActive(count > 0 && (item.MaxAmount <= 0 || count < item.MaxAmount));
    return cell;
}

void ExpeditionResourceCell::MultiplyReward()
{
    constexpr float CountingSeconds = 2;
    _amountText->SetColor(_doubledColor);
    // A cell of 20 counts from 20 to 40, after which 40 is stored.
    TweenExtensions::DOFormattedCounter(*_amountText, _count, 2 * _count, CountingSeconds);
    _count *= 2;
}

std::vector<const InventoryItem*> InExpeditionOrder(const std::vector<std::string>& itemIds,
                                                    const InventoryContent& content)
{
    std::vector<const InventoryItem*> items;
    for (const std::string& id : itemIds) {
        if (const InventoryItem* item = content.GetItemInfo(id); item && std::ranges::count(items, item) == 0)
            items.push_back(item);
    }
    // Sorts by position in the list. An unlisted item finds the end and goes last, and the stable
    // sort keeps such items in their incoming order.
    std::ranges::stable_sort(items, {}, [&](const InventoryItem* item) {
        return std::ranges::find(content.ItemsExpeditionSorting, item->ItemId);
    });
    return items;
}

} // namespace Game

/*
 * Lays the rewards out in rows and remembers where their cells stood. Initialize plans the rows,
 * fills them in the order of the rewards and then shows the cells in turn. OnHide records the
 * centre of each cell, which whoever listens for the close reads through GetRewardsPositions.
 */
#include "Game/Economy/Hud/RewardClaimPopup.h"

#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/PlayInTurn.h"
#include "Game/Economy/Widgets/RewardItemCell.h"

namespace Game {

void RewardClaimPopup::Initialize(const std::vector<RewardItem>& rewards)
{
    CloseOnClick(*_claimButton);

    const std::vector<int> rows = PlanRows(rewards);
    // Runs on across the rows; the planned cells add up to the number of rewards, so it never
    // passes the end.
    auto reward = rewards.begin();
    for (const int cells : rows) {
        SceneObject& row = *Instantiate(*this, _rowTemplate, _rowsRoot->Object());
        for (int place = 0; place < cells; ++place, ++reward) {
            IRewardItemCell& cell = *Instantiate<IRewardItemCell>(*this, reward->RewardCellTemplateLink(), row);
            cell.BuildView(reward->IconLink(), reward->FormattedValue());
            _cells.emplace_back(cell.Transform());
            // Holds the place in the list; OnHide fills in the position.
            _positions.emplace_back(*reward, Vector3());

            // Where the fullest row overflows, the cells of all rows become as narrow as its own.
            auto& layout = cell.Transform().GetComponent<LayoutElement>();
            const Vector2 size = layout.PreferredSize();
            layout.SetPreferredSize({std::min(size.x, WidestCell(std::ranges::max(rows))), size.y});
        }
    }
    OnShow();
}

// Puts each reward into the first row where its own preferred width still fits, else into a new
// row, else into the shortest one. If four cells fit a row and two rows are allowed, nine equal
// rewards give 4 and 4, and the ninth makes the first row 5.
std::vector<int> RewardClaimPopup::PlanRows(const std::vector<RewardItem>& rewards) const
{
    std::vector<int> rows;
    for (const RewardItem& reward : rewards) {
        const float width = reward.RewardCellTemplateLink().GetAsset()->GetComponent<LayoutElement>().PreferredSize().x;
        const auto roomy = std::ranges::find_if(rows, [&](int cells) { return width <= WidestCell(cells + 1); });
        // A first row is made whatever the limit says, so the shortest row below is never sought
        // in an empty list.
        if (roomy != rows.end())
            ++*roomy;
        else if (rows.empty() || std::ssize(rows) < _maxRowsCount)
            rows.push_back(1);
        else
            ++*std::ranges::min_element(rows);
    }
    return rows;
}

// Must be asked for at least one cell. A root 1000 wide with paddings of 20 and a spacing of 10
// leaves four cells (1000 - 70) / 4 = 232.5 each.
float RewardClaimPopup::WidestCell(int cells) const
{
    const auto& row = _rowTemplate->GetComponent<HorizontalLayout>();
    const float gaps = row.Padding().left + row.Padding().right + row.Spacing() * static_cast<float>(cells - 1);
    return (_rowsRoot->Size().x - gaps) / static_cast<float>(cells);
}

void RewardClaimPopup::OnShow()
{
    UiPopup::OnShow();
    PlayInTurn(*this, _cells, DynamicSequenceType::Show, 0, _showDelayBetweenItems);
}

void RewardClaimPopup::OnHide()
{
    // The show animation is finished first, so that the cells are measured at their final places,
    // and the measuring comes before the hide animation moves them.
    CompleteShowSequence();
    for (size_t index = 0; index < _cells.size(); ++index)
        _positions[index].second = Vector3(_cells[index]->GetComponent<RectTransform>().ScreenRect().Center(), 0);
    PlayInTurn(*this, _cells, DynamicSequenceType::Hide, 0, 0);
    UiPopup::OnHide();
}

} // namespace Game

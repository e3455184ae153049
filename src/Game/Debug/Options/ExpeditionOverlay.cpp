#include "Game/Debug/Options/ExpeditionOverlay.h"

#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourServiceLocator.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

#include <fmt/format.h>

namespace Game {

namespace {

constexpr float ROW_HEIGHT = 30;
constexpr float COLLECTED_ROW_HEIGHT = 45;
constexpr float PADDING = 6;
constexpr float LEFT_MARGIN = 10;
constexpr float TEXT_MARGIN = 8;
constexpr float WIDTH = 400;
constexpr float BottomMargin = 10;
constexpr float LabelSize = 14;

/// "Items: 5 (ResLog: 3, ResRubber: 2)"
std::string Describe(const ItemCounts& items)
{
    std::vector<std::string> details;
    for (const auto& [id, amount] : items)
        details.push_back(fmt::format("{}: {}", id, amount));
    const std::string total = fmt::format("Items: {}", TotalOf(items));
    return details.empty() ? total : fmt::format("{} ({})", total, fmt::join(details, ", "));
}

} // namespace

void ExpeditionOverlay::Draw()
{
    if (!_player->PlayerView())
        return;
    const std::map<std::string, std::string> loads = DescribeLoads();
    const float workerHeight = PADDING + ROW_HEIGHT + COLLECTED_ROW_HEIGHT;
    float y = ScreenHeight - BottomMargin - (ROW_HEIGHT + PADDING + workerHeight * static_cast<float>(loads.size()));

    DrawAccumulatedRow(_player->PlayerView()->Id(), y);
    y += ROW_HEIGHT;
    for (const auto& [id, load] : loads) {
        DrawAccumulatedRow(id, y + PADDING);
        DrawCollectedRow(load, y + PADDING + ROW_HEIGHT);
        y += workerHeight;
    }
}

void ExpeditionOverlay::DrawAccumulatedRow(const std::string& id, float y)
{
    const auto& resources = _flammableDrops->EntityResources(id);
    const int value = resources.empty() ? 0 : resources.front().second;
    Score& score = _scores.try_emplace(id, Score{value}).first->second;
    if (value != score.value)
        score = {value, value - score.value};

    const Area text{LEFT_MARGIN + TEXT_MARGIN, y, WIDTH - 2 * TEXT_MARGIN, ROW_HEIGHT};
    Box({LEFT_MARGIN, y, WIDTH, ROW_HEIGHT}, {0, 0, 0, 0.75f});
    Label(text, fmt::format("{} Score: {}", id, value), {.size = LabelSize});
    if (score.diff != 0)
        Label(text, fmt::format("{:+}", score.diff),
              {.size = 12,
               .align = HorizontalAlignment::Right,
               .color = score.diff > 0 ? Color{0.3f, 1, 0.3f} : Color{1, 0.3f, 0.3f}});
}

void ExpeditionOverlay::DrawCollectedRow(const std::string& text, float y)
{
    Box({LEFT_MARGIN, y, WIDTH, COLLECTED_ROW_HEIGHT}, {0, 0, 0, 0.6f});
    Label({LEFT_MARGIN + TEXT_MARGIN, y, WIDTH - 2 * TEXT_MARGIN, COLLECTED_ROW_HEIGHT}, text,
          {.size = LabelSize, .wraps = true});
}

std::map<std::string, std::string> ExpeditionOverlay::DescribeLoads() const
{
    std::map<std::string, std::string> loads;
    for (const Ref<GroupWorkerBase>& worker : _crews->Resolve(GroupWorkerIds::Expedition).SpawnedWorkers()) {
        // In the prison they carry nothing.
        const auto* gatherer = dynamic_cast<const ExpeditionWorkerExpedition*>(worker.Get());
        if (worker)
            loads[worker->Id()] = Describe(gatherer ? gatherer->Load().Items() : ItemCounts());
    }
    return loads;
}

} // namespace Game

#include "Game/Debug/Options/BlockerDebuggerOptions.h"

#include "Game/Base/BlockerService.h"

#include <fmt/format.h>

namespace Game {

void BlockerOverlay::Draw()
{
    constexpr float SQUARE_SIZE = 100, PADDING = 6, TOP_MARGIN = 10;
    constexpr std::array Names{"Dispatcher", "Cinematic", "Tutorial", "Interstitial"};
    static_assert(Names.size() == BlockerService::All.size());
    const Style title{.size = 16, .align = HorizontalAlignment::Center, .verticalAlign = VerticalAlignment::Top};
    const Style ids{.size = 10, .align = HorizontalAlignment::Center, .color = {1, 1, 1, 0.7f}, .wraps = true};

    float x = (ScreenWidth() - ((SQUARE_SIZE + PADDING) * Names.size() - PADDING)) / 2;
    for (size_t index = 0; index < Names.size(); ++index, x += SQUARE_SIZE + PADDING) {
        const BlockerService::Ids& holders = _blockers.GetBlockerIds(BlockerService::All[index]);
        Box({x, TOP_MARGIN, SQUARE_SIZE, SQUARE_SIZE}, holders.empty() ? Color{0, 1, 0, 0.4f} : Color{1, 0, 0, 0.4f});
        Label({x, TOP_MARGIN + 4, SQUARE_SIZE, 20}, Names[index], title);
        Label({x + 2, TOP_MARGIN + 24, SQUARE_SIZE - 4, SQUARE_SIZE - 28}, fmt::to_string(fmt::join(holders, "\n")),
              ids);
    }
}

void BlockerDebuggerOptions::Describe(OptionList& list)
{
    list.In("Blockers").Button("ToggleBlockerOverlay", [this] { ToggleBlockerOverlay(); });
}

void BlockerDebuggerOptions::ToggleBlockerOverlay()
{
    if (_overlay)
        _overlay->Object().Destroy();
    else
        _overlay = DebugOverlay::Create<BlockerOverlay>(*this, "BlockerOverlay", _blockers);
}

} // namespace Game

#pragma once

#include <filesystem>

namespace Game {

/// Fills a data folder with the saves of a player who is at the last step of the main line, has hired every worker and
/// crew, and has let the prison fill. Another process makes them, so that nothing is left in this one's memory.
void SaveFinishedGame(const std::filesystem::path& folder);

} // namespace Game

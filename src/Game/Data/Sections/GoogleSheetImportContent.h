#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// For a tool that imports sections from a spreadsheet. It is no section itself, and the game does not read it.
struct GoogleSheetImportContent {
    std::string SpreadsheetId;
};
BOOST_DESCRIBE_STRUCT(GoogleSheetImportContent, (), (SpreadsheetId))

} // namespace Game

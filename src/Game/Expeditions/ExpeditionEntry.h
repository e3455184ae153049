#pragma once

#include "Game/Modes/ModeEntry.h"

namespace Game {

/// NOT BUILT YET. Builds the level of an expedition.
class ExpeditionEntry final : public ModeEntry {
public:
    using ModeEntry::ModeEntry;
    std::string MusicKey() const override { return "Expedition"; }
    void BuildLevel() override {}
};

} // namespace Game

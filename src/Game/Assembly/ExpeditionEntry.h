#pragma once

#include "Game/Assembly/ModeEntry.h"

namespace Game {

/// NOT BUILT YET. Builds the level of an expedition.
class ExpeditionEntry final : public ModeEntry {
public:
    explicit ExpeditionEntry(Container& scope) : ModeEntry(scope) {}
    std::string MusicKey() const override { return "Expedition"; }
    void BuildLevel() override {}
};

} // namespace Game

#pragma once

#include "Game/Assembly/ModeEntry.h"

namespace Game {

class BlockerService;
class ExpeditionSceneSaveService;
struct ExpeditionsContent;
struct LevelConfig;

/// Builds the level of an expedition: anew for who comes from the prison, and as it was left after a restart.
class ExpeditionEntry final : public ModeEntry {
public:
    ExpeditionEntry(Container& scope, const LevelConfig& level, const ExpeditionsContent& content,
                    ExpeditionSceneSaveService& sceneSave, BlockerService& blockers)
        : ModeEntry(scope), _level(level), _content(content), _sceneSave(sceneSave), _blockers(blockers)
    {
    }

private:
    std::string MusicKey() const override { return "Expedition"; }
    void StartEnter() override;
    void BuildLevel() override;
    void FinishExit() override;

    bool KeepsAdsAway() const;

    const LevelConfig& _level;
    const ExpeditionsContent& _content;
    ExpeditionSceneSaveService& _sceneSave;
    BlockerService& _blockers;
};

} // namespace Game

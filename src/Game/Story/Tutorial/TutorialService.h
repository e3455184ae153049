#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Story/Tutorial/TutorialLineProcessor.h"
#include "Game/World/Stages/ITutorialSkipping.h"

namespace Game {

struct TutorialOptions;

/// Runs the main line of the tutorial, in every mode.
class TutorialService final : public BaseDisposable, public ILevelStarter, public ITutorialSkipping {
public:
    TutorialService(TutorialSaveService& saves, const TutorialOptions& options);

    void StartLevel() override;
    void ExitLevel() override { _run.Reset(); }

    /// For developers: passes all segments through the one with this id, and plays on from there. Nothing
    /// happens if that one is behind us.
    void Skip(const std::string& lastSegment);

    const TutorialLineProcessor& MainLineProcessor() const { return _mainLine; }
    bool IsMainLineSkipping() const override { return _mainLine.IsSkipping(); }

private:
    TutorialSaveService& _saves;
    const TutorialOptions& _options;
    TutorialLineProcessor _mainLine;
    Owned<BaseDisposable> _run{*this};
};

} // namespace Game

#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Story/Tutorial/TutorialLineProcessor.h"

#include <optional>

namespace Game {

class EntitySearchService;
struct TutorialOptions;

/// Plays the crew's line of the tutorial, beside the main one, in each expedition that has the crew's stand.
class ExpeditionTutorialsService final : public BaseDisposable, public ILevelStarter {
public:
    ExpeditionTutorialsService(const EntitySearchService& entities, const TutorialOptions& options)
        : _entities(entities), _options(options)
    {
    }

    void StartLevel() override;
    void ExitLevel() override { _run.Reset(); }

private:
    const EntitySearchService& _entities;
    const TutorialOptions& _options;
    std::optional<TutorialLineProcessor> _line;
    Owned<BaseDisposable> _run{*this};
};

} // namespace Game

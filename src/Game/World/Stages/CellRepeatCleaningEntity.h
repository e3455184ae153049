#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game {

class FeaturesService;
class UpgradesService;
struct CellsContent;

/// Lets cells get dirty again and again, from the upgrade on that the section "Cells" names.
class CellRepeatCleaningEntity final : public BaseDisposable {
public:
    CellRepeatCleaningEntity();

private:
    Inject<const CellsContent> _cellsContent;
    Inject<FeaturesService> _features;
    Inject<UpgradesService> _upgrades;
};

} // namespace Game

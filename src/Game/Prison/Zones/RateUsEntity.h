#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game {

class UpgradesService;
struct GeneralContent;

/// Once the prison has grown far enough, every upgrade is an occasion to ask for a rating. The SDK decides whether the
/// player is really asked.
class RateUsEntity final : public BaseDisposable {
public:
    RateUsEntity();

private:
    void OnUpgrade();

    Inject<GeneralContent> _generalContent;
    Inject<UpgradesService> _upgradesService;
};

} // namespace Game

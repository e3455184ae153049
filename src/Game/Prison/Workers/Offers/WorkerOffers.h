#pragma once

#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

struct WorkersContent;

/// The conditions, trackers and popups of the offers of workers and crews.
void RegisterWorkerOffers();

/// The first type of production worker whom this offer hires.
const std::string* WorkerTypeOfOfferOrNull(const WorkersContent& workers, const std::string& offerId);

} // namespace Game

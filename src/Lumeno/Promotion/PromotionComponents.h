#pragma once

namespace Lumeno {

void RegisterPromotionComponents();

} // namespace Lumeno

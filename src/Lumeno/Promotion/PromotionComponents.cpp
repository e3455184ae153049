#include "Lumeno/Promotion/PromotionComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Lumeno/Promotion/CrossPromo.h"
#include "Lumeno/Promotion/LumenoInterstitialCirclePopup.h"
#include "Lumeno/Promotion/PromoBoxResizer.h"

namespace Lumeno {

void RegisterPromotionComponents()
{
    Engine::RegisterComponent<CrossPromo, LumenoInterstitialCirclePopup, PromoBoxResizer>();
}

} // namespace Lumeno

#include "Lumeno/RemoteConfig.h"

#include <algorithm>

namespace Lumeno {

const RCAdsPlaceDTO* RemoteConfig::findAdsPlace(std::string_view place) const
{
    const auto found = std::ranges::find(ads_places, place, &RCAdsPlaceDTO::place);
    return found != ads_places.end() ? &*found : nullptr;
}

} // namespace Lumeno

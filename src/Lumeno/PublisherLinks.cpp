#include "Lumeno/PublisherLinks.h"

#include "Engine/Core/Files.h"
#include "Engine/Net/Url.h"
#include "Engine/Records/Json.h"

namespace Lumeno {

PublisherLinks PublisherLinks::Read()
{
    constexpr std::string_view File = "publisher/links.json";
    return Engine::FromJson<PublisherLinks>(Engine::Content::Read(File), File, Engine::ReadSettings::Authored());
}

std::string PublisherLinks::StorePageOf(std::string_view appStoreId) const
{
    return storePage.empty() ? "" : storePage + Engine::PercentEncode(appStoreId);
}

} // namespace Lumeno

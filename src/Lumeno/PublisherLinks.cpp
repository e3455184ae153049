#include "Lumeno/PublisherLinks.h"

#include "Engine/Core/Files.h"
#include "Engine/Net/Url.h"
#include "Engine/Records/Json.h"

namespace Lumeno::PublisherLinks {

namespace {

std::string LinkOf(std::string_view page)
{
    constexpr std::string_view File = "publisher/links.json";
    return Engine::FromJson<Engine::JsonValue>(Engine::Content::Read(File), File)[page].AsText();
}

} // namespace

std::string PrivacyPolicy()
{
    return LinkOf("privacyPolicy");
}

std::string Support()
{
    return LinkOf("support");
}

std::string StorePage(std::string_view appStoreId)
{
    const std::string beforeId = LinkOf("storePage");
    return beforeId.empty() ? "" : beforeId + Engine::PercentEncode(appStoreId);
}

std::string LiveRuntimeHost()
{
    return LinkOf("liveRuntimeHost");
}

std::string PromotionHost()
{
    return LinkOf("promotionHost");
}

} // namespace Lumeno::PublisherLinks

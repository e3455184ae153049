#pragma once

#include <string>

/// The addresses of the publisher's pages, from the content. One is empty while there is no such page: show no button
/// for it then. They can be asked for before the SDK has started.
namespace Lumeno::PublisherLinks {

std::string PrivacyPolicy();
std::string Support();
/// Of another app, in the platform's store.
std::string StorePage(std::string_view appStoreId);

/// Of the publisher's web services. See `LumenoConfig`.
std::string LiveRuntimeHost();
std::string PromotionHost();

} // namespace Lumeno::PublisherLinks

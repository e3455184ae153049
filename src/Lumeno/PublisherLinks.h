#pragma once

#include <string>

/// The addresses of the publisher's pages, from the content. One is empty while there is no such page: show no button
/// for it then. They can be asked for before the SDK has started.
namespace Lumeno::PublisherLinks {

std::string PrivacyPolicy();
std::string Support();

} // namespace Lumeno::PublisherLinks

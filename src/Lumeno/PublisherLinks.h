#pragma once

#include <boost/describe.hpp>

#include <string>
#include <string_view>

namespace Lumeno {

/// The addresses of the publisher's pages and web services. One is empty while there is no such page: show no button
/// for it then.
struct PublisherLinks {
    /// From the content, even before the SDK has started. It is read anew each time, so keep what you ask more than
    /// once.
    static PublisherLinks Read();

    /// Of another app, in the platform's store.
    std::string StorePageOf(std::string_view appStoreId) const;

    std::string privacyPolicy;
    std::string support;
    /// An app's id follows it.
    std::string storePage;
    /// See `LumenoConfig`.
    std::string liveRuntimeHost;
    std::string promotionHost;
};
BOOST_DESCRIBE_STRUCT(PublisherLinks, (), (privacyPolicy, support, storePage, liveRuntimeHost, promotionHost))

} // namespace Lumeno

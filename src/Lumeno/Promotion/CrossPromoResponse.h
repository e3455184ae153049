/*
 * Models the reply that lists the apps to promote, and maps it to JSON. `CrossPromoResponse` is
 * the root and holds one line for each app; the descriptions name the members that take part, and
 * the `StoredAs` entries at the end give their keys. A new member has to be described, and needs
 * an entry if its key differs from its name.
 */
#pragma once

#include "Engine/Records/JsonValue.h"
#include "Engine/Records/TypeOf.h"

#include <string>
#include <vector>

namespace Lumeno {

/// One app that the publisher promotes.
struct CrossPromoResponseLine {
    // Names the creative's file through `GetLocalName`, and `CreativeCache` reads it back from
    // there.
    std::string ExternalId;
    std::string AppTitle;
    std::string AppStoreId;
    std::string AppScheme;
    std::string ClickUrl;
    std::string ImpressionUrl;
    std::string ResultUrl;
    std::string CreativeText;
    std::string CreativeButton;
    // Just "video" gives the file a suffix: id "A1" becomes "crosspromo_A1.mp4", and with another
    // type "crosspromo_A1", which the cache does not list among its videos.
    std::string CreativeType;
    std::string CreativeUrl;
    bool HasCatalog = false;
    /// Only handed on to the catalogue.
    Engine::JsonValue CatalogParams;

    // These two are not part of the reply.
    bool WasLoaded = false;
    bool WasInstalled = false;

    // False for a line fresh from the reply, until its `WasLoaded` is set.
    bool IsReady() const { return WasLoaded && !WasInstalled; }

    /// Of its creative's file.
    std::string GetLocalName() const { return "crosspromo_" + ExternalId + (CreativeType == "video" ? ".mp4" : ""); }
};
// Leaves out the two flags, which would otherwise count as part of the reply.
BOOST_DESCRIBE_STRUCT(CrossPromoResponseLine, (),
                      (ExternalId, AppTitle, AppStoreId, AppScheme, ClickUrl, ImpressionUrl, ResultUrl, CreativeText,
                       CreativeButton, CreativeType, CreativeUrl, HasCatalog, CatalogParams))

struct CrossPromoResponse {
    std::vector<CrossPromoResponseLine> Lines;
};
BOOST_DESCRIBE_STRUCT(CrossPromoResponse, (), (Lines))

} // namespace Lumeno

// These entries stand outside `Lumeno` because a template can only be specialised in a namespace
// that encloses its own.
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponse::Lines> = {.name = "lines"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::ExternalId> = {.name = "external_id"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::AppTitle> = {.name = "app_title"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::AppStoreId> = {.name =
                                                                                                     "app_store_id"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::AppScheme> = {.name = "app_scheme"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::ClickUrl> = {.name = "click_url"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::ImpressionUrl> = {
    .name = "impression_url"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::ResultUrl> = {.name = "result_url"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::CreativeText> = {.name =
                                                                                                       "creative_text"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::CreativeButton> = {
    .name = "creative_button"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::CreativeType> = {.name =
                                                                                                       "creative_type"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::CreativeUrl> = {.name =
                                                                                                      "creative_url"};
// This key and the next are in camel case, unlike the snake case of the other keys of a line.
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::HasCatalog> = {.name = "hasCatalog"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::CrossPromoResponseLine::CatalogParams> = {
    .name = "catalogParams"};

/*
 * Keeps one identity for the whole process and refuses to hand out an empty application key.
 */
#include "KorvaneServices/Common/KorvaneAppInfo.h"

#include <stdexcept>

namespace KorvaneServices {

KorvaneAppInfo& KorvaneAppInfo::Instance()
{
    static KorvaneAppInfo instance;
    return instance;
}

const std::string& KorvaneAppInfo::GetRequiredAppKey() const
{
    return RequireAppKey(AppKey());
}

const std::string& RequireAppKey(const std::string& appKey)
{
    if (appKey.empty())
        throw std::logic_error("AppKey is null or empty.");
    // This is the caller's own string, so the reference is good only as long as that string lives.
    return appKey;
}

} // namespace KorvaneServices

/*
 * Goes through the system's network interfaces and calls the device connected if one of them is
 * running, has an IP address and is not the loopback. The answer is kept for two seconds, but a
 * simulated network goes before it and leaves it untouched.
 */
#include "Engine/Net/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <chrono>

namespace Engine {
namespace {

constexpr std::chrono::seconds AnswerLasts(2);

bool LeadsOutside(const ifaddrs& entry)
{
    // The system lists interfaces without an address too, with a null pointer.
    const bool hasAddress =
        entry.ifa_addr && (entry.ifa_addr->sa_family == AF_INET || entry.ifa_addr->sa_family == AF_INET6);
    return hasAddress && (entry.ifa_flags & IFF_RUNNING) && !(entry.ifa_flags & IFF_LOOPBACK);
}

bool AskSystem()
{
    ifaddrs* entries = nullptr;
    if (getifaddrs(&entries) != 0)
        return true; // a request that fails tells more than one that is never made

    bool reachable = false;
    for (const ifaddrs* entry = entries; entry; entry = entry->ifa_next)
        reachable = reachable || LeadsOutside(*entry);
    freeifaddrs(entries);
    return reachable;
}

} // namespace

bool IsNetworkReachable()
{
    if (const SimulatedNetwork* simulated = SimulatedNetwork::CurrentOrNull())
        return simulated->reachable;

    static bool answer = false;
    // Starts at the clock's zero, so the first call asks.
    static std::chrono::steady_clock::time_point goodUntil;
    if (const auto now = std::chrono::steady_clock::now(); now >= goodUntil) {
        answer = AskSystem();
        goodUntil = now + AnswerLasts;
    }
    return answer;
}

} // namespace Engine

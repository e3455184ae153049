/*
 * Finds a text setting by a name known only at run time, by walking the described members of
 * `LumenoGameConfig`.
 */
#include "Lumeno/LumenoGameConfig.h"

#include <boost/mp11/algorithm.hpp>

#include <algorithm>

namespace Lumeno {

const std::string* FindTextOrNull(const LumenoGameConfig& config, std::string_view name)
{
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    const std::string* text = nullptr;
    using Members = boost::describe::describe_members<LumenoGameConfig, boost::describe::mod_public>;
    boost::mp11::mp_for_each<Members>([&](auto member) {
        // Booleans drop out at compile time, so "OffersDebugOn" gives null, just as an unknown
        // name does.
        if constexpr (std::is_same_v<decltype(config.*member.pointer), const std::string&>)
            if (std::ranges::equal(std::string_view(member.name), name, {}, lower, lower))
                text = &(config.*member.pointer);
    });
    return text;
}

} // namespace Lumeno

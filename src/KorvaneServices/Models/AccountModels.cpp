/*
 * Turns a user into one line of text, made of `Name: value, ` pairs in alphabetical order.
 */
#include "KorvaneServices/Models/AccountModels.h"

namespace KorvaneServices {

std::string ApiUser::ToString() const
{
    // Numbers and flags become text here, so that one loop can treat all members alike.
    const std::pair<const char*, OptionalText> members[] = {
        {"AppleId", AppleId},
        {"AvatarUrl", AvatarUrl},
        {"CreateTime", CreateTime},
        {"DisplayName", DisplayName},
        {"EdgeCount", std::to_string(EdgeCount)},
        {"FacebookId", FacebookId},
        {"FacebookInstantGameId", FacebookInstantGameId},
        {"GamecenterId", GameCenterId},
        {"GoogleId", GoogleId},
        {"Id", Id},
        {"LangTag", LangTag},
        {"Location", Location},
        {"Metadata", Metadata},
        {"Online", Online ? "True" : "False"},
        {"SteamId", SteamId},
        {"Timezone", Timezone},
        {"UpdateTime", UpdateTime},
        {"Username", Username},
    };
    std::string text;
    // An absent value leaves its name in place, as in `Id: , `, and the text ends with a comma and
    // a space.
    for (const auto& [name, value] : members)
        text += fmt::format("{}: {}, ", name, value.value_or(""));
    return text;
}

} // namespace KorvaneServices

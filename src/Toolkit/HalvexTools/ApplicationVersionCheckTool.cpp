/*
 * Cuts versions down to three parts and compares the program's with two minimums. The forced one
 * is tested first, so it wins when the program is below both.
 */
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

#include "Engine/Core/Application.h"

namespace HalvexTools::ApplicationVersionCheckTool {
namespace {

Version CreateVersion(std::string_view text)
{
    constexpr int SignificantParts = 3;
    // Stops at the third dot: "1.18.3.x" becomes "1.18.3", so an unreadable fourth part does no
    // harm. With fewer dots the whole text is kept.
    size_t length = 0;
    for (int dots = 0; length < text.size(); ++length)
        if (text[length] == '.' && ++dots == SignificantParts)
            break;
    return Version::TryParse(text.substr(0, length)).value_or(EmptyVersion);
}

} // namespace

Version GetCurrentVersion()
{
    return CreateVersion(Engine::Application::Version());
}

UpdateType CheckVersionUpdateRequired(std::string_view application, std::string_view soft, std::string_view force)
{
    const Version current = CreateVersion(application);
    if (current < CreateVersion(force))
        return UpdateType::ForceUpdateVersion;
    if (current < CreateVersion(soft))
        return UpdateType::SoftUpdateVersion;
    return UpdateType::None;
}

} // namespace HalvexTools::ApplicationVersionCheckTool

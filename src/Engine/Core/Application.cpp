/*
 * Hands out the version text that the build defines as `WARDEN_VERSION`.
 */
#include "Engine/Core/Application.h"

namespace Engine {

std::string_view Application::Version()
{
    return WARDEN_VERSION;
}

} // namespace Engine

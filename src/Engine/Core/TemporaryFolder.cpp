#include "Engine/Core/TemporaryFolder.h"

#include "Engine/Core/Random.h"

namespace Engine {

TemporaryFolder::TemporaryFolder() : _path(std::filesystem::temp_directory_path() / ("warden-" + Random::NewGuid()))
{
    std::filesystem::create_directory(_path);
}

TemporaryFolder::~TemporaryFolder()
{
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
}

} // namespace Engine

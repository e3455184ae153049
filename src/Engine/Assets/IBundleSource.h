#pragma once

#include "Engine/Core/Task.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// A download that runs. Letting go of it abandons it.
class IBundleDownload {
public:
    virtual ~IBundleDownload() = default;

    virtual bool IsDone() const = 0;
    virtual bool Succeeded() const = 0;
    /// From 0 to 1.
    virtual float Progress() const = 0;
};

/// Where content comes from that is not shipped with the program.
class IBundleSource {
public:
    virtual ~IBundleSource() = default;

    /// How many bytes the labels still need. None if that can't be found out.
    virtual Task<std::optional<int64_t>> GetDownloadSizeAsync(std::vector<std::string> labels) = 0;

    virtual std::unique_ptr<IBundleDownload> StartDownload(const std::vector<std::string>& labels) = 0;
};

} // namespace Engine

#pragma once

#include "Engine/Core/Subject.h"

#include <cstdint>
#include <string>

namespace AssetResources {

/// How far the download of one label has come.
class DownloadingBundleInfo {
public:
    explicit DownloadingBundleInfo(std::string label) : _label(std::move(label)) {}

    const std::string& Label() const { return _label; }
    /// From 0 to 1.
    float Percent() const { return _percent; }
    /// Its bundles are on the device.
    bool Loaded() const { return _loaded; }
    /// Its equal share of the bytes of its batch.
    int64_t DownloadSize() const { return _downloadSize; }
    bool IsStartedDownloading() const { return _isStartedDownloading; }

    Engine::Subject<float> OnProgressChanged;
    Engine::Subject<> OnLoaded;

private:
    friend class AssetsDownloadService;

    std::string _label;
    float _percent = 0;
    int64_t _downloadSize = 0;
    bool _loaded = false;
    bool _isStartedDownloading = false;
};

} // namespace AssetResources

#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"

namespace Game {

/// Adds the remote configuration to a report, without the server's key and the player's id.
class RemoteConfigProvider final : public BaseDisposable, public CustomLoggerCollector::IDiagnosticFileProvider {
public:
    RemoteConfigProvider();

    bool InArchive() const override { return false; }
    /// One file. None before there is a configuration, or after a failure.
    Task<std::vector<CustomLoggerCollector::FileInfo>> GetFiles() override;
    void Clean() override;

private:
    std::filesystem::path _tempDirectory;
};

} // namespace Game

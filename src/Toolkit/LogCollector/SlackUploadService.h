#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Net/HttpClient.h"
#include "Toolkit/LogCollector/SlackConfig.h"

#include <filesystem>
#include <optional>
#include <vector>

namespace Engine {
class JsonValue;
}

namespace CustomLoggerCollector {

struct SlackFile {
    /// Without a title, it is the file's name.
    explicit SlackFile(std::filesystem::path filePath, std::optional<std::string> title = {},
                       std::optional<std::string> content = {})
        : FilePath(std::move(filePath)),
          Title(title.value_or(FilePath.filename().string())),
          Content(std::move(content))
    {
    }

    /// Read only if there is no `Content`.
    std::filesystem::path FilePath;
    std::string Title;
    std::optional<std::string> Content;
};

/// Posts files with one comment to a chat channel. For each it asks for an address and sends the bytes there; one last
/// call shares them all.
class SlackUploadService final : public Engine::BaseDisposable {
public:
    explicit SlackUploadService(const SlackConfig& config) : _config(config) {}

    /// Whether the post was accepted; the log says why not. A file that is missing or empty, or gets no address, is
    /// left out. Any other failure ends the post, and nothing is shared.
    Engine::Task<bool> SendFilesAsync(std::vector<SlackFile> files, std::string message);
    Engine::Task<bool> SendFileAsync(SlackFile file, std::string message);

private:
    struct UploadUrlInfo {
        std::string UploadUrl;
        std::string FileId;
    };

    struct UploadedFileInfo {
        std::string FileId;
        std::string Title;
    };

    Engine::Task<std::optional<UploadedFileInfo>> UploadSingleFile(SlackFile file);
    Engine::Task<std::optional<UploadUrlInfo>> GetUploadUrl(std::string filename, size_t length);
    Engine::Task<bool> CompleteUpload(std::vector<UploadedFileInfo> files, std::string message);
    Engine::Task<Engine::JsonValue> CallAsync(std::string method, std::string contentType, std::string body);
    Engine::Task<std::string> PostAsync(std::string url, Engine::HttpHeaders headers, std::string body);
    void Warn(std::string text) const;

    SlackConfig _config;
    Engine::Owned<Engine::HttpClient> _http{*this, Engine::Make<Engine::HttpClient>()};
};

} // namespace CustomLoggerCollector

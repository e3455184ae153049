#include "Toolkit/LogCollector/SlackUploadService.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Worker.h"
#include "Engine/Net/Url.h"
#include "Engine/Records/Json.h"

namespace CustomLoggerCollector {

using namespace Engine;

namespace {

constexpr std::chrono::seconds RequestTimeout{60};

std::string TextOrEmpty(const JsonValue& value)
{
    return value.IsText() ? value.AsText() : "";
}

bool IsHttps(const std::string& url)
{
    const std::optional<UrlOrigin> origin = ParseOrigin(url);
    return origin && origin->scheme == "https";
}

std::string Quoted(const std::string& text)
{
    std::string quoted;
    for (const char character : ToJson(text))
        quoted += character == '/' ? std::string("\\/") : std::string(1, character);
    return quoted;
}

} // namespace

Task<bool> SlackUploadService::SendFileAsync(SlackFile file, std::string message)
{
    return SendFilesAsync({std::move(file)}, std::move(message));
}

Task<bool> SlackUploadService::SendFilesAsync(std::vector<SlackFile> files, std::string message)
{
    if (!_config.IsComplete()) {
        Warn("Nothing is posted without a token and a channel.");
        co_return false;
    }
    try {
        std::vector<UploadedFileInfo> uploaded;
        for (SlackFile& file : files) {
            const auto uploading = UploadSingleFile(std::move(file));
            const std::optional<UploadedFileInfo> info = co_await uploading;
            if (info)
                uploaded.push_back(*info);
        }
        if (uploaded.empty())
            co_return false;
        const Task<bool> completing = CompleteUpload(std::move(uploaded), std::move(message));
        co_return co_await completing;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& error) {
        Warn(fmt::format("The post has failed: {}", error.what()));
    }
    co_return false;
}

Task<std::optional<SlackUploadService::UploadedFileInfo>> SlackUploadService::UploadSingleFile(SlackFile file)
{
    if (!file.Content && std::filesystem::exists(file.FilePath)) {
        const Task<std::string> reading = OnWorker([path = file.FilePath] { return ReadFile(path); });
        file.Content = co_await reading;
    }
    if (!file.Content || file.Content->empty())
        co_return std::nullopt;

    const auto asking = GetUploadUrl(file.Title, file.Content->size());
    const std::optional<UploadUrlInfo> place = co_await asking;
    if (!place)
        co_return std::nullopt;

    const auto sending =
        PostAsync(place->UploadUrl, {{"Content-Type", "application/octet-stream"}}, std::move(*file.Content));
    co_await sending;
    co_return UploadedFileInfo{place->FileId, file.Title};
}

Task<std::optional<SlackUploadService::UploadUrlInfo>> SlackUploadService::GetUploadUrl(std::string filename,
                                                                                        size_t length)
{
    const auto calling = CallAsync("files.getUploadURLExternal", "application/x-www-form-urlencoded",
                                   fmt::format("filename={}&length={}", PercentEncode(filename), length));
    const JsonValue reply = co_await calling;
    const UploadUrlInfo place{TextOrEmpty(reply["upload_url"]), TextOrEmpty(reply["file_id"])};
    if (place.FileId.empty() || !IsHttps(place.UploadUrl)) {
        Warn(fmt::format("'{}' is left out, for it was given no https address. {}", filename,
                         TextOrEmpty(reply["error"])));
        co_return std::nullopt;
    }
    co_return place;
}

Task<bool> SlackUploadService::CompleteUpload(std::vector<UploadedFileInfo> files, std::string message)
{
    std::string list;
    for (const UploadedFileInfo& file : files)
        list += fmt::format(R"({}{{"id":{},"title":{}}})", list.empty() ? "" : ",", ToJson(file.FileId),
                            Quoted(file.Title));
    const auto calling = CallAsync("files.completeUploadExternal", "application/json; charset=utf-8",
                                   fmt::format(R"({{"files":[{}],"channel_id":{},"initial_comment":{}}})", list,
                                               ToJson(_config.ChannelId), Quoted(message)));
    const JsonValue reply = co_await calling;

    // A refusal comes with the status 200 too.
    const bool isAccepted = reply["ok"] == JsonValue(true);
    if (!isAccepted)
        Warn(fmt::format("The post was refused. {}", TextOrEmpty(reply["error"])));
    co_return isAccepted;
}

/// A reply that is no JSON counts as one without members.
Task<JsonValue> SlackUploadService::CallAsync(std::string method, std::string contentType, std::string body)
{
    const auto posting =
        PostAsync(_config.ApiUrl + method,
                  {{"Content-Type", contentType}, {"Authorization", "Bearer " + _config.BotToken}}, std::move(body));
    const std::string reply = co_await posting;
    try {
        co_return FromJson<JsonValue>(reply, method);
    } catch (const JsonError&) {
        co_return JsonValue();
    }
}

Task<std::string> SlackUploadService::PostAsync(std::string url, HttpHeaders headers, std::string body)
{
    const auto sending = _http->SendAsync({.method = "POST",
                                           .url = std::move(url),
                                           .headers = std::move(headers),
                                           .body = std::move(body),
                                           .timeout = RequestTimeout});
    const HttpResponse response = co_await sending;
    if (response.status / 100 != 2)
        throw std::runtime_error(fmt::format("the server has answered with the status {}", response.status));
    co_return response.body;
}

// What a server says may repeat the token.
void SlackUploadService::Warn(std::string text) const
{
    const std::string& token = _config.BotToken;
    for (size_t at = text.find(token); !token.empty() && at != text.npos; at = text.find(token, at + 3))
        text.replace(at, token.size(), "***");
    Log::Warning("Slack: {}", text);
}

} // namespace CustomLoggerCollector

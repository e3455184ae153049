#include "Toolkit/LogCollector/FakeSlack.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Records/Json.h"

#include <fmt/core.h>

#include <cstdlib>

namespace CustomLoggerCollector {

using namespace Engine;

namespace {

JsonValue LastPost(const LoopbackServer& wire)
{
    JsonValue post;
    for (const ReceivedRequest& request : wire.Requests())
        if (request.path == "/api/files.completeUploadExternal")
            post = FromJson<JsonValue>(request.body, "the post");
    return post;
}

} // namespace

FakeSlack::FakeSlack()
{
    wire.AnswerWith(
        [uploads = wire.Url("/upload/"), files = 0](const ReceivedRequest& request) mutable -> ScriptedAnswer {
            if (request.path.starts_with("/upload/"))
                return {.status = FindHeader(request.headers, "Authorization") ? 400 : 200};
            if (FindHeader(request.headers, "Authorization") != std::string("Bearer ") + Token)
                return {.body = R"({"ok":false,"error":"invalid_auth"})"};
            ++files;
            return {.body = fmt::format(R"({{"ok":true,"upload_url":"{0}F{1}","file_id":"F{1}"}})", uploads, files)};
        });
}

std::vector<FakeSlack::File> FakeSlack::Files() const
{
    std::vector<File> files;
    const JsonValue post = LastPost(wire);
    if (post.IsNull())
        return files;
    for (const JsonValue& file : post["files"].AsArray())
        for (const ReceivedRequest& request : wire.Requests())
            if (request.path == "/upload/" + file["id"].AsText())
                files.push_back({file["title"].AsText(), request.body});
    return files;
}

std::string FakeSlack::Comment() const
{
    const JsonValue post = LastPost(wire);
    return post.IsNull() ? "" : post["initial_comment"].AsText();
}

std::map<std::string, std::string> FakeSlack::Unzip(std::string_view archive)
{
    const TemporaryFolder folder;
    WriteFile(folder.Path() / "archive.zip", archive);
    if (std::system(fmt::format("cd '{}' && python3 -m zipfile -e archive.zip out", folder.Path().string()).c_str()) !=
        0)
        throw std::runtime_error("Python can't open the archive");

    std::map<std::string, std::string> contents;
    for (const auto& entry : std::filesystem::directory_iterator(folder.Path() / "out"))
        contents[entry.path().filename()] = ReadFile(entry.path());
    return contents;
}

} // namespace CustomLoggerCollector

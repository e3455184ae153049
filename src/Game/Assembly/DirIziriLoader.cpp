/*
 * Builds the configuration in one pass over the sections, preferring a usable remote text to the
 * built-in file. The inputs are gathered in a Parsing object whose call operator does the work, so
 * the same code runs on a worker for the game and directly for LoadEditor.
 */
#include "Game/Assembly/DirIziriLoader.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Worker.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Base/ProgressReporter.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {
namespace {

// Nothing thrown here is caught in the loop, so a missing or unreadable file ends the whole load.
void ReadBuiltIn(DirIziri& root, const SectionInfo& section)
{
    const std::string path = fmt::format("sections/{}.json", section.name);
    if (!Content::Exists(path))
        throw std::runtime_error(fmt::format("Not found resource: {}", section.name));
    section.read(root, Content::Read(path), path, ReadSettings::Sections());
}

bool TryReadRemote(DirIziri& root, const SectionInfo& section, const Lumeno::LumenoGameConfig& remote)
{
    const std::string* text = Lumeno::FindTextOrNull(remote, section.name);
    // An empty text counts as absent and is not logged.
    if (!text || text->empty())
        return false;
    try {
        section.read(root, *text, fmt::format("The remote section '{}'", section.name), ReadSettings::Sections());
        return true;
    } catch (const JsonError& error) {
        // The failed read has left the field untouched, so the caller can fill it from the
        // built-in file.
        Log::Error("Falling back to the built-in section. {}", error.what());
        return false;
    }
}

/// Owns all that it uses, for it may outlast the load that started it.
struct Parsing {
    // Set when the object is constructed, on the thread that starts the load, so the worker never
    // makes the first call to AllSections.
    std::span<const SectionInfo> sections = AllSections();
    Lumeno::LumenoGameConfig remote;
    std::shared_ptr<ProgressReporter> progress;

    std::shared_ptr<DirIziri> operator()() const
    {
        auto root = std::make_shared<DirIziri>();
        float done = 0;
        for (const SectionInfo& section : sections) {
            if (TryReadRemote(*root, section, remote))
                root->RemoteSections.emplace_back(section.name);
            else
                ReadBuiltIn(*root, section);
            // Counted before dividing: the first of 31 sections reports 1/31 and the last exactly
            // 1.
            if (progress)
                progress->Report(++done / static_cast<float>(sections.size()));
        }
        return root;
    }
};

} // namespace

Task<std::shared_ptr<DirIziri>> DirIziriLoader::LoadGameAsync(std::shared_ptr<ProgressReporter> progressReporter,
                                                              CancellationToken)
{
    Parsing parsing{.remote = Lumeno::gameConfig(), .progress = std::move(progressReporter)};
    const Task<std::shared_ptr<DirIziri>> parsed = OnWorker(std::move(parsing));
    co_return co_await parsed;
}

std::shared_ptr<DirIziri> DirIziriLoader::LoadEditor()
{
    // With an empty remote configuration each section comes from its file, and without a reporter
    // progress is skipped.
    return Parsing()();
}

} // namespace Game

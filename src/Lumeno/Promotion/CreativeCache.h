#pragma once

#include "Engine/Core/Task.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Lumeno {

struct CrossPromoResponseLine;

/// The files of the promoted apps' creatives, in the data folder. Its operations throw when the disk refuses.
class CreativeCache {
public:
    explicit CreativeCache(std::filesystem::path folder) : _folder(std::move(folder)) {}

    /// Ids come from the network, and become part of a file's name.
    static bool IsSafeId(std::string_view externalId);

    /// Those with an earlier kind of name, and those whose writing was cut short.
    void RemoveLeftovers() const;

    /// Of the videos, sorted.
    std::vector<std::string> ExternalIds() const;
    void Remove(const std::string& externalId) const;

    std::filesystem::path FileOf(const CrossPromoResponseLine& line) const;
    bool Has(const CrossPromoResponseLine& line) const;
    /// The file is whole from the moment that it has its name.
    Engine::Task<> WriteAsync(const CrossPromoResponseLine& line, std::string bytes) const;

private:
    std::vector<std::string> Names(std::string_view prefix, std::string_view suffix) const;

    std::filesystem::path _folder;
};

} // namespace Lumeno

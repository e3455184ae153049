#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Where he is sent to a building site, he walks up to it, hands in what he has, waits, and finishes it. He pays for
/// nothing that he lacks, and skips no time.
class Build final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override;

private:
    /// When he last came to the site or tapped there.
    double _arrival = 0;
    /// The title of the quest for which he has been there in vain.
    std::string _seenQuest;
};

} // namespace Game::Deeds

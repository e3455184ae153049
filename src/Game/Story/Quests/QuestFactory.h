#pragma once

#include <memory>

namespace Game {

class QuestBase;
struct QuestConfigBase;

/// Makes the kind of quest that a configuration asks for, with the services of the running mode.
class QuestFactory final {
public:
    /// It is initialised, and may thereby be completed already. The configuration must outlive it.
    std::shared_ptr<QuestBase> CreateQuest(const QuestConfigBase& config) const;
};

} // namespace Game

#pragma once

#include "Game/Base/ILevelStateFixer.h"

namespace Game {

class TutorialSaveService;
struct TutorialContent;

/// Before the prison is built, gives back what finished segments of the main line have built, released or switched on,
/// wherever the saves lack it: a record was damaged, or a new version has moved a step into a segment that this player
/// has behind him. Goods are not given again. Where nothing is missing, it writes nothing.
class LostProgressRestorer final : public ILevelStateFixer {
public:
    LostProgressRestorer(const TutorialContent& tutorial, const TutorialSaveService& progress)
        : _tutorial(tutorial), _progress(progress)
    {
    }

    /// Before anybody who reads what it repairs.
    int Priority() const override { return 0; }
    void FixState() override;

private:
    const TutorialContent& _tutorial;
    const TutorialSaveService& _progress;
};

} // namespace Game

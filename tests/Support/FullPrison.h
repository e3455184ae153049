#pragma once

#include "Game/Base/Prelude.h"

namespace Engine {
class ContainerBuilder;
class Preferences;
} // namespace Engine

namespace Game {

/// Saves a finished prison: every zone and cell at its last stage with the largest furniture, all clerks and cleaners
/// hired, no fog or rubble. With inmates in its first beds, prisoners keep coming; without any, nobody does.
void SaveFullPrison(Preferences& preferences, int inmates = 0);

/// On top of that: prisoners have needs and pay rent, and the nurse and the free workers are at work. No needs room is
/// beyond that stage.
void SaveNeedsInUse(Preferences& preferences, int roomStage = 2);

/// Saves that all its rubble is gone. The fogs and path blockers behind it then go by themselves.
void SaveRubbleCleared(Preferences& preferences);

/// For the mode's scope: prisoners come as at this level of the prison, however far the tutorial is.
void FixPrisonLevel(ContainerBuilder& builder, int level);

/// From here on all kinds of prisoners come, and stay long enough to fill the cells.
inline constexpr int FullPrisonLevel = 13;

} // namespace Game

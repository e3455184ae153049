/*
 * Finds the values of a prisoner in two steps: the list of its arrival level, then the entry of
 * its kind in that list. The overload for a save only unpacks those two keys.
 */
#include "Game/Data/Sections/PrisonersContent.h"

#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/PrisonersSaveData.h"

namespace Game {

const PrisonerLevelContent& PrisonersContent::GetPrisoner(int prisonLevelWhenArrived, PrisonerType type) const
{
    const auto& kinds = GetEntry(PrisonersByPrisonLevel, prisonLevelWhenArrived, "Prisoners.PrisonersByPrisonLevel");
    // Prisoners ask in every frame, so the place is only worded for the error.
    if (const PrisonerLevelContent* kind = FindEntryOrNull(kinds, type, &PrisonerLevelContent::Type))
        return *kind;
    // Reached only when the kind is absent: the search is repeated for its exception, which then
    // names a place such as "Prisoners.PrisonersByPrisonLevel.3".
    return GetEntry(kinds, type, &PrisonerLevelContent::Type,
                    "Prisoners.PrisonersByPrisonLevel." + std::to_string(prisonLevelWhenArrived));
}

const PrisonerLevelContent& PrisonersContent::GetPrisoner(const PrisonerSaveData& save) const
{
    return GetPrisoner(save.PrisonLevelWhenArrived, save.PrisonerType);
}

} // namespace Game

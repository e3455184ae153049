/*
 * Looks up prisoner skins by id and draws skins, first names and surnames at random. First names
 * and surnames have the same shape, one list for each gender, so both go through the same two
 * helpers, which take the lists and the place to name in an error. What the draws return are
 * references into the content, so they last only as long as its vectors stay unchanged.
 */
#include "Game/Data/Sections/PrisonersSkinsContent.h"

#include "Engine/Core/Random.h"
#include "Game/Base/Lookup.h"

#include <fmt/core.h>

namespace Game {
namespace {

constexpr std::string_view NamesPlace = "Prisoners.Skins.PrisonersNames";
constexpr std::string_view SurnamesPlace = "Prisoners.Skins.PrisonersSurnames";

const std::vector<std::string>& NamesOf(PrisonerGender gender, const std::vector<PrisonersNamesContent>& lists,
                                        std::string_view place)
{
    return GetEntry(lists, gender, &PrisonersNamesContent::Gender, place).AvailableNames;
}

const std::string& AnyNameOf(PrisonerGender gender, const std::vector<PrisonersNamesContent>& lists,
                             std::string_view place)
{
    const std::vector<std::string>& names = NamesOf(gender, lists, place);
    // A gender may be listed with no names at all, and then there is no index to draw.
    if (names.empty())
        throw std::out_of_range(fmt::format("{} has an empty list for '{}'.", place, EnumName(gender)));
    // The size serves as an exclusive upper end: three names give the index 0, 1 or 2.
    return names[Random::Range(0, static_cast<int>(names.size()))];
}

} // namespace

// For callers that can cope with an id that is no longer listed; `GetSkin` is the strict form.
const PrisonerSkinContent* PrisonersSkinsContent::GetDataByID(std::string_view skinId) const
{
    return FindEntryOrNull(DefaultPrisonersSkins, skinId, &PrisonerSkinContent::TemplateID);
}

const PrisonerSkinContent& PrisonersSkinsContent::GetSkin(std::string_view skinId) const
{
    return GetEntry(DefaultPrisonersSkins, skinId, &PrisonerSkinContent::TemplateID,
                    "Prisoners.Skins.DefaultPrisonersSkins");
}

const PrisonerSkinContent& PrisonersSkinsContent::GetRandomSkin() const
{
    if (DefaultPrisonersSkins.empty())
        throw std::out_of_range("Prisoners.Skins.DefaultPrisonersSkins is empty.");
    return DefaultPrisonersSkins[Random::Range(0, static_cast<int>(DefaultPrisonersSkins.size()))];
}

const std::string& PrisonersSkinsContent::GetRandomName(PrisonerGender gender) const
{
    return AnyNameOf(gender, PrisonersNames, NamesPlace);
}

const std::string& PrisonersSkinsContent::GetRandomSurname(PrisonerGender gender) const
{
    return AnyNameOf(gender, PrisonersSurnames, SurnamesPlace);
}

bool PrisonersSkinsContent::IsNameSuitableForGender(PrisonerGender gender, std::string_view nameToCheck) const
{
    // Surnames are searched only if no first name matches. An empty list just gives no match, but
    // a gender without an entry throws, even in this yes-or-no question.
    return std::ranges::count(NamesOf(gender, PrisonersNames, NamesPlace), nameToCheck) > 0 ||
           std::ranges::count(NamesOf(gender, PrisonersSurnames, SurnamesPlace), nameToCheck) > 0;
}

} // namespace Game

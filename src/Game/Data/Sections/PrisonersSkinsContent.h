#pragma once

#include "Game/Data/Values/PrisonerType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace Game {

struct PrisonerSkinContent {
    /// Saved with each prisoner.
    std::string TemplateID;
    AssetLink<Template> TemplateLink;
    AssetLink<Sprite> PhotoRef;
    PrisonerGender Gender = PrisonerGender::Male;
};
BOOST_DESCRIBE_STRUCT(PrisonerSkinContent, (), (TemplateID, TemplateLink, PhotoRef, Gender))

struct PrisonersNamesContent {
    PrisonerGender Gender = PrisonerGender::Male;
    /// Keys of texts.
    std::vector<std::string> AvailableNames;
};
BOOST_DESCRIBE_STRUCT(PrisonersNamesContent, (), (Gender, AvailableNames))

/// How prisoners look and what they are called. Asking for the names of a gender that has none throws.
struct PrisonersSkinsContent {
    std::vector<PrisonerSkinContent> DefaultPrisonersSkins;
    std::vector<PrisonersNamesContent> PrisonersNames;
    std::vector<PrisonersNamesContent> PrisonersSurnames;

    /// Null for an unknown id.
    const PrisonerSkinContent* GetDataByID(std::string_view skinId) const;

    /// Throws for one.
    const PrisonerSkinContent& GetSkin(std::string_view skinId) const;

    const PrisonerSkinContent& GetRandomSkin() const;
    const std::string& GetRandomName(PrisonerGender gender) const;
    const std::string& GetRandomSurname(PrisonerGender gender) const;

    /// Whether it is among the first names or the surnames of that gender.
    bool IsNameSuitableForGender(PrisonerGender gender, std::string_view nameToCheck) const;
};
BOOST_DESCRIBE_STRUCT(PrisonersSkinsContent, (), (DefaultPrisonersSkins, PrisonersNames, PrisonersSurnames))

} // namespace Game

/*
 * Sets up a small prison by writing its save before the game starts, then observes it through the
 * game's own services. Prisoners are known by number in the tests and by the id from IdOf in the
 * save and the services. OpenPrison has to come first, since the other methods, apart from Inmate,
 * resolve services of the running game.
 */
#include "Support/PrisonFixture.h"

#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

std::string IdOf(size_t number)
{
    return "Prisoner_" + std::to_string(number);
}

} // namespace

void PrisonFixture::OpenPrison(const std::vector<PrisonerSaveData>& inmates)
{
    PrisonersSaveData save;
    save.AutoSpawnEnabled = true;
    // The size is read before the insertion, so the ids start at Prisoner_1 and follow the order
    // of the list. Each prisoner is copied, and the caller's list stays as it is.
    for (const PrisonerSaveData& inmate : inmates)
        save.Prisoners.emplace(IdOf(save.Prisoners.size() + 1), std::make_shared<PrisonerSaveData>(inmate));

    // A running game is ended first, so that the new save is written between two runs.
    Quit();
    EditPreferences([&](Preferences& preferences) {
        preferences.SetString(PrefsKeys::PRISONERS, ToJson(save));
        // The stages give the cells their beds: 2 in the first and 1 in the second. Doubled braces
        // come out of the format as single ones.
        preferences.SetString(PrefsKeys::UPGRADES,
                              fmt::format(R"({{"Stages":{{"{}":1,"{}":2,"{}":1}}}})", Desk, Cell, OtherCell));
    });
    StartAndLoad();
    // Each start has its own PrisonersProperties, so the subscription is made anew after loading.
    // The list of payments is not cleared.
    Prisoners().ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
        Prisoners(), [this](const Price& price) { payments.push_back(price.value); });
}

PrisonerSaveData PrisonFixture::Inmate(const std::string& bedId)
{
    PrisonerSaveData save;
    save.RestingTimeLeft = 95;
    save.TotalRestingTime = 100;
    save.Satisfaction = 60;
    save.PrisonLevelWhenArrived = 1;
    save.PrisonerType = PrisonerType::Default;
    save.ZPosition = 14; // in front of the cells
    // The cell's id is the part before the suffix: 1_1_Cell_1_CellPlace_2 gives 1_1_Cell_1.
    save.CellID = bedId.substr(0, bedId.find("_CellPlace"));
    save.LastSavedStateTarget = bedId;
    save.LastSavedState = PrisonerStateType::MoveToCellPlace;
    return save;
}

PrisonerEntity& PrisonFixture::Prisoner(int number) const
{
    return *Resolve<PrisonerCreatorService>().Prisoners().at(IdOf(number));
}

PrisonersProperties& PrisonFixture::Prisoners() const
{
    return Resolve<PrisonersProperties>();
}

PrisonersSaveData PrisonFixture::Saved() const
{
    return Resolve<GlobalSaveService>().GetObject<PrisonersSaveData>(PrefsKeys::PRISONERS);
}

int PrisonFixture::FreeBeds() const
{
    return Resolve<PlacesProperties>().AvailableCellPlacesInfos.Count();
}

void PrisonFixture::RunUntilState(int number, PrisonerStateType state)
{
    RunUntil(fmt::format("{} is in the state {}", IdOf(number), EnumName(state)), [&] {
        // He may not have arrived yet, and Prisoner() needs an id that exists, so this is asked
        // first.
        return Resolve<PrisonerCreatorService>().Prisoners().contains(IdOf(number)) &&
               Prisoner(number).State() == state;
    });
}

void PrisonFixture::Photograph(int number)
{
    RunUntilState(number, PrisonerStateType::Registration);
    // The camera's id is read after the wait, because it is registration that occupies one.
    const std::string camera = Prisoner(number).Context().OccupiedRegistrationPhotoCameraID.value();
    Resolve<PhotoCameraProperties>().PhotoCameraCalls.Notify(PhotoCameraEvent::TakeRegistrationPhoto, camera);
}

} // namespace Game

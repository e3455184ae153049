#pragma once

#include "Game/Prison/Prisoners/PrisonerEntity.h"
#include "Support/GameFixture.h"

namespace Game {

class PrisonersProperties;

/// A prison with one desk and three beds: two in the first cell, one in the second.
class PrisonFixture : public GameFixture {
public:
    static constexpr const char* Desk = "1_RegistrationPlace_1";
    static constexpr const char* Cell = "1_1_Cell_1";
    static constexpr const char* OtherCell = "1_1_Cell_2";
    static constexpr const char* FirstBed = "1_1_Cell_1_CellPlace_1";
    static constexpr const char* SecondBed = "1_1_Cell_1_CellPlace_2";

    /// Starts it, anew if it runs, with these prisoners saved as "Prisoner_1" and so on. More arrive from then on.
    void OpenPrison(const std::vector<PrisonerSaveData>& inmates = {});

    /// One who has most of a long rest before him.
    static PrisonerSaveData Inmate(const std::string& bedId);

    PrisonerEntity& Prisoner(int number) const;
    PrisonersProperties& Prisoners() const;
    /// As it was last written.
    PrisonersSaveData Saved() const;
    int FreeBeds() const;

    void RunUntilState(int number, PrisonerStateType state);
    /// Waits until he stands at a camera, and lets that take his photo.
    void Photograph(int number);

    /// What registrations have paid, over all starts.
    std::vector<float> payments;
};

} // namespace Game

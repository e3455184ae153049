#pragma once

#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourService.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Support/ShopFixture.h"

namespace Game {

class GroupWorkersStandEntity;

/// A finished prison with all its stations, in which nobody is hired yet.
class WorkersFixture : public ShopFixture {
public:
    /// Starts the game, and shows these production workers.
    void Open(const std::vector<std::string>& workers = {});
    /// The same with the stand of the cleaning crew, on which nobody has arrived yet.
    void OpenWithStand();

    /// Starts the game with the main line at this segment. Those before it count as completed, built or not.
    void OpenAtLesson(const std::string& segmentId);
    bool IsCompleted(const std::string& segmentId) const;

    ProductionWorkerEntity& Worker(const std::string& id) const;
    GroupWorkersService& Cleaners() const;
    std::vector<Ref<GroupWorkerBase>> CleanerBodies() const;
    GroupWorkersStandEntity& Stand() const;

    /// Spares the warden the way, and waits for the camera.
    void PutWardenAt(Vector3 spot);
    /// These two put him there, tap Hire, and wait for the popup.
    void AskFor(const std::string& workerId);
    void AskForCleaners();
    /// Taps the button of that card in the row of a popup, from 0.
    void TapSlot(int index, std::string_view button = "PurchaseButton");
    /// Until popups and camera rides are over, and the warden can walk.
    void RunUntilFree();

    /// Those that are shown over workers and stands, on the screen or not.
    int Countdowns() const;
    /// -1 if it does not run.
    int SecondsLeft(const std::string& timerId) const;
    /// Leaves it that many seconds.
    void RunDown(const std::string& timerId, int seconds = 1);
    std::string Saved(std::string_view key) const;
};

} // namespace Game

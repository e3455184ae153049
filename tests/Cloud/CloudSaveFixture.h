#pragma once

#include "Support/CloudFixture.h"

namespace Game {

/// For tests of the cloud save. A round comes every two seconds.
class CloudSaveFixture : public CloudFixture {
public:
    using Saves = TestServer::Objects;

    CloudSaveFixture();

    /// In the running game, as if the tutorial had come that far.
    void AllowUploads();
    /// Plays until the game has heard of so many more uploads, good or bad.
    void RunUploads(int count = 1);
    /// Plays for the time of so many rounds, whatever they do.
    void RunRounds(int count);

    /// A purchase does not wait for the next round.
    void BuyGemsAndExpectTheirUpload();

    /// Leaves a game with so many dollars on that device, and in the cloud with a stamp.
    void PlayOn(Device device, int dollars);

    /// Until it is let go, signing in and uploading throw what nothing expects.
    [[nodiscard]] Owned<BaseDisposable> BreakTheClient();

    void StartUntilConflict();
    /// By touches.
    void Keep() { Choose("GoButtonKeep"); }
    void Load() { Choose("GoButtonRestore"); }

    void SetBalance(int amount, std::string_view item = "Dollar") { GameFixture::SetBalance(item, amount); }
    static int BalanceIn(const Saves& saves, const std::string& item = "Dollar");
    /// Of the running game: those that the cloud mirrors.
    static Saves LocalSaves();

    /// The first text of each event of that name, in all runs on this device.
    std::vector<std::string> Events(std::string_view name) const;
    const std::string& TextOf(std::string_view pathEnd) const;

private:
    void Choose(std::string_view button);
};

} // namespace Game

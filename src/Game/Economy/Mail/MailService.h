#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <memory>
#include <optional>
#include <set>
#include <vector>

namespace KorvaneServices {
class LetterModel;
}

namespace Game {

class AnalyticsContextService;
class AuthService;
class CloudSaveService;
class GameModeService;
class InventoryService;
class LetterContainer;
struct CloudFeaturesContent;
struct InventoryContent;
struct Price;

using LetterPtr = std::shared_ptr<LetterContainer>;

/// The player's letters. Only the server stores them: they are fetched at the start, and after each one that is read or
/// claimed. A request that fails changes nothing and logs nothing; look at the letter afterwards. What the game saves
/// is which claims have had no answer.
class MailService final : public BaseDisposable, public IInitializable {
public:
    MailService(AuthService& auth, const CloudFeaturesContent& cloudFeatures, AnalyticsContextService& analyticsContext,
                InventoryService& inventory, const InventoryContent& inventoryContent, const GameModeService& modes,
                CustomPrefs& prefs, CloudSaveService& cloudSave);

    void Initialize() override { RequestLettersListAsync().Forget(); }

    /// The unread ones first, and the newest first. A letter keeps its container for as long as it is listed.
    const std::vector<LetterPtr>& Letters() const { return _letters; }
    /// False until the server has answered once: an empty list says nothing till then.
    bool HasFetchedLetters() const { return _lastHash.has_value(); }
    bool HasAtLeastOneUnreadLetter() const;
    /// The list has changed, or a letter in it.
    const Subject<>& OnLettersUpdated() const { return _onLettersUpdated; }

    Task<> RequestLettersListAsync();
    Task<> TryMarkLetterReadAsync(LetterPtr letter);
    /// The gift is granted when the server has confirmed the claim, or says at a later start that it has counted it. A
    /// game gets it only once, whenever it is killed.
    Task<> TryMarkLetterClaimedAndGrantRewardsAsync(LetterPtr letter);

    /// The gift: each item once, in whole units. What is no item of the game, or no gain, is left out.
    std::vector<Price> ParseLetterContents(const LetterContainer& letter) const;

private:
    enum class Mark { Read, Claimed };

    /// Says whether the server has confirmed it.
    Task<bool> TryMarkOnServerAsync(LetterPtr letter, Mark mark);
    void UpdateLetterContainers(const std::vector<KorvaneServices::LetterModel>& fetched);
    void SettleEarlierClaims();
    void TrackNewLetters();
    void Grant(LetterContainer& letter);
    Task<> GrantRewardsAsync(std::vector<Price> rewards);

    AuthService& _auth;
    const CloudFeaturesContent& _cloudFeatures;
    AnalyticsContextService& _analyticsContext;
    InventoryService& _inventory;
    const InventoryContent& _inventoryContent;
    const GameModeService& _modes;
    CloudSaveService& _cloudSave;

    std::vector<LetterPtr> _letters;
    std::optional<std::string> _lastHash;
    std::set<std::string> _trackedLetterIds;
    Subject<> _onLettersUpdated{*this};

    /// The ids of letters whose claim may have reached the server, and whose gift has not been granted.
    SaveRecord<std::set<std::string>> _claims;
    /// Those of earlier runs that no fetch has told of yet.
    std::set<std::string> _earlierClaims{_claims.Read()};
};

} // namespace Game

#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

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
class GameModeService;
class InventoryService;
class LetterContainer;
struct CloudFeaturesContent;
struct InventoryContent;
struct Price;

using LetterPtr = std::shared_ptr<LetterContainer>;

/// The player's letters. Only the server stores them: they are fetched at the start, and after each one that is read or
/// claimed. A request that fails changes nothing and logs nothing; look at the letter afterwards.
class MailService final : public BaseDisposable, public IInitializable {
public:
    MailService(AuthService& auth, const CloudFeaturesContent& cloudFeatures, AnalyticsContextService& analyticsContext,
                InventoryService& inventory, const InventoryContent& inventoryContent, const GameModeService& modes);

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
    /// The gift is granted when the server has confirmed the claim, and only once.
    Task<> TryMarkLetterClaimedAndGrantRewardsAsync(LetterPtr letter);

    /// The gift: each item once, in whole units. What is no item of the game, or no gain, is left out.
    std::vector<Price> ParseLetterContents(const LetterContainer& letter) const;

private:
    enum class Mark { Read, Claimed };

    /// Says whether the server has confirmed it.
    Task<bool> TryMarkOnServerAsync(LetterPtr letter, Mark mark);
    void UpdateLetterContainers(const std::vector<KorvaneServices::LetterModel>& fetched);
    void TrackNewLetters();
    Task<> GrantRewardsAsync(std::vector<Price> rewards);

    AuthService& _auth;
    const CloudFeaturesContent& _cloudFeatures;
    AnalyticsContextService& _analyticsContext;
    InventoryService& _inventory;
    const InventoryContent& _inventoryContent;
    const GameModeService& _modes;

    std::vector<LetterPtr> _letters;
    std::optional<std::string> _lastHash;
    std::set<std::string> _trackedLetterIds;
    Subject<> _onLettersUpdated{*this};
};

} // namespace Game

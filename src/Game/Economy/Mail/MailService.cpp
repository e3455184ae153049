/*
 * Keeps the letters in step with the server and turns confirmed claims into gifts. A fetch with a
 * new hash rebuilds the list, settles claims of earlier runs, tracks new letters and then emits.
 * Marking a letter asks the server first, changes the letter to read or claimed only after a
 * confirmation, and then fetches again. The id of a claim is saved before the request and erased
 * together with the grant, so a later start can settle a claim that was cut off.
 */
#include "Game/Economy/Mail/MailService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/CloudFeaturesContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Mail/LetterContainer.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSaveService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/DeviceKeys.h"
#include "KorvaneServices/Extensions/NakamaMailExtensions.h"
#include "Lumeno/Lumeno.h"

#include <algorithm>
#include <map>

namespace Game {
namespace {

using KorvaneServices::LetterModel;
namespace MailCalls = Nakama::NakamaMailExtensions;

/// By the server's own flags. Of letters with one id the first counts; one without an id could never be answered.
std::vector<const LetterModel*> InOrderOfTheList(const std::vector<LetterModel>& fetched)
{
    std::vector<const LetterModel*> letters;
    std::set<std::string_view> ids;
    for (const LetterModel& letter : fetched)
        if (letter.Id && ids.insert(*letter.Id).second)
            letters.push_back(&letter);
    // Pairs are compared in descending order, so letters neither read nor claimed come first, and
    // within each group the latest. Unread letters created at 10 and 15 and a read one at 20 end
    // up as 15, 10, 20.
    std::ranges::stable_sort(letters, std::greater(), [](const LetterModel* letter) {
        return std::pair(!letter->Read && !letter->Claimed, letter->CreatedAt);
    });
    return letters;
}

// An attachment that cannot be read gives an empty list, so its letter simply has no gift and no
// exception reaches the caller.
std::vector<Price> PricesOrNone(const JsonValue& attachment)
{
    try {
        return FromJsonValue<std::vector<Price>>(attachment, "The attachment");
    } catch (const std::exception&) {
        return {};
    }
}

} // namespace

// _earlierClaims starts as a copy of what _claims has saved, so claims made during this run do not
// enter it.
MailService::MailService(AuthService& auth, const CloudFeaturesContent& cloudFeatures,
                         AnalyticsContextService& analyticsContext, InventoryService& inventory,
                         const InventoryContent& inventoryContent, const GameModeService& modes, CustomPrefs& prefs,
                         CloudSaveService& cloudSave)
    : _auth(auth),
      _cloudFeatures(cloudFeatures),
      _analyticsContext(analyticsContext),
      _inventory(inventory),
      _inventoryContent(inventoryContent),
      _modes(modes),
      _cloudSave(cloudSave),
      _claims(prefs, PrefsKeys::MAIL_CLAIMS)
{
}

bool MailService::HasAtLeastOneUnreadLetter() const
{
    return std::ranges::any_of(_letters, &LetterContainer::IsUnread);
}

Task<> MailService::RequestLettersListAsync()
{
    try {
        const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
        if (!session)
            co_return;
        const auto fetching =
            MailCalls::FetchLettersAsync(_auth.Client(), session, _cloudFeatures.Mail.Version, std::nullopt, Token());
        const KorvaneServices::FetchLettersResult fetched = co_await fetching;
        // An unchanged list ends the request here: nothing is settled, tracked or emitted.
        if (fetched.Hash == _lastHash)
            co_return;
        _lastHash = fetched.Hash;
        UpdateLetterContainers(fetched.Letters);
    } catch (const Cancelled&) {
        // Caught separately so that a cancellation is passed on and not swallowed like a failed
        // request.
        throw;
    } catch (const std::exception&) {
        co_return;
    }
    // Both steps walk the rebuilt _letters. The emit comes last, so listeners already see settled
    // letters as claimed.
    SettleEarlierClaims();
    TrackNewLetters();
    _onLettersUpdated.Emit();
}

Task<> MailService::TryMarkLetterReadAsync(LetterPtr letter)
{
    if (letter->Read())
        co_return;
    const bool confirmed = co_await TryMarkOnServerAsync(letter, Mark::Read);
    if (!confirmed)
        co_return;
    // Asked again after the wait, since a fetch or a second call may have changed this same
    // container meanwhile.
    if (!letter->Read()) {
        letter->SetRead();
        _onLettersUpdated.Emit();
    }
    RequestLettersListAsync().Forget();
}

Task<> MailService::TryMarkLetterClaimedAndGrantRewardsAsync(LetterPtr letter)
{
    if (letter->Claimed())
        co_return;
    letter->SetClaimRequested();
    // The server may count it, and the answer never come.
    _claims.Edit().insert(letter->Id());
    // The id has to be on the disk before the server hears of the claim. If the flush fails, no
    // request is sent.
    co_await Next(FramePoint::Commit);
    if (!Preferences::Current().Flush())
        co_return;
    const bool confirmed = co_await TryMarkOnServerAsync(letter, Mark::Claimed);
    if (!confirmed)
        co_return;
    // Two calls for one letter may both be confirmed. The first marks it claimed in Grant, so the
    // second grants nothing.
    if (!letter->Claimed()) {
        Grant(*letter);
        _onLettersUpdated.Emit();
    }
    RequestLettersListAsync().Forget();
}

std::vector<Price> MailService::ParseLetterContents(const LetterContainer& letter) const
{
    // Stays empty for a letter that is no reward, so Grant can ask for the contents of any claimed
    // letter.
    Cost gift;
    if (letter.IsReward())
        for (const Price& price : PricesOrNone(letter.Attachment()))
            if (_inventoryContent.GetItemInfo(price.id) && price.WholeUnits() > 0)
                gift.Add({{price.id, static_cast<float>(price.WholeUnits())}});
    return gift.Price;
}

// A missing session and a failed request both give false, so the caller cannot tell a refusal from
// a lost answer. That is why a claim's id stays in _claims after false.
Task<bool> MailService::TryMarkOnServerAsync(LetterPtr letter, Mark mark)
{
    try {
        const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
        if (!session)
            co_return false;
        const auto send = mark == Mark::Read ? MailCalls::ReadLetterAsync : MailCalls::ClaimLetterAsync;
        const Task<> marking = send(_auth.Client(), session, letter->Id(), Token());
        co_await marking;
        co_return true;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        co_return false;
    }
}

void MailService::UpdateLetterContainers(const std::vector<LetterModel>& fetched)
{
    // The old containers by id: a letter that is listed again is updated in place, and whoever
    // holds its LetterPtr keeps seeing the current state.
    std::map<std::string, LetterPtr> known;
    for (const LetterPtr& letter : std::exchange(_letters, {}))
        known.emplace(letter->Id(), letter);
    for (const LetterModel* letter : InOrderOfTheList(fetched)) {
        // For a new id this adds an empty pointer, which is filled below through the reference.
        LetterPtr& container = known[*letter->Id];
        if (container)
            container->UpdateLetter(*letter);
        else
            container = std::make_shared<LetterContainer>(*letter);
        _letters.push_back(container);
    }
}

void MailService::SettleEarlierClaims()
{
    for (const LetterPtr& letter : _letters) {
        // Each id is settled once, by the first fetch that lists its letter; ids not listed stay
        // for a later one. If the server has counted the claim, the gift is still owed. If not,
        // the claim is forgotten and the player can make it again.
        if (_earlierClaims.erase(letter->Id()) == 0)
            continue;
        if (letter->Claimed())
            Grant(*letter);
        else
            _claims.Edit().erase(letter->Id());
    }
}

/// The saves get the gift and lose the claim in one frame.
void MailService::Grant(LetterContainer& letter)
{
    letter.SetClaimedAndRead();
    _claims.Edit().erase(letter.Id());
    GrantRewardsAsync(ParseLetterContents(letter)).Forget();
    _cloudSave.NotifyOfGift();
    Lumeno::trackEvent("mail_reward_claim", _analyticsContext.Json());
}

void MailService::TrackNewLetters()
{
    // The insert is reached only for unread letters and succeeds only once for an id, so a letter
    // is reported at most once in the life of this service.
    for (const LetterPtr& letter : _letters)
        if (letter->IsUnread() && _trackedLetterIds.insert(letter->Id()).second)
            Lumeno::trackEvent("mail_available", letter->IsReward() ? "reward" : "info", _analyticsContext.Json());
}

// Between two modes nobody would see or report the gift, so it waits for the next level. The saves have it at once.
Task<> MailService::GrantRewardsAsync(std::vector<Price> rewards)
{
    // The guards live in the coroutine across the wait and are reset only when the loading state
    // is Gameplay.
    std::vector<Guard> arrivals;
    for (const Price& reward : rewards)
        arrivals.push_back(_inventory.AddOnArrival(reward, "mail"));
    const auto isLevelRunning = [this] { return _modes.LoadingState() == LoadingState::Gameplay; };
    if (!isLevelRunning())
        co_await Until(isLevelRunning);
    for (Guard& arrival : arrivals)
        arrival.Reset();
}

} // namespace Game

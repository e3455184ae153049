/*
 * Fetches a list of promoted apps once, stores their videos in a cache on disk and plays them in
 * turn in a box that the caller supplies. Init starts FetchLines, which parses the list, drops
 * stale files, downloads the videos and notes which lines have a file, in that order. Only then is
 * _isInitialized set, and until then Show and IsAvailable refuse. Show moves _currentLine to the
 * next ready line, and Click reads the same index to know which app was tapped. Analytics events
 * go out at each stage, while failures are logged or reported instead of being passed on.
 */
#include "Lumeno/Promotion/CrossPromoService.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/VideoPlayer.h"
#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Random.h"
#include "Engine/Net/Url.h"
#include "Engine/Records/Json.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Window/Browser.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/LMUtils.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/Promotion/NetworkService.h"
#include "Lumeno/PublisherLinks.h"
#include "Lumeno/RuntimeInfo.h"

#include <fmt/format.h>
#include <tsl/ordered_map.h>
#include <unistd.h>

#include <set>

namespace Lumeno {

using namespace Engine;
using LMUtils::HandleError;
using LMUtils::Shielded;

namespace {

// The first limit goes with the list and each video, the second with the impression and click
// calls.
constexpr int FetchSeconds = 3;
constexpr int TrackSeconds = 5;
constexpr std::string_view Placement = "crosspromo";

using TitlesById = tsl::ordered_map<std::string, std::string>;

void TrackTitles(Text eventName, const TitlesById& titles, const char* ifNone)
{
    // Sends the titles as one JSON object, such as {"a":"App a"}, or the fallback text when there
    // are none.
    trackEvent(eventName, titles.empty() ? ifNone : ToJson(titles));
}

std::string PromotionUrl()
{
    const RuntimeInfo info = runtimeInfo();
    // Widened to 64 bits before multiplying, as the byte count doesn't fit in 32. With 2,097,152
    // pages of 4096 bytes the shift by 20 gives 8192.
    const int64_t megabytes = int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE) >> 20;
    // The desktop is shown what is promoted on Android. The number at "_" gets past caches.
    return fmt::format("{}/promo/v1?bundle={}&os=android&idfa={}&device_id={}&lang={}&lumeno={}&_={}&memory={}"
                       "&device_os={}&device_name={}",
                       config().promotionHost, PercentEncode(config().applicationId), PercentEncode(info.idfa),
                       PercentEncode(info.idfv), PercentEncode(info.language), LMManager::Version,
                       Random::Range(100'000'000, 900'000'000), megabytes, PercentEncode(info.deviceOs),
                       PercentEncode(info.deviceModel));
}

std::string NewClickId()
{
    // Only digits and letters, so the id can go into a query without escaping.
    constexpr std::string_view Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    std::string id(10, ' ');
    // The upper bound is exclusive: the index runs from 0 to 61 over the 62 characters.
    for (char& letter : id)
        letter = Letters[Random::Range(0, static_cast<int>(Letters.size()))];
    return id;
}

/// The different titles of all lines with that id.
std::string TitlesOf(const std::vector<CrossPromoResponseLine>& lines, const std::string& externalId)
{
    // Titles keep the order of the list. Lines "X", "Y", "X" and an untitled one under the same id
    // give "X, Y".
    std::vector<std::string> titles;
    for (const CrossPromoResponseLine& line : lines)
        if (line.ExternalId == externalId && !line.AppTitle.empty() && std::ranges::count(titles, line.AppTitle) == 0)
            titles.push_back(line.AppTitle);
    return fmt::format("{}", fmt::join(titles, ", "));
}

std::string CatalogParamsOf(const CrossPromoResponseLine& line)
{
    const JsonValue& params = line.CatalogParams;
    // Text is passed on as it is, so "page=2" gets no quotes. Null becomes empty text, and other
    // values are written as JSON.
    return params.IsText() ? params.AsText() : params.IsNull() ? "" : ToJson(params);
}

} // namespace

// Both are defined here because the header only declares NetworkService, which _network owns.
CrossPromoService::CrossPromoService() = default;
CrossPromoService::~CrossPromoService() = default;

void CrossPromoService::Init()
{
    // The flag is set before the checks below, so a later call does nothing even if this one stops
    // for want of a folder.
    if (std::exchange(_wasInitialized, true))
        return Log::Info("[CrossPromo] init was started earlier.");
    const DataFolder* folder = DataFolder::CurrentOrNull();
    if (!folder)
        return;

    // This must come before FetchLines, which uses _cache without checking that it exists.
    _cache.emplace(folder->Path());
    try {
        _cache->RemoveLeftovers();
    } catch (...) {
        // A failed cleanup is reported only, and the list is still fetched.
        HandleError("Removing creatives from cache exception " + LMUtils::CaughtMessageWithTrace());
    }
    // Without a host the cleanup above has still run, but _isInitialized stays false and Show does
    // nothing.
    if (!config().promotionHost.empty())
        FetchLines().Forget();
}

Task<> CrossPromoService::FetchLines()
{
    _network = Make<NetworkService>();
    const std::string url = PromotionUrl();
    // Without the query, which holds the device's ids.
    Log::Info("Getting cross promo config from {}", url.substr(0, url.find('?')));
    // Read before the request, since it serves twice: as the body, for instance ["gone"], and
    // afterwards to find the files that are no longer promoted.
    const std::vector<std::string> cachedIds = Shielded([this] { return _cache->ExternalIds(); });

    const auto request = _network->Post(url, cachedIds.empty() ? "" : ToJson(cachedIds), FetchSeconds);
    const NetworkService::Result reply = co_await request;
    if (!reply.error.empty())
        Log::Warning("[CrossPromo] {}", reply.error);
    // An error alone is only logged. It is the empty body that ends the fetch here, with the
    // cached files kept and _isInitialized still false.
    if (reply.body.empty())
        co_return;

    // The readiness check comes last because it looks for the files that the downloads have just
    // written. If parsing fails, nothing is deleted and the list stays empty, so IsAvailable
    // remains false although the service counts as initialized.
    if (TryParse(reply.body)) {
        RemoveStaleCreatives(cachedIds);
        co_await DownloadCrossPromoCreatives();
        CheckAppInstalledAndCachedCreatives();
    }
    _isInitialized = true;
}

bool CrossPromoService::TryParse(const std::string& reply)
{
    try {
        _lines = FromJson<CrossPromoResponse>(reply, "the promoted apps").Lines;
    } catch (const JsonError& error) {
        HandleError(fmt::format("Error parsing response. Message: {}, Data Size: {}", error.what(), reply.size()));
        return false;
    }
    // Ids become part of file names, so unfit ones go before the cache is asked about any line.
    // The event below therefore lists only the lines that were kept.
    if (const size_t unsafe =
            std::erase_if(_lines, [](auto& line) { return !CreativeCache::IsSafeId(line.ExternalId); }))
        Log::Warning("[CrossPromo] {} lines are skipped: their external_id can't be part of a file's name.", unsafe);

    // Duplicates stay in: two lines with the id "a" are reported as ["a","a"].
    std::vector<std::string> ids;
    for (const Line& line : _lines)
        ids.push_back(line.ExternalId);
    trackEvent("cross_config", ToJson(ids));
    return true;
}

void CrossPromoService::RemoveStaleCreatives(const std::vector<std::string>& cachedIds)
{
    // Compares by id alone. A valid reply with an empty list therefore asks for every cached id to
    // be removed.
    for (const std::string& id : cachedIds)
        if (std::ranges::count(_lines, id, &Line::ExternalId) == 0)
            Shielded([&] { _cache->Remove(id); });
}

Task<> CrossPromoService::DownloadCrossPromoCreatives()
{
    if (_lines.empty())
        Log::Info("[CrossPromo][DownloadCrossPromoCreatives] lines is empty");

    // Lines may share an id, and with it a cached file. Only the first is tried: the id is noted
    // before the download, so a failure doesn't lead to an attempt with the next line's address.
    std::set<std::string> seen;
    TitlesById downloaded;
    for (const Line& line : _lines) {
        if (!seen.insert(line.ExternalId).second)
            continue;
        if (line.WasInstalled) {
            Log::Info("app_title: {} with {} already installed.", line.AppTitle, line.ExternalId);
            continue;
        }
        // Waiting inside the loop makes the downloads run one after another. The loop holds a
        // reference into _lines meanwhile, so the list must not change until it ends.
        const Task<bool> download = Download(line);
        const bool isStored = co_await download;
        if (isStored)
            downloaded[line.ExternalId] = line.AppTitle;
    }
    TrackTitles("cross_downloaded", downloaded, "No downloaded cross promo creatives");
}

// The line is taken by value because the coroutine still needs it after its waits. False means
// that no file was stored, and the caller goes on to the next line.
Task<bool> CrossPromoService::Download(Line line)
{
    const auto request = _network->GetAsByteArray(line.CreativeUrl, FetchSeconds);
    NetworkService::Result creative = co_await request;
    if (!creative.error.empty()) {
        Log::Warning("Download error: {}. (external_id: {}, creative_url: {}).", creative.error, line.ExternalId,
                     line.CreativeUrl);
        co_return false;
    }
    try {
        const Task<> writing = _cache->WriteAsync(line, std::move(creative.body));
        co_await writing;
        co_return true;
    } catch (const Cancelled&) {
        // Caught ahead of the general handler, so that a cancellation ends the task and isn't
        // reported as a failed save.
        throw;
    } catch (const std::exception& error) {
        HandleError(fmt::format("[DownloadCrossPromoCreatives] Error saving file. Line: {}, Exception: {}",
                                line.ExternalId, error.what()));
        co_return false;
    }
}

// As on Android, nobody tells which apps are installed: none counts as that.
void CrossPromoService::CheckAppInstalledAndCachedCreatives()
{
    if (_lines.empty())
        return Log::Info("[CrossPromo][CheckAppInstalledAndCachedCreatives] Cross promo lines are empty.");

    TitlesById installed, cached;
    for (Line& line : _lines) {
        // Asks the cache instead of using the download results, so every line that shares an id
        // gets the flag, including those the download loop skipped.
        line.WasLoaded = _cache->Has(line);
        // TitlesOf already gathers the titles of all lines with the id, so once per id is enough.
        if (line.WasInstalled && !installed.contains(line.ExternalId))
            installed[line.ExternalId] = TitlesOf(_lines, line.ExternalId);
        if (line.WasLoaded && !cached.contains(line.ExternalId))
            cached[line.ExternalId] = TitlesOf(_lines, line.ExternalId);
    }
    TrackTitles("cross_installed", installed, "No installed apps");
    TrackTitles("cross_cached", cached, "No cached creatives");
}

bool CrossPromoService::IsAvailable() const
{
    return _isInitialized && std::ranges::any_of(_lines, &Line::IsReady);
}

// Only while one is available.
const CrossPromoResponseLine& CrossPromoService::NextLine()
{
    // Starts from -1, so the first call tries index 0. With three lines of which the middle one
    // isn't ready, the turns are 0, 2, 0. An empty list would divide by zero and one without a
    // ready line would never end the loop, hence the check in Show.
    do
        _currentLine = (_currentLine + 1) % static_cast<int>(_lines.size());
    while (!_lines[_currentLine].IsReady());
    return _lines[_currentLine];
}

void CrossPromoService::Show(Ref<SceneObject> box, Ref<Button> button, Ref<VideoPlayer> videoPlayer)
{
    if (!_isInitialized)
        return Log::Warning("[CrossPromo] service not initialized.");
    if (!box || !button || !videoPlayer)
        return Log::Error("[CrossPromo][Show] Invalid arguments.");

    // Kept even if nothing is available, so that Hide can still switch this box off.
    _sceneObject = box;
    _crossPromoButton = button;
    _videoPlayer = videoPlayer;
    if (!IsAvailable())
        return;

    // The reference stays valid during playback, as the list is filled once and only before
    // _isInitialized is set.
    const Line& line = NextLine();
    try {
        Play(line);
    } catch (...) {
        HandleError(
            fmt::format("[Show] Message: {}, external_id: {}", LMUtils::CaughtMessageWithTrace(), line.ExternalId));
    }
}

void CrossPromoService::Play(const Line& line)
{
    _videoPlayer->Stop();
    _videoPlayer->SetFile(_cache->FileOf(line));
    // A click on the previous video may still be waiting for its answer and must not block clicks
    // on this one.
    _isClickProcessing = false;
    // The button's subscription is tied to this object, and Hide resets it to stop listening.
    _clickBinding = Make<BaseDisposable>();
    _crossPromoButton->OnClick().Subscribe(*_clickBinding, [this] { Click(); });
    // The box has to be active before the check below, or a player inside it would be reported as
    // inactive in the hierarchy.
    _sceneObject->SetActive(true);

    // Checked before the events, so a video that can't play counts neither as shown nor as an
    // impression.
    if (const std::string reasons = WhyThePlayerIsOff(); !reasons.empty()) {
        Log::Warning("[CrossPromo][Show] Cannot Play VideoPlayer. Reason: {}", reasons);
        return trackEvent("cross_error", "Show failed. " + reasons);
    }

    trackEvent("cross_show", line.AppTitle, line.ExternalId);
    Log::Info("[CrossPromo] Show: {} - {}", line.AppTitle, line.ExternalId);
    if (line.HasCatalog)
        Shielded([] { LMManager::Instance().Bridge().trackKorvCatalogueOffer(Placement); });
    TrackImpression(line.ImpressionUrl).Forget();
    _videoPlayer->Play();
}

std::string CrossPromoService::WhyThePlayerIsOff() const
{
    // The checks are independent and their reasons add up: an object that is switched off itself
    // yields both of the first two. Empty text means that the player can run.
    std::string reasons;
    if (!_videoPlayer->Object().IsActiveInHierarchy())
        reasons += "Object is inactive in the hierarchy; ";
    if (!_videoPlayer->Object().IsActive())
        reasons += "Object itself is inactive; ";
    if (!_videoPlayer->IsEnabled())
        reasons += "Component is disabled; ";
    return reasons;
}

Task<> CrossPromoService::TrackImpression(std::string url)
{
    const auto request = _network->GetAsString(url, TrackSeconds);
    const NetworkService::Result reply = co_await request;
    if (reply.error.empty())
        Log::Info("[CrossPromo]: {}", reply.body);
    else
        Log::Warning("[CrossPromo] TrackImpression NetworkError: {}", reply.error);
}

void CrossPromoService::Click()
{
    // Also reached by direct calls, not just through the button. The index is negative until the
    // first line has been chosen.
    if (!_sceneObject || !_sceneObject->IsActive() || _isClickProcessing || _currentLine < 0)
        return;

    const Line& line = _lines[_currentLine];
    trackEvent("cross_click", line.AppTitle, line.ExternalId);
    if (line.HasCatalog)
        Shielded([&] { LMManager::Instance().Bridge().showKorvCatalogue(Placement, CatalogParamsOf(line)); });
    else
        FollowClick(line).Forget();
}

Task<> CrossPromoService::FollowClick(Line line)
{
    // Raised before the first wait, so a second tap is dropped by Click until the answer is in.
    _isClickProcessing = true;
    // The same id goes into the event and the request, which lets the two be matched. It is
    // appended with "&", so the click address must already have a query.
    const std::string clickId = NewClickId();
    trackEvent("cross_click_id", clickId, line.ExternalId);

    // It only counts the click. Whatever comes of it, the player gets to the app.
    const auto request = _network->GetAsString(line.ClickUrl + "&click_id=" + clickId, TrackSeconds, 0);
    co_await request;
    _isClickProcessing = false;

    // The line's own address wins. Otherwise the store page is built from the app's store id, and
    // if that is empty too, nothing opens.
    const std::string page =
        line.ResultUrl.empty() ? PublisherLinks::Read().StorePageOf(line.AppStoreId) : line.ResultUrl;
    if (!page.empty())
        Browser::Open(page);
}

void CrossPromoService::Hide()
{
    // Each part is checked on its own, as Hide may come without a Show before it. _currentLine is
    // kept, so the next Show goes on with the following app.
    _clickBinding.Reset();
    if (_videoPlayer)
        _videoPlayer->Stop();
    if (_sceneObject)
        _sceneObject->SetActive(false);
    _sceneObject = {};
    _crossPromoButton = {};
    _videoPlayer = {};
}

void CrossPromoService::OnVideoPlayerError(const std::string& message)
{
    Log::Warning("[CrossPromo][OnVideoPlayerError] VideoPlayer error: {}", message);
    // Only the box is switched off, which also makes Click ignore taps. The references stay until
    // Hide or the next Show.
    if (_sceneObject)
        _sceneObject->SetActive(false);
    trackEvent("cross_error", message);
}

} // namespace Lumeno

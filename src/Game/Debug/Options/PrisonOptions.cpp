#include "Game/Debug/Options/PrisonOptions.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/CheatFlags.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/OffersDebugService.h"
#include "Game/Debug/Options/CurrentMode.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/Story/Tutorial/TutorialService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

namespace {

void SkipTutorialThrough(const std::string& segment)
{
    // A popup outlives its step, and a new game begins with one.
    const auto& ui = OfCurrentMode<UIService>();
    const Ref<UiPopup> story[] = {ui.GetScreen<CharacterDialogPopup>(), ui.GetScreen<ChapterPopup>()};

    OfCurrentMode<TutorialService>().Skip(segment);
    for (const Ref<UiPopup>& popup : story)
        if (popup && !popup->Closed())
            popup->Close(false);
    OfCurrentMode<DebugConsole>().Tell("The tutorial is done through " + segment);
}

/// The steps need the prison's rooms. This outlasts the options of the mode that it leaves.
Task<> GoHomeAndSkipTutorialAsync(std::string segment, CancellationToken)
{
    OfCurrentMode<GameModeService>().SwitchToLevel();
    co_await Until([] { return OfCurrentMode<GameModeService>().LoadingState() == LoadingState::Gameplay; });
    SkipTutorialThrough(segment);
}

} // namespace

void SafeDebuggerOptions::Describe(OptionList& list)
{
    list.In("Add Office Safe Money", 0).Number("OfficeSafeMoney", _officeSafeMoney);
    list.In("Add Office Safe Money", 1).Button("AddOfficeSafeMoney", [this] {
        OfCurrentMode<EntitySearchService>()
            .GetSingleEntity<SafeEntity>(TargetType::Safe)
            .ForceAddMoney(_officeSafeMoney);
    });
}

void ToolDebuggerOptions::Describe(OptionList& list)
{
    list.In("Hammer", 1).Number("HammerLevel", _hammerLevel);
    list.In("Hammer", 2).Button("SetHammerLevel", [this] {
        OfCurrentMode<HammerService>().UpgradeHammerToLevel(_hammerLevel);
    });
    list.In("Flamethrower", 1).Button("EnableInfiniteFlamethrower", [] { CheatFlags::InfiniteFlamethrower = true; });
    list.In("Flamethrower", 2).Button("DisableInfiniteFlamethrower", [] { CheatFlags::InfiniteFlamethrower = false; });
}

void OfferDebuggerOptions::Describe(OptionList& list)
{
    list.In("Offers", 0).Button("ShowAllOffers", [] { OfCurrentMode<OffersDebugService>().ShowAllOffers(); });
}

void ExpeditionResourceOfferDebuggerOptions::Describe(OptionList& list)
{
    list.In("Expedition Resource Offer", 0).Button("StartOfferChain", [] {
        OfCurrentMode<ExpeditionResourceOfferService>().ForceLaunch();
    });
}

TutorialDebuggerOptions::TutorialDebuggerOptions(const TutorialContent& content)
{
    for (const TutorialSegmentConfig* segment : content.Lines.at(TutorialLines::Main).Segments())
        _segmentIds.push_back(segment->SaveId());
    _tutorialIndex = std::max(static_cast<int>(_segmentIds.size()) - 1, 0);
}

void TutorialDebuggerOptions::Describe(OptionList& list)
{
    list.In("Tutorial", 2);
    list.Index("TutorialIndex", _tutorialIndex, _segmentIds.size());
    list.Value("TutorialId", [this] { return _segmentIds.empty() ? "" : _segmentIds[_tutorialIndex]; });
    list.Button("SkipTutorialWithStep", [this] { SkipTutorialWithStep(); });
}

void TutorialDebuggerOptions::SkipTutorialWithStep() const
{
    const std::string& segment = _segmentIds.at(_tutorialIndex);
    if (OfCurrentMode<GameModeService>().GameMode() == GameMode::Expeditions)
        GoHomeAndSkipTutorialAsync(segment, OfCurrentMode<DebugConsole>().Token()).Forget();
    else
        SkipTutorialThrough(segment);
}

} // namespace Game

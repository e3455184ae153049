/*
 * Gives each screen and popup a fixed number and describes the names for reflection. The numbers
 * are explicit and have gaps, such as 3, 6 to 9 and 22, so the place of an entry in the list means
 * nothing and its number everything.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Sections hold these numbers: never change or reuse one.
enum class UIScreenType {
    // Zero, so a value-initialised screen type names no screen.
    None = 0,
    InstantOffer = 1,
    LevelUpPopup = 2,
    UpgradeRoomPopup = 4,
    SettingsPopup = 5,
    Prisoners = 10,
    PrisonerSendTutorialPopup = 13,
    ToolUpgradePopup = 14,
    SupplyTutorialPopup = 16,
    RegularFundingTutorialPopup = 17,
    SupplyWorkerTutorialPopup = 18,
    IAPShopPopup = 19,
    RewardClaimPopup = 20,
    PurchaseProcessingPopup = 21,
    ChapterPopup = 24,
    CharacterDialogPopup = 25,
    WorkshopPopup = 26,
    ProgressWipePopup = 27,
    TimeSkipPopup = 28,
    ResourcesGetPopup = 29,
    ToolBoosterPopup = 30,
    // The debug popups share the numbering with the others, so their numbers are just as taken.
    DebugSaveCreatePopup = 31,
    DebugLoadSavePopup = 32,
    DebugConfirmPopup = 33,
    ExpeditionEnterPopup = 34,
    ExpeditionExitPopup = 35,
    NoAdsPopup = 36,
    SoftOfferPopup = 37,
    ToolBoosterOfferPopup = 38,
    NoAdsChoosePopup = 39,
    CloudSaveConflictPopup = 40,
    ChoiceConfirmationPopup = 41,
    WarningSingleTextPopup = 42,
    ExpeditionWorkersOfferPopup = 43,
    MailPopup = 44,
    MailLetterPopup = 45,
    NoInternetPopup = 46,
    ProductionWorkerOfferPopup = 47,
    // The variants of this popup are separate screens with numbers of their own: 29, 48 and 53.
    ResourcesGetPopupV2 = 48,
    TwoLinkedWorkersPopup = 49,
    WarningInstructionSetPopup = 50,
    SignInPopup = 51,
    ExpeditionResourceOfferPopup = 52,
    // The highest number so far; the next screen can take 54 without touching a gap.
    ResourcesGetPopupV3 = 53
};
// Kept by hand in step with the enum. A screen that is left out here still compiles, but
// reflection cannot turn it into its name or back.
BOOST_DESCRIBE_ENUM(UIScreenType, None, InstantOffer, LevelUpPopup, UpgradeRoomPopup, SettingsPopup, Prisoners,
                    PrisonerSendTutorialPopup, ToolUpgradePopup, SupplyTutorialPopup, RegularFundingTutorialPopup,
                    SupplyWorkerTutorialPopup, IAPShopPopup, RewardClaimPopup, PurchaseProcessingPopup, ChapterPopup,
                    CharacterDialogPopup, WorkshopPopup, ProgressWipePopup, TimeSkipPopup, ResourcesGetPopup,
                    ToolBoosterPopup, DebugSaveCreatePopup, DebugLoadSavePopup, DebugConfirmPopup, ExpeditionEnterPopup,
                    ExpeditionExitPopup, NoAdsPopup, SoftOfferPopup, ToolBoosterOfferPopup, NoAdsChoosePopup,
                    CloudSaveConflictPopup, ChoiceConfirmationPopup, WarningSingleTextPopup,
                    ExpeditionWorkersOfferPopup, MailPopup, MailLetterPopup, NoInternetPopup,
                    ProductionWorkerOfferPopup, ResourcesGetPopupV2, TwoLinkedWorkersPopup, WarningInstructionSetPopup,
                    SignInPopup, ExpeditionResourceOfferPopup, ResourcesGetPopupV3)

} // namespace Game

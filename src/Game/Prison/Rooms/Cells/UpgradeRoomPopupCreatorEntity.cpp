/*
 * Runs one choice of a look, from the request for the popup to its closing. Open stores the data
 * and asks for the popup; OnShown then fills it, moves the camera and turns each option id into a
 * card through SetupOptionData and CreateCard. Taps on the cards come back through Preview and
 * Choose, which pass them to the two callbacks given at construction. The first choice sets
 * _isOptionChosen, after which taps of both kinds are ignored. The flag is never cleared, so an
 * entity serves a single choice.
 */
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopupCreatorEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomOption.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/ResourceMap/Shared_UI/FlightItem.h"
#include "Game/ResourceMap/Shared_UI/FlightItemXP.h"
#include "Game/ResourceMap/Shared_UI/UpgradeRoomOption.h"
#include "Game/ResourceMap/Shared_UI/UpgradeRoomOptionWithGems.h"
#include "Game/ResourceMap/Shared_UI/UpgradeRoomPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

namespace Templates = ResourceMap::Shared_UI;

// What is chosen fills the room above the sheet. `VisualOptionsCreator` ends it, when the camera goes back.
constexpr float PreviewZoom = 4;

// By then the popup has gone, and the HUD is back.
constexpr double SecondsBeforeFlight = 0.7;
constexpr int IconsInFlight = 5;

// The config found for the type supplies both the icon and the text format, and the value is
// written in the current culture.
SetUpVisualOptionData::Reward DescribeReward(const CellsContent& cells, UpgradeOptionRewardType type,
                                             const FormatArgument& value)
{
    const CellUpgradeRewardConfig& reward =
        GetEntry(cells.OptionRewards, type, &CellUpgradeRewardConfig::Type, "Cells.OptionRewards");
    return {reward.Icon, FormatTextWith(reward.TextFormat, {{value}}, Culture::Current())};
}

} // namespace

UpgradeRoomPopupCreatorEntity::UpgradeRoomPopupCreatorEntity(ShowPreview showPreviewVisualOption,
                                                             CreateOption createVisualOption)
    : _showPreviewVisualOption(std::move(showPreviewVisualOption)), _createVisualOption(std::move(createVisualOption))
{
}

void UpgradeRoomPopupCreatorEntity::Open(OpenChooseVisualScreenData data)
{
    // Stored before the popup is asked for, because OnShown reads it and may run much later.
    _data = std::move(data);
    _ui->Show<UpgradeRoomPopup>(*this, {UIScreenType::UpgradeRoomPopup, Templates::UpgradeRoomPopup},
                                [this](UpgradeRoomPopup& popup) { OnShown(popup); });
}

void UpgradeRoomPopupCreatorEntity::OnShown(UpgradeRoomPopup& popup)
{
    // Set first, since CreateCard reaches the popup through this member.
    _popup = popup;
    popup.BuildView(_data.CellUpgradeConfig.UpgradeLocalizationKey);
    _camera->SetCameraLayerMask(true);
    _camera->StartZoom(PreviewZoom);
    // Undoes the layer mask set above once the popup closes.
    popup.OnClose().Subscribe(*this, [this] { _camera->SetCameraLayerMask(false); });

    for (size_t index = 0; index < _data.OptionIds.size(); ++index)
        CreateCard(SetupOptionData(index));
    Lumeno::trackRewardedOffer(AdsPlacements::REWARDED_CELL_UPGRADE, _analyticsContext->Json(),
                               Lumeno::LMEventLimit::Enabled);
    _showPreviewVisualOption(_data.OptionIds.at(0));
}

SetUpVisualOptionData UpgradeRoomPopupCreatorEntity::SetupOptionData(size_t index) const
{
    const CellUpgradeConfig& upgrade = _data.CellUpgradeConfig;
    // Ids and configured options are paired by position, so both lists must keep the same order.
    // Fewer options than ids makes the at call throw.
    SetUpVisualOptionData data{.Id = _data.OptionIds[index],
                               .OptionRwType = OptionRwTypeResolver::Resolve(index, _data.OptionIds.size()),
                               .Icon = upgrade.Options.at(index).IconLink};
    // Xp adds a row on the card and an icon to the flight, while the multiplier below adds just a
    // row.
    if (upgrade.Xp > 0) {
        data.Rewards.push_back(DescribeReward(*_cellsContent, UpgradeOptionRewardType::Xp, upgrade.Xp));
        data.FlightVfxItems.emplace_back(InventoryItems::XP);
    }

    const bool isPremium = data.OptionRwType == OptionRwType::Premium;
    // With a PayMultiplier of 1.5 and a PayMultiplierRv of 2, a premium card shows 2 and the
    // others 1.5. A value of 0 means no such reward, so the row is left out.
    if (const float multiplier = isPremium ? upgrade.PayMultiplierRv : upgrade.PayMultiplier; multiplier > 0)
        data.Rewards.push_back(DescribeReward(*_cellsContent, UpgradeOptionRewardType::PayMultiplier, multiplier));
    return data;
}

void UpgradeRoomPopupCreatorEntity::CreateCard(const SetUpVisualOptionData& data)
{
    const bool isPremium = data.OptionRwType == OptionRwType::Premium;
    const auto card = Instantiate<UpgradeRoomOption>(
        *this, isPremium ? Templates::UpgradeRoomOptionWithGems : Templates::UpgradeRoomOption,
        _popup->ParentForOptions());
    // The closures keep copies of the data and the id, because the argument is a temporary of the
    // loop in OnShown and is gone before a tap comes.
    card->BuildView(
        _previewedOption, data, [this, data](ClaimType claim) { Choose(data, claim); },
        [this, id = data.Id] { Preview(id); });
}

void UpgradeRoomPopupCreatorEntity::Preview(const std::string& optionId)
{
    // A late tap must not put a preview in place of the look that was chosen.
    if (_isOptionChosen)
        return;
    _showPreviewVisualOption(optionId);
    _previewedOption.Set(optionId);
}

void UpgradeRoomPopupCreatorEntity::Choose(const SetUpVisualOptionData& data, ClaimType claim)
{
    // The exchange sets the flag and returns its old value, so the first call passes and a second
    // one, from a double tap or another card, ends here.
    if (std::exchange(_isOptionChosen, true))
        return;

    _createVisualOption(data.Id, claim);
    // The start position is read from the popup, so this has to come before Close.
    for (const std::string& itemId : data.FlightVfxItems)
        CreateRewardFlyVfx(itemId, _popup->ItemFlightStartPos());
    _popup->Close(false);
}

void UpgradeRoomPopupCreatorEntity::CreateRewardFlyVfx(const std::string& itemId, Vector3 startPos)
{
    const UIItemFlightData flight{.ItemId = itemId,
                                  .StartPointPosition = startPos,
                                  .FlightSequenceId = "RoomUpgradeReward",
                                  .TemplateLink =
                                      itemId == InventoryItems::XP ? Templates::FlightItemXP : Templates::FlightItem,
                                  .FixedItemsCount = IconsInFlight};
    // The lambda holds its own copy of the flight, start position included, because the popup has
    // closed by the time it runs.
    After(*this, SecondsBeforeFlight, [this, flight] { _flights->CreateItemFlight(flight); });
}

} // namespace Game

/*
 * Runs the choice of a look from the popup to the end of the upgrade. The constructor opens the
 * popup at once, and its two callbacks drive the rest: one previews a look, the other confirms it.
 * Previews are built on first sight and kept in `_options`, while one shared camera command holds
 * the view on the spot. Confirming swaps the previews for the real look, and after a pause the
 * camera is let go, the caller is told and the object disposes itself.
 */
#include "Game/Prison/Rooms/VisualOptionsCreator.h"

#include "Engine/Core/Timers.h"
#include "Game/Data/Map/CellConfig.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopupCreatorEntity.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Stages/OpenChooseVisualScreenData.h"
#include "Game/World/Stages/VisualStageOptionEntity.h"

namespace Game {

namespace {

constexpr double SecondsToAdmire = 1;

} // namespace

const CellUpgradeOptionConfig& GetOptionData(const CellStageConfig& stage, const CellUpgradeConfig& upgrade,
                                             const std::string& optionId)
{
    const auto found = std::ranges::find(stage.OptionConfigs, optionId, &VisualStageOptionConfig::ID);
    // The level and the section are matched by position, not by id: the look at index 2 of the
    // stage takes `Options[2]`. With three looks in the level and two in the section, the third
    // one throws. An unknown id gives an index equal to the size, which the first test below
    // catches.
    const size_t index = found - stage.OptionConfigs.begin();
    if (found == stage.OptionConfigs.end() || index >= upgrade.Options.size())
        throw std::runtime_error(fmt::format("No look '{}': its stage has {} in the level, and {} in the section Cells",
                                             optionId, stage.OptionConfigs.size(), upgrade.Options.size()));
    return upgrade.Options[index];
}

VisualOptionsCreator::VisualOptionsCreator(std::function<void(const std::string&)> createOption,
                                           std::function<void(ClaimType)> finishUpgrade, const CellStageConfig& config,
                                           const CellUpgradeConfig& cellRemoteData)
    : _createOption(std::move(createOption)),
      _finishUpgrade(std::move(finishUpgrade)),
      _config(config),
      _cellRemoteData(cellRemoteData)
{
    OpenPopup();
}

void VisualOptionsCreator::OpenPopup()
{
    OpenChooseVisualScreenData data{{}, _cellRemoteData};
    for (const VisualStageOptionConfig& option : _config.OptionConfigs)
        data.OptionIds.push_back(option.ID);

    auto& popup = AddDisposable(Make<UpgradeRoomPopupCreatorEntity>(
        [this](const std::string& id) { ShowPreview(id); },
        [this](const std::string& id, ClaimType claim) { CreateOptionFromChoosingScreen(id, claim); }));
    popup.Open(std::move(data));
}

void VisualOptionsCreator::FollowOptionSpot()
{
    SceneObject& spot = SceneObject::Create("EmptyTransformToFollow");
    spot.EndWith(*this);
    spot.SetPosition(_config.OptionObjectTransform.Position);
    _followCommand = std::make_shared<FollowCameraCommand>(spot);
    _levelCameraService->Follow(_followCommand);
}

void VisualOptionsCreator::ShowPreview(const std::string& id)
{
    // Not before the popup is there: a held camera lets no screen out of the queue, and only the popup lets it go.
    if (!_followCommand)
        FollowOptionSpot();

    // This runs before the early return, so going back to a look seen earlier shows it again and
    // hides the others. For a new id it hides all that were built so far.
    for (const auto& [optionId, option] : _options)
        option->View().Object().SetActive(optionId == id);
    if (_options.contains(id))
        return;

    const CellUpgradeOptionConfig& data = GetOptionData(_config, _cellRemoteData, id);
    _options.try_emplace(id, *this, Make<VisualStageOptionEntity>(_config.OptionObjectTransform, data));
}

void VisualOptionsCreator::CreateOptionFromChoosingScreen(const std::string& id, ClaimType claim)
{
    _createOption(id);
    // The previews stand on the same spot as the chosen look, so they must go once that is placed.
    _options.clear();
    After(*this, SecondsToAdmire, [this, claim] { FinishUpgrade(claim); });
}

void VisualOptionsCreator::FinishUpgrade(ClaimType claim)
{
    // There is no command if the player chose without a preview.
    if (_followCommand)
        _followCommand->Revoke();
    _levelCameraService->FinishZoom();
    _finishUpgrade(claim);
    // This comes last, because it ends the object whose members the lines above still use.
    Dispose();
}

} // namespace Game

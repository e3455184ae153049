#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"
#include "Game/Data/Values/ClaimType.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace Game {

class LevelCameraService;
class VisualStageOptionEntity;
struct CellStageConfig;
struct CellUpgradeConfig;
struct CellUpgradeOptionConfig;
struct FollowCameraCommand;

/// The data of the look with that id. Throws if the stage or the section doesn't have it.
const CellUpgradeOptionConfig& GetOptionData(const CellStageConfig& stage, const CellUpgradeConfig& upgrade,
                                             const std::string& optionId);

/// Lets the player choose the look of a stage that he has paid for. It opens the popup, holds the camera on the spot,
/// and shows there whatever he taps. A second after his choice it calls `finishUpgrade`, and ends by itself.
class VisualOptionsCreator final : public BaseDisposable {
public:
    /// `createOption` places the chosen look for good. Both records must outlive the choice.
    VisualOptionsCreator(std::function<void(const std::string& optionId)> createOption,
                         std::function<void(ClaimType)> finishUpgrade, const CellStageConfig& config,
                         const CellUpgradeConfig& cellRemoteData);

private:
    void OpenPopup();
    void FollowOptionSpot();
    void ShowPreview(const std::string& id);
    void CreateOptionFromChoosingScreen(const std::string& id, ClaimType claim);
    void FinishUpgrade(ClaimType claim);

    Inject<LevelCameraService> _levelCameraService;
    std::function<void(const std::string&)> _createOption;
    std::function<void(ClaimType)> _finishUpgrade;
    const CellStageConfig& _config;
    const CellUpgradeConfig& _cellRemoteData;
    std::map<std::string, Owned<VisualStageOptionEntity>> _options;
    std::shared_ptr<FollowCameraCommand> _followCommand;
};

} // namespace Game

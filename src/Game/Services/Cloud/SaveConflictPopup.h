#pragma once

#include "Game/Services/Cloud/SaveConflictResult.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

struct SaveParameterCell {
    /// Of an item of the inventory.
    std::string Id;
    Ref<Text> CellText;
};
BOOST_DESCRIBE_STRUCT(SaveParameterCell, (), (Id, CellText))

/// One saved game: its level, its wealth, and when it was last uploaded.
class SaveConflictPopupOption final : public Component {
public:
    void BuildView(const ConflictedSaveState& save);

    bool IsLocalSave() const { return _isLocalSave; }

private:
    bool _isLocalSave = false;
    std::vector<SaveParameterCell> _resourceCells;
    Ref<Text> _levelText;
    Ref<LocalizedText> _saveTime;
    Ref<LocalizedText> _saveDate;
    Ref<SceneObject> _validDateRoot;
    Ref<SceneObject> _noDateRoot;

    BOOST_DESCRIBE_CLASS(SaveConflictPopupOption, (Component), (), (),
                         (_isLocalSave, _resourceCells, _levelText, _saveTime, _saveDate, _validDateRoot, _noDateRoot))
};

/// The two saved games side by side. Every click is reported; its opener closes it.
class SaveConflictPopup final : public UiPopup {
public:
    void BuildView(const SaveConflictResult& savesData,
                   const std::function<void(SaveConflictDecision)>& onDecisionMade);

private:
    Ref<SaveConflictPopupOption> _localSaveOption;
    Ref<SaveConflictPopupOption> _serverSaveOption;
    Ref<Button> _goButtonKeep;
    Ref<Button> _goButtonRestore;

    BOOST_DESCRIBE_CLASS(SaveConflictPopup, (UiPopup), (), (),
                         (_localSaveOption, _serverSaveOption, _goButtonKeep, _goButtonRestore))
};

} // namespace Game

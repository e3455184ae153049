#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ObservableMap.h"
#include "Game/Prison/Prisoners/Popup/PrisonerCards.h"
#include "Game/Services/Screens/UiPopup.h"

#include <map>

namespace Engine {
class GridLayout;
class Template;
} // namespace Engine

namespace Game {

class AnalyticsContextService;
class PrisonersPopupCreatorService;
class PrisonersProperties;
class UICountersFactory;
struct InventoryContent;

/// The place of each prisoner in the list, by his id.
using SortedPrisoners = ObservableMap<std::string, int>;

/// Lists all prisoners, and shows the chosen one large. It changes nothing in the prison.
class PrisonersPopupView final : public UiPopup {
public:
    /// Both outlive the popup.
    void BuildView(const SortedPrisoners& sortedPrisoners, CurrentPrisoner& currentPrisoner,
                   std::function<void()> onFindPrisonerButtonClick);

    void OnShow() override;
    void OnHide() override;

private:
    void UpdateScroll(const SortedPrisoners& sortedPrisoners, CurrentPrisoner& currentPrisoner);
    void OnPrisonersCountChanged(int inmates, int capacity);
    void MakeRoomForBanner();
    void TrackOpening() const;

    Ref<SceneObject> _countersRoot;
    Ref<PrisonersPopupCharacterCardView> _characterCard;
    Ref<LocalizedText> _prisonersCount;
    Color _fullColor;
    Color _availableColor;
    Ref<GridLayout> _options;
    std::shared_ptr<const Template> _optionTemplate;
    BOOST_DESCRIBE_CLASS(PrisonersPopupView, (UiPopup), (), (),
                         (_countersRoot, _characterCard, _prisonersCount, _fullColor, _availableColor, _options,
                          _optionTemplate))

    Inject<PrisonersProperties> _prisoners;
    Inject<InventoryContent> _inventoryContent;
    Inject<UICountersFactory> _counters;
    Inject<AnalyticsContextService> _analyticsContext;
    std::map<std::string, Ref<PrisonerUIOptionView>> _cells;
    bool _isListStale = true;
};

/// The button of the HUD that opens the popup. It shows how many of the beds are taken.
class PrisonersButtonHud final : public Component {
public:
    void BuildView();

private:
    Ref<Button> _button;
    Ref<LocalizedText> _amountText;
    Inject<PrisonersProperties> _prisoners;
    Inject<PrisonersPopupCreatorService> _popups;

    BOOST_DESCRIBE_CLASS(PrisonersButtonHud, (Component), (), (), (_button, _amountText))
};

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Story/Quests/ActiveQuest.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <optional>

namespace Engine {
class Button;
class Image;
class RectTransform;
class Text;
} // namespace Engine

namespace Game {

class LocalizedText;
class ProgressBarView;
class QuestHudAnimation;
class QuestHudPanelStatusBar;
class QuestSaveService;
class UIItemsFlightService;

/// `Shown` is at full width, with a quest in progress.
enum class QuestHudStateType { Shown = 1, Hidden, Minimized, Completed };

enum class QuestHudSkinType { Default = 1, Gold };
BOOST_DESCRIBE_ENUM(QuestHudSkinType, Default, Gold)

struct QuestHudSkin {
    QuestHudSkinType Type = QuestHudSkinType::Default;
    AssetLink<Sprite> IconBack;
    AssetLink<Sprite> PanelBack;
};
BOOST_DESCRIBE_STRUCT(QuestHudSkin, (), (Type, IconBack, PanelBack))

/// One quest card: icon, title, progress, and the status panel below. `QuestHudLayout` drives it. A change of state
/// that is not possible from the present one is passed over.
class QuestHud final : public DisposableComponent {
public:
    /// It begins hidden.
    void BuildView(QuestHudSkinType skinType);
    void SetSkin(QuestHudSkinType skinType);
    /// If not, its icon is pale and its panel does not open.
    void SetIsMainQuest(bool isMainQuest);
    void SetFollowQuestButtonInteractable(bool interactable);

    Task<> StartQuestAsync(Game::ActiveQuest activeQuest);
    Task<> CompleteQuestAsync();
    /// With `hasNext` it stays for the next quest. `soloQuest`: no other card stands beside it.
    Task<> StopQuestAsync(bool hasNext, bool soloQuest);
    Task<> PrepareToMinimizeAsync();
    Task<> MinimizeAsync();
    Task<> MaximizeAsync();
    Task<> PostMaximizeAsync();
    Task<> SetStatusBarHidden(bool isHidden);

    const std::optional<Game::ActiveQuest>& ActiveQuest() const { return _activeQuest; }
    /// It has appeared, and has not begun to complete.
    bool IsQuestPresented() const { return _isQuestPresented; }
    QuestHudStateType State() const { return _currentAnimationState; }
    /// What a finger points at.
    SceneObject& BgRootTransform() const { return *_bgRootTransform; }
    QuestHudPanelStatusBar& StatusBar() const { return *_statusBar; }

    /// A tap on the card at full width, and one on a resource, with its id. Each is then deaf for two seconds.
    const Subject<Game::ActiveQuest>& OnFocusQuestTargetClicked() const { return _onFocusQuestTargetClicked; }
    const Subject<std::string>& OnQuestItemClicked() const { return _onQuestItemClicked; }
    /// The small card was tapped, and asks for room.
    const Subject<QuestEvent>& OnQuestEventHappened() const { return _onQuestEventHappened; }

private:
    bool CanSwitchState(QuestHudStateType next) const;
    void ShowQuest(const Game::ActiveQuest& quest);
    void ChangeProgress(float progress, float maxValue);
    void GrantReward();
    Task<> HideAsync(bool centresIcon);
    void HandleQuestClick();
    Task<> IgnoreClicksUntilShownAsync();

    Ref<LocalizedText> _titleLocalizedText;
    Ref<Image> _questImage;
    float _goldenQuestFade = 0.6f;
    Ref<Image> _questIconBackground;
    Ref<Image> _questPanelBackground;
    Ref<Image> _magnifierIcon;
    Ref<RectTransform> _questImageRootRect;
    Ref<ProgressBarView> _progressBar;
    Ref<Text> _progressText;
    Ref<QuestHudAnimation> _hudAnimation;
    Ref<QuestHudPanelStatusBar> _statusBar;
    std::vector<QuestHudSkin> _skins;
    Ref<Button> _followQuestButton;
    float _followQuestButtonThrottleTime = 2;
    Ref<SceneObject> _bgRootTransform;

    Inject<UIItemsFlightService> _flights;
    Inject<QuestSaveService> _questSaves;
    std::optional<Game::ActiveQuest> _activeQuest;
    Owned<BaseDisposable> _activeQuestDisposable{*this};
    QuestHudStateType _currentAnimationState = QuestHudStateType::Hidden;
    bool _isQuestPresented = false;
    bool _isMinimizing = false;
    double _takesClicksFrom = 0;
    Subject<Game::ActiveQuest> _onFocusQuestTargetClicked{*this};
    Subject<std::string> _onQuestItemClicked{*this};
    Subject<QuestEvent> _onQuestEventHappened{*this};

    BOOST_DESCRIBE_CLASS(QuestHud, (DisposableComponent), (), (),
                         (_titleLocalizedText, _questImage, _goldenQuestFade, _questIconBackground,
                          _questPanelBackground, _magnifierIcon, _questImageRootRect, _progressBar, _progressText,
                          _hudAnimation, _statusBar, _skins, _followQuestButton, _followQuestButtonThrottleTime,
                          _bgRootTransform))
};

} // namespace Game

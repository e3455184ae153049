#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Screens/ProgressBarView.h"

namespace Game {

/// The labels of the loading screen: "Loading", or how far a download has come.
class LoadingSubView final : public Component {
public:
    void SetDownloadProgress(std::string_view text);
    void HideDownloadProgress() { ShowDownload(false); }

private:
    void ShowDownload(bool downloading);

    Ref<SceneObject> _labelLoading;
    Ref<SceneObject> _labelDownload;
    Ref<Text> _labelDownloadProgress;

    BOOST_DESCRIBE_CLASS(LoadingSubView, (Component), (), (), (_labelLoading, _labelDownload, _labelDownloadProgress))
};

/// Opens the publisher's support page.
class SupportButtonView final : public Component {
public:
    void BuildView();

private:
    Ref<Button> _button;

    BOOST_DESCRIBE_CLASS(SupportButtonView, (Component), (), (), (_button))
};

/// Covers the game with drifting tiles and a bar. Its texts are added later, when there is a language.
class LoadingScreenView final : public Component {
public:
    /// From 0 to 1. The bar eases towards it, and is never quite empty.
    void ReportProgress(float progress);

    void LoadText(const AnyTemplate& textBlock);
    void LoadSupportButton(const AnyTemplate& button);

    /// These two do nothing before `LoadText`.
    void SetDownloadProgress(std::string_view text);
    void HideDownloadProgress();

private:
    void OnCreated() override;
    void Update() override;

    Ref<ProgressBarView> _progressBar;
    Ref<Image> _movingTile;
    /// In tiles a second.
    float _movementSpeed = 0;
    Vector2 _movementDirection;
    Ref<SceneObject> _loadingTextRootTransform;
    Ref<SceneObject> _supportButtonRootTransform;

    float _targetProgress = 0;
    Ref<LoadingSubView> _subView;

    BOOST_DESCRIBE_CLASS(LoadingScreenView, (Component), (), (),
                         (_progressBar, _movingTile, _movementSpeed, _movementDirection, _loadingTextRootTransform,
                          _supportButtonRootTransform))
};

} // namespace Game

/*
 * Shows a bar that follows a target, drifting tiles, and the labels and support button that are
 * added from templates. `ReportProgress` only stores the target and `Update` moves the bar, so
 * reports may come at any rate. Download texts go on to `_subView`, which exists once `LoadText`
 * has run.
 */
#include "Game/Services/Screens/LoadingScreenView.h"

#include "Engine/Core/Clock.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/PublisherLinks.h"

#include <numeric>

namespace Game {

void LoadingSubView::SetDownloadProgress(std::string_view text)
{
    _labelDownloadProgress->SetText(text);
    ShowDownload(true);
}

void LoadingSubView::ShowDownload(bool downloading)
{
    _labelLoading->SetActive(!downloading);
    _labelDownload->SetActive(downloading);
    _labelDownloadProgress->Object().SetActive(downloading);
}

void SupportButtonView::BuildView()
{
    _button->OnClick().Subscribe(*this, [] { Lumeno::OpenSupportPage(""); });
    // Without a support link there is nothing to open, and the button is hidden.
    Object().SetActive(!Lumeno::PublisherLinks::Read().support.empty());
}

void LoadingScreenView::OnCreated()
{
    ReportProgress(0);
    // Set at once, or the bar would ease in from the fill that the template has.
    _progressBar->SetProgress(_targetProgress);
}

void LoadingScreenView::ReportProgress(float progress)
{
    constexpr float Least = 0.1f;
    // A progress of 0 becomes a target of 0.1, and 0.5 becomes 0.55.
    _targetProgress = std::lerp(Least, 1.f, progress);
}

// From 0.1 towards 1, the bar goes to 0.55, 0.775 and 0.8875 in three frames.
void LoadingScreenView::Update()
{
    // Half the way in each frame, however long: while loading, frames are few.
    _progressBar->SetProgress(std::midpoint(_progressBar->Progress(), _targetProgress));

    // Dividing by the length leaves the speed to `_movementSpeed` alone. A direction of zero can't
    // be divided so, and the tiles stand still.
    if (const float length = glm::length(_movementDirection); length > 1e-5f)
        _movingTile->SetTileOffset(_movingTile->TileOffset() +
                                   _movementDirection / length * _movementSpeed * Clock::Delta());
}

void LoadingScreenView::LoadText(const AnyTemplate& textBlock)
{
    _subView = Instantiate<LoadingSubView>(*this, textBlock, *_loadingTextRootTransform);
    HideDownloadProgress();
}

void LoadingScreenView::LoadSupportButton(const AnyTemplate& button)
{
    Instantiate<SupportButtonView>(*this, button, *_supportButtonRootTransform)->BuildView();
}

void LoadingScreenView::SetDownloadProgress(std::string_view text)
{
    if (_subView)
        _subView->SetDownloadProgress(text);
}

void LoadingScreenView::HideDownloadProgress()
{
    if (_subView)
        _subView->HideDownloadProgress();
}

} // namespace Game

#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ProgressReporter.h"

namespace Game {

class LoadingScreenView;
class UIRoots;
struct SystemResourcesContent;

/// Covers the game while it starts or changes its mode. The bar shows the weighted progress of the groups it hands out.
class LoadingScreenService final : public BaseDisposable {
public:
    using Group = std::shared_ptr<ProgressGroupReporter>;

    LoadingScreenService(const SystemResourcesContent& systemResources, const UIRoots& uiRoots);

    bool IsLoadingScreenActive() const { return static_cast<bool>(_screen); }

    /// After each hiding.
    const Subject<>& LoadingScreenStatusChanged() const { return _statusChanged; }

    /// Still without its texts. The groups are for the start-up's steps, and for entering the first mode.
    std::pair<Group, Group> CreateScreenOnFirstLoading();
    /// Adds the labels and the support button to that screen.
    Task<> UpdateScreenContentAsync(CancellationToken token);

    /// Whole from its first frame.
    Group CreateScreenOnConsecutiveLoading();

    /// One more group for the present screen.
    Group GetProgressGroupReporter(int weight);

    void SetDownloadProgress(std::string_view text);
    void HideDownloadProgress();

    void HideLoadingScreen();

private:
    void CreateScreen();
    void LoadScreenContent();

    const SystemResourcesContent& _systemResources;
    const UIRoots& _uiRoots;
    std::vector<Group> _progressGroups;
    Subject<> _statusChanged{*this};
    Owned<BaseDisposable> _screen{*this};
    Ref<LoadingScreenView> _view;
};

} // namespace Game

#include "Game/Assembly/ResourcesService.h"

#include "Game/Base/ProgressReporter.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace Game {

Task<> ResourcesService::LoadSystemAssetsAsync(CancellationToken token)
{
    return LoadEach({"Load_System_UI", "Load_System_Audio"}, token);
}

Task<> ResourcesService::LoadSharedAssetsAsync(CancellationToken token)
{
    return LoadEach({"Load_Shared_Templates", "Load_Shared_Sprites", "Load_Shared_VFX", "Load_Shared_UI",
                     "Load_Shared_DestructibleObjects", "Load_Shared_Audio"},
                    token);
}

Task<> ResourcesService::LoadAssetsAsync(Labels labels, std::shared_ptr<ProgressGroupReporter> group,
                                         CancellationToken token)
{
    if (!_lastLoadedLabels.empty())
        _assets.UnloadAssetsByLabelsIntersection(std::exchange(_lastLoadedLabels, {}), LabelsCacheMode::PerLabel);

    // All reporters exist before the first load, so that the bar never runs backwards.
    std::vector<std::shared_ptr<ProgressReporter>> reporters;
    for (const std::string& label : labels) {
        if (std::ranges::count(_lastLoadedLabels, label) > 0)
            continue;
        _lastLoadedLabels.push_back(label);
        reporters.push_back(group->GetProgressReporter(1, label));
    }
    for (const auto& reporter : reporters) {
        reporter->ReportStart();
        co_await LoadLabelAsync(reporter->Name(), reporter, token);
        reporter->ReportDone();
    }
}

Task<> ResourcesService::LoadLabelAsync(std::string label, std::shared_ptr<ProgressReporter> progress,
                                        CancellationToken token)
{
    const auto report = [progress](float value) {
        if (progress)
            progress->Report(value);
    };
    return _assets.LoadAssetsByLabelsAsync({std::move(label)}, MergeMode::Union, LabelsCacheMode::PerLabel, {}, report,
                                           token);
}

Task<> ResourcesService::LoadEach(Labels labels, CancellationToken token)
{
    for (const std::string& label : labels)
        co_await LoadLabelAsync(label, nullptr, token);
}

} // namespace Game

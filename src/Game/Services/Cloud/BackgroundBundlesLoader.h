#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelStarter.h"

namespace AssetResources {
class AssetsManager;
}

namespace Game {

class TutorialSaveService;
struct BundleDownloadRule;
struct BundlesContent;

/// While a level runs, downloads the content that the tutorial has come near to. It shows nothing, and keeps trying.
class BackgroundBundlesLoader final : public BaseDisposable, public ILevelStarter {
public:
    BackgroundBundlesLoader(AssetsManager& assetsManager, const TutorialSaveService& tutorial,
                            const BundlesContent& bundlesContent);

    void StartLevel() override;
    void ExitLevel() override { _level.Reset(); }

private:
    void StartDownload(const BundleDownloadRule& rule);

    AssetsManager& _assetsManager;
    const TutorialSaveService& _tutorial;
    const BundlesContent& _bundlesContent;
    /// Has the downloads, the retries and the waits for the tutorial.
    Owned<BaseDisposable> _level{*this};
};

} // namespace Game

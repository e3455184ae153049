#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

namespace Game {

/// The parts of the loading screen. The text and the button are loaded while it is up.
struct SystemResourcesContent {
    AssetLink<Template> LoadingScreenTemplate;
    AssetLink<Template> LoadingTextAssetRef;
    AssetLink<Template> SupportButtonAssetRef;
};
BOOST_DESCRIBE_STRUCT(SystemResourcesContent, (), (LoadingScreenTemplate, LoadingTextAssetRef, SupportButtonAssetRef))

} // namespace Game

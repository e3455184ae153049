#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

struct PoolableAsset {
    AssetLink<Template> TemplateLink;
    int DefaultCapacity = 0;
    /// How many unused objects are kept at most.
    int MaxSize = 0;
};
BOOST_DESCRIBE_STRUCT(PoolableAsset, (), (TemplateLink, DefaultCapacity, MaxSize))

/// The templates for which each mode keeps a pool.
struct PoolContent {
    std::vector<PoolableAsset> Assets;
};
BOOST_DESCRIBE_STRUCT(PoolContent, (), (Assets))

} // namespace Game

#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <memory>

namespace Engine {
class Template;
}

namespace Game {

class IPathBlockerCondition;
struct PathBlockerConfig;

class PathBlockerView final : public Component {
public:
    void BuildView(const PathBlockerConfig& config);

private:
    /// With a `NavObstacle`.
    std::shared_ptr<const Template> _obstacleTemplate;
    BOOST_DESCRIBE_CLASS(PathBlockerView, (Component), (), (), (_obstacleTemplate))
};

/// Closes a passage to all who walk on the navigation mesh, and ends when its condition holds. It saves nothing: the
/// conditions only ever come true.
class PathBlockerEntity final : public BaseDisposable {
public:
    explicit PathBlockerEntity(const PathBlockerConfig& config) : _config(config) {}
    /// It may end inside this call. Throws for a record without a condition.
    void Build();

private:
    const PathBlockerConfig& _config;
    Owned<IPathBlockerCondition> _condition{*this};
};

} // namespace Game

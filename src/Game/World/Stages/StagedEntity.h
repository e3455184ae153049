#pragma once

#include "Engine/Scene/Template.h"
#include "Game/World/Stages/StagedView.h"
#include "Game/World/Stages/UpgradableEntity.h"

#include <map>

namespace Game {

/// Lets the models at and below an object that has just been bought spring up. While the level loads, they just stand.
void PopUp(SceneObject& object);

/// Confetti over what has just been bought. While the level loads, there is none.
void Celebrate(Vector3 place);

/// One built stage. It shows its object for as long as it lives, and owns what else the stage brings.
class StageEntity : public BaseDisposable {
public:
    explicit StageEntity(SceneObject& view);

    const Ref<SceneObject>& View() const { return _view; }

protected:
    void OnDispose() override;

private:
    Ref<SceneObject> _view;
};

/// A map entity whose template has an object for each stage.
///
///     void BusStopEntity::Build()
///     {
///         CreateView<BusStopView>(_config.TemplateLink, {_config.Position, _config.Rotation});
///         CreateStages({.stages = _config.Stages, .currencyReceiverPlace = _config.CurrencyReceiverPlace});
///     }
class StagedEntity : public UpgradableEntity {
protected:
    using UpgradableEntity::UpgradableEntity;

    /// With all stages hidden. It ends with the entity.
    template <std::derived_from<StagedView> View>
    View& CreateView(const AnyTemplate& source, const Pose& pose)
    {
        View& view = *Instantiate<View>(*this, source, pose);
        UseView(view);
        return view;
    }

    /// For a view that is part of somebody else's template. It hides all stages.
    void UseView(StagedView& view)
    {
        view.BuildView();
        _stagedView = view;
    }

    /// `CreateStagesController`, with `createStage` and `disposeStage` filled in.
    void CreateStages(StagesSetup setup);

    /// Override it for stages that bring more than their object. It is called inside `CreateStages`, and later.
    virtual Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view);

    SceneObject& RootObject() const { return _stagedView->Object(); }

    /// Those that stand, by their index. A stage is listed once `CreateStage` has returned.
    const std::map<int, Owned<StageEntity>>& BuiltStages() const { return _builtStages; }

    /// For `AllViews`: the objects of the built stages, then the root.
    std::vector<Ref<SceneObject>> StageViewsAndRoot() const;

private:
    Ref<StagedView> _stagedView;
    std::map<int, Owned<StageEntity>> _builtStages;
};

} // namespace Game

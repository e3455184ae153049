#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Render/ContentNames.h"
#include "Engine/Render/Visual.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

/// Shows a model at its object. Each further node of the model is an object below it, of the node's name: animators
/// move these, tools are put into them, and one that is inactive is not drawn. A model of one piece adds no object.
/// An object of the right name that is in its place already, say from a template, is taken for the node.
class ModelView final : public Visual, public IBuildsChildren {
public:
    ModelView() = default;
    /// "models/props/bench.glb", or `Model::Box`. Throws for a missing or broken file.
    explicit ModelView(std::string_view model) : _model(LoadUnlessEmpty<Model>(model)) {}

    /// Null if none is set. Like the nodes, it may be asked for before `OnCreated`.
    const Model* GetModelOrNull();

    /// Empty for none. Nodes that both models have stay, with all that they hold. Throws for a missing or broken file,
    /// and then shows what it did before.
    void SetModel(std::string_view name);
    const Subject<>& OnModelChanged() const { return _onModelChanged; }

    /// By its index in `Model::Nodes`. Null if somebody has destroyed it.
    SceneObject* NodeOrNull(int index);
    SceneObject* FindNodeOrNull(std::string_view name);
    SceneObject& FindNode(std::string_view name);

    /// Puts the nodes where a clip has them at that time.
    void ShowPose(const ModelClip& clip, float seconds);

    /// In the world, around the model at rest.
    Bounds WorldBounds() const;

    /// It runs, and the main camera has it in view. Also in a run that draws nothing.
    bool IsVisible() const;

    /// Multiplies the model's colours; alpha lets what is behind it show through.
    Color Tint() const { return _tint; }
    void SetTint(Color tint) { _tint = tint; }

    /// Covers the lit model with a colour, as far as its alpha says: the flash of a hit.
    Color Flash() const { return _flash; }
    void SetFlash(Color flash) { _flash = flash; }

    /// From 0, solid, to 1, gone.
    float Dissolve() const { return _dissolve; }
    void SetDissolve(float amount) { _dissolve = amount; }

    /// Whether it colours and shades what stands near. Switch it off for whatever moves about or hovers, and for tree
    /// crowns. Nodes that clips move and models with a blob shadow stay out anyway.
    void SetInSurroundings(bool included) { _inSurroundings = included; }

    /// The radius of a soft dark spot under it, which grounds a person: about 0.55. 0 for none.
    void SetBlobShadow(float radius) { _blobShadow = radius; }

    void AddTo(DrawList& list) const override;

private:
    void BuildChildren() override;
    void OnCreated() override { BuildChildren(); }

    void Show(const Model* model);
    void ReplaceNodes(std::vector<Ref<SceneObject>> nodes);

    const Model* _model = nullptr;
    /// Replaces colours of the palette, for this view alone.
    std::vector<ColorSwap> _colorSwaps;
    Color _tint;
    float _dissolve = 0;
    float _blobShadow = 0;
    bool _castsShadow = true;
    bool _inSurroundings = true;
    BOOST_DESCRIBE_CLASS(ModelView, (Visual), (), (),
                         (_model, _colorSwaps, _tint, _dissolve, _blobShadow, _castsShadow, _inSurroundings))

    Color _flash{1, 1, 1, 0};
    /// The model in its swapped colours, once its nodes stand.
    const Model* _shown = nullptr;
    /// For the model's nodes after the first.
    std::vector<Ref<SceneObject>> _nodes;
    Subject<> _onModelChanged{*this};
};

/// Puts an object where a track has it at that time.
void ShowTrack(const NodeTrack& track, float seconds, SceneObject& object);

} // namespace Engine

/*
 * Shows a model as a tree of scene objects, one for each node after the first, for which the
 * view's own object stands. So `_nodes[i - 1]` belongs to node i everywhere here. `_model` is the
 * model as loaded and `_shown` its recoloured variant, whose meshes are drawn. `Show` builds the
 * tree, `ShowPose` moves its objects, and `AddTo` draws each mesh where its object is at that
 * moment.
 */
#include "Engine/Render/ModelView.h"

#include "Engine/Core/Suggestions.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Scene/SceneObject.h"

#include <fmt/core.h>

namespace Engine {
namespace {

SceneObject& PlaceNode(const ModelNode& node, SceneObject& parent)
{
    // An object already there under this name is taken over and put back into the rest pose, so it
    // survives a change of model.
    SceneObject* existing = parent.FindOrNull(node.name);
    SceneObject& object = existing ? *existing : SceneObject::Create(node.name, &parent);
    object.SetLayer(parent.GetLayer());
    object.SetLocalPose({node.position, node.rotation});
    object.SetLocalScale(node.scale);
    return object;
}

} // namespace

const Model* ModelView::GetModelOrNull()
{
    BuildChildren();
    return _shown;
}

void ModelView::BuildChildren()
{
    // Covers a `_model` that was set without `Show`. Functions that hand out nodes call this
    // first; once `_shown` is set it does nothing.
    if (_model && !_shown)
        Show(_model);
}

void ModelView::SetModel(std::string_view name)
{
    const Model* model = LoadUnlessEmpty<Model>(name);
    // Comparing addresses is enough, since a model is loaded once for each name.
    if (model == _model)
        return;
    Show(model);
    // Comes after `Show`, so that listeners already find the new nodes.
    _onModelChanged.Emit();
}

void ModelView::Show(const Model* model)
{
    std::vector<Ref<SceneObject>> nodes;
    for (size_t i = 1; model && i < model->Nodes().size(); ++i) {
        const ModelNode& node = model->Nodes()[i];
        // Parents come first, so the parent's object is already in `nodes`. Every node but the
        // first must have a parent, or the index would be negative.
        nodes.emplace_back(PlaceNode(node, node.parent == 0 ? Object() : *nodes[node.parent - 1]));
    }
    _model = model;
    _shown = model ? &model->Recolored(_colorSwaps) : nullptr;
    ReplaceNodes(std::move(nodes));
}

void ModelView::ReplaceNodes(std::vector<Ref<SceneObject>> nodes)
{
    // The new list is in place before the old one is walked, so objects that both share are kept.
    // With no model the new list is empty and all old objects go.
    for (const Ref<SceneObject>& old : std::exchange(_nodes, std::move(nodes)))
        if (old && std::ranges::find(_nodes, old) == _nodes.end())
            old->Destroy();
}

SceneObject* ModelView::NodeOrNull(int index)
{
    BuildChildren();
    // Null if the object is gone; an index beyond the model's nodes throws.
    return index == 0 ? &Object() : _nodes.at(index - 1).Get();
}

SceneObject* ModelView::FindNodeOrNull(std::string_view name)
{
    BuildChildren();
    for (const Ref<SceneObject>& node : _nodes)
        if (node && node->Name() == name)
            return node.Get();
    return nullptr;
}

SceneObject& ModelView::FindNode(std::string_view name)
{
    if (SceneObject* node = FindNodeOrNull(name))
        return *node;
    std::vector<std::string> names;
    for (const Ref<SceneObject>& node : _nodes)
        if (node)
            names.push_back(node->Name());
    throw std::runtime_error(
        fmt::format("The model of '{}' has no node '{}'. {}", Object().Path(), name, Suggest(name, names)));
}

void ModelView::ShowPose(const ModelClip& clip, float seconds)
{
    // The clip must belong to this model, since tracks name nodes by index. Nodes whose objects
    // are gone are skipped.
    for (const NodeTrack& track : clip.tracks)
        if (SceneObject* node = NodeOrNull(track.node))
            ShowTrack(track, seconds, *node);
}

void ShowTrack(const NodeTrack& track, float seconds, SceneObject& object)
{
    // `At` must not be called without keyframes. What the track leaves out stays as it was, which
    // may be the pose of an earlier clip.
    if (!track.position.IsEmpty())
        object.SetLocalPosition(track.position.At(seconds));
    if (!track.rotation.IsEmpty())
        object.SetLocalRotation(track.rotation.At(seconds));
    if (!track.scale.IsEmpty())
        object.SetLocalScale(track.scale.At(seconds));
}

Bounds ModelView::WorldBounds() const
{
    return (_shown ? _shown->GetBounds() : Bounds{}).Transformed(Object().LocalToWorld());
}

bool ModelView::IsVisible() const
{
    const Camera* camera = Camera::MainOrNull();
    return IsRunning() && _shown && camera && camera->CullingMask().Has(Object().GetLayer()) &&
           camera->GetFrustum().Touches(WorldBounds());
}

void ModelView::AddTo(DrawList& list) const
{
    // Being const, this cannot build the nodes: nothing is drawn until another call has done so.
    if (!_shown)
        return;
    // Dissolving fades the tint: an alpha of 0.8 at a dissolve of 0.25 gives 0.6. The blob shadow
    // below fades with it.
    MeshStyle style{.tint = _tint.WithAlpha(_tint.a * (1 - _dissolve)),
                    .flash = _flash,
                    .castsShadow = _castsShadow,
                    .canBeShrouded = _castsShadow && _blobShadow == 0};
    const std::vector<ModelNode>& nodes = _shown->Nodes();
    for (size_t i = 0; i < nodes.size(); ++i) {
        const SceneObject* object = i == 0 ? &Object() : _nodes[i - 1].Get();
        if (!nodes[i].mesh || !object || !object->IsActiveInHierarchy())
            continue;
        // Set anew for each node, as `style` is shared by the loop. One node that a clip can move
        // does not keep the others from standing still.
        style.standsStill = style.inSurroundings = _inSurroundings && _blobShadow == 0 && !nodes[i].moves;
        list.AddMesh(*nodes[i].mesh, object->LocalToWorld(), style);
    }
    if (_blobShadow > 0)
        list.AddBlobShadow(Object().Position(), _blobShadow * std::abs(Object().Scale().x), style.tint.a);
}

} // namespace Engine

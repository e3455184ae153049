#pragma once

#include "Engine/Canvas/Rect.h"
#include "Engine/Container/Inject.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

class BlockerService;
class StaysSeen;

/// Makes room for a tooltip when it opens: as near to where its template has it as it gets without covering what
/// `StaysSeen`, another open tooltip, or the screen's edge. It lies on the object that holds the bubble and its `Tail`,
/// below the one that follows the spot.
///
/// Then it keeps still over its spot, for a finger may be on its way. It moves only when it has grown over something,
/// or when the warden has come to rest and it covers him, is cut off or lies far away.
class TooltipPlace final : public Component {
private:
    struct Obstacle {
        Rect area;
        float weight;
    };

    void OnCreated() override;
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override;
    void LateUpdate() override;

    bool IsOpen() const;

    /// The camera flies, and its spot moves over the screen. Then it stays at home, and looks for a place afterwards.
    bool IsCarriedAlong();

    /// All but the tail, in the units of the canvas, around the place that the template gives this object.
    Rect Content() const;
    Rect FromScreen(const Rect& pixels) const;

    /// Whether the warden has come to rest, with the camera, and it had better lie elsewhere.
    bool IsAmiss(const Rect& content);

    Vector2 FindPlace(const Rect& content, bool mayComeCloser) const;
    std::vector<Obstacle> ObstaclesNear(const Rect& reach) const;
    void MoveTo(Vector2 shift, const Rect& content);
    void PointTail(const Rect& content);

    BOOST_DESCRIBE_CLASS(TooltipPlace, (Component), (), (), ())

    Inject<BlockerService> _blockers;
    Ref<SceneObject> _tail;
    /// In the template.
    Vector2 _home;
    Vector2 _tip;

    Vector2 _spot{};
    /// From home.
    Vector2 _shift{};
    Vector2 _goal{};
    Vector2 _size{};
    bool _hasOpened = false;
    bool _isPlaced = false;
    bool _isCarried = false;

    Ref<const StaysSeen> _warden;
    Vector2 _wardenAt{};
    float _restSeconds = 0;

    Roster<TooltipPlace> _roster{*this};
};

} // namespace Game

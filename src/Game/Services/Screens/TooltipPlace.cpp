#include "Game/Services/Screens/TooltipPlace.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"
#include "Game/Base/BlockerService.h"
#include "Game/Services/Screens/StaysSeen.h"

namespace Game {

namespace {

// All lengths are units of the canvas.

constexpr float Gap = 10;
/// How far around a tooltip others are taken into account.
constexpr float Reach = 500;
/// The share of the screen's height that it leaves to the counters and the quest card.
constexpr float Headroom = 0.215f;
constexpr float GlideASecond = 2400;

constexpr float SameSpot = 1;

constexpr float TailLength = 26;
/// The tail keeps so far from the bubble's corners.
constexpr float TailMargin = 46;

// How bad it is to cover one of these whole, or to lie so far from home.
constexpr float TooltipWeight = 5;
constexpr float EdgeWeight = 1000;
constexpr float WeightAUnit = 0.002f;

/// From home. What made it go that far may be gone once he and the camera have come to rest.
constexpr float FarAway = 250;

/// A smaller share of the warden may be covered.
constexpr float CoveredShare = 0.1f;
constexpr float RestSeconds = 0.25f;

Rect Moved(const Rect& rect, Vector2 way)
{
    return {rect.min + way, rect.max + way};
}

} // namespace

void TooltipPlace::OnCreated()
{
    _home = Vector2(Object().LocalPosition());
    _tail = Object().FindOrNull("Tail");
    _tip = _tail ? Vector2(_tail->LocalPosition()) : Vector2(0);
}

void TooltipPlace::OnDisabled()
{
    _roster.Leave();
    _isPlaced = _hasOpened = false;
}

void TooltipPlace::LateUpdate()
{
    if (!IsOpen()) {
        _isPlaced = _hasOpened = false;
        return;
    }

    if (!_isPlaced)
        _warden = StaysSeen::WalkerOrNull();
    const Rect content = Content();
    const bool hasGrown = content.Size() != std::exchange(_size, content.Size());
    const bool hasLanded = std::exchange(_isCarried, IsCarriedAlong()) && !_isCarried;
    if (_isCarried)
        _goal = {};
    else if (!_isPlaced || hasGrown || hasLanded || IsAmiss(content))
        _goal = FindPlace(content, !hasGrown);

    if (!_isPlaced) {
        MoveTo(_goal, content);
        // In its first frame it may not have reached its spot.
        _isPlaced = std::exchange(_hasOpened, true);
    } else if (_shift != _goal) {
        MoveTo(Vector2(MoveTowards(Vector3(_shift, 0), Vector3(_goal, 0), GlideASecond * Clock::Delta())), content);
    }
}

bool TooltipPlace::IsCarriedAlong()
{
    const Vector2 spot = Vector2(Object().Parent()->Position()) / Canvas::ScaleFactor();
    const bool hasMoved = glm::distance(spot, std::exchange(_spot, spot)) > SameSpot;
    // The view comes to rest a little later than the flight ends.
    return hasMoved && (_isCarried || _blockers->IsBlocked(Blocker::Cinematic));
}

bool TooltipPlace::IsOpen() const
{
    return Object().Scale().x > 0;
}

Rect TooltipPlace::Content() const
{
    Rect content;
    for (const SceneObject* child : Object().Children()) {
        const auto* rect = child->GetComponentOrNull<RectTransform>();
        if (child == _tail.Get() || !child->IsActive() || !rect)
            continue;
        const Rect own = rect->GetRect();
        const Vector2 scale(child->LocalScale());
        const Rect placed = Moved({own.min * scale, own.max * scale}, Vector2(child->LocalPosition()));
        content =
            content.IsEmpty() ? placed : Rect{glm::min(content.min, placed.min), glm::max(content.max, placed.max)};
    }
    return content;
}

Rect TooltipPlace::FromScreen(const Rect& pixels) const
{
    const float unit = Canvas::ScaleFactor();
    const Vector2 origin = Vector2(Object().Parent()->Position()) / unit + _home;
    return {pixels.min / unit - origin, pixels.max / unit - origin};
}

bool TooltipPlace::IsAmiss(const Rect& content)
{
    if (!_warden)
        return false;
    const Rect seen = _warden->ScreenRect();
    constexpr float SmallestStep = 0.2f;
    const bool rests = glm::distance(seen.min, std::exchange(_wardenAt, seen.min)) < SmallestStep;
    const Rect place = Moved(content, _goal);
    const Rect screen = FromScreen({{0, 0}, Screen::Size()});
    const bool amiss = FromScreen(seen).ShareCovered(place) > CoveredShare || place.Intersection(screen) != place ||
                       glm::length(_goal) > FarAway;
    const float before = std::exchange(_restSeconds, rests && amiss ? _restSeconds + Clock::Delta() : 0);
    // Only once: if there is no better place, it stays.
    return before < RestSeconds && _restSeconds >= RestSeconds;
}

Vector2 TooltipPlace::FindPlace(const Rect& content, bool mayComeCloser) const
{
    const Rect screen = FromScreen({{0, 0}, Screen::Size() * Vector2(1, 1 - Headroom)}).Inset(Vector4(Gap));
    const std::vector<Obstacle> obstacles = ObstaclesNear(content.Inset(Vector4(-Reach)));

    // The best place lies at home, or beside something, in either direction.
    std::vector<float> ways[2];
    for (const int axis : {0, 1}) {
        const auto add = [&](float way) { ways[axis].push_back(way); };
        add(0);
        add(_goal[axis]);
        add(screen.min[axis] - content.min[axis]);
        add(screen.max[axis] - content.max[axis]);
        for (const Obstacle& obstacle : obstacles) {
            add(obstacle.area.min[axis] - Gap - content.max[axis]);
            add(obstacle.area.max[axis] + Gap - content.min[axis]);
        }
    }

    const auto faultsOf = [&](Vector2 way) {
        const Rect place = Moved(content, way);
        float faults = (1 - place.ShareCovered(screen)) * EdgeWeight;
        for (const Obstacle& obstacle : obstacles)
            faults += obstacle.area.ShareCovered(place) * obstacle.weight;
        return faults;
    };

    Vector2 best = _isPlaced ? _goal : Vector2(0);
    float fewest = faultsOf(best);
    if (!_isPlaced || fewest > 0 || (mayComeCloser && glm::length(best) > FarAway)) {
        fewest += glm::length(best) * WeightAUnit;
        for (const float x : ways[0]) {
            for (const float y : ways[1]) {
                const float distance = glm::length(Vector2(x, y)) * WeightAUnit;
                if (distance >= fewest)
                    continue;
                if (const float faults = faultsOf({x, y}) + distance; faults < fewest) {
                    fewest = faults;
                    best = {x, y};
                }
            }
        }
    }
    return best;
}

std::vector<TooltipPlace::Obstacle> TooltipPlace::ObstaclesNear(const Rect& reach) const
{
    std::vector<Obstacle> obstacles;
    const auto add = [&](const Rect& area, float weight) {
        if (!area.IsEmpty() && !area.Intersection(reach).IsEmpty())
            obstacles.push_back({area, weight});
    };
    Roster<StaysSeen>::ForEach([&](const StaysSeen& seen) { add(FromScreen(seen.ScreenRect()), seen.Weight()); });
    Roster<TooltipPlace>::ForEach([&](const TooltipPlace& other) {
        if (&other == this || !other._isPlaced)
            return;
        const Vector2 way = (Vector2(other.Object().Parent()->Position()) - Vector2(Object().Parent()->Position())) /
                            Canvas::ScaleFactor();
        if (glm::length(way) < SameSpot) // it is closing, and this one takes its place
            return;
        add(Moved(other.Content(), way + other._home + other._goal - _home), TooltipWeight);
    });
    return obstacles;
}

void TooltipPlace::MoveTo(Vector2 shift, const Rect& content)
{
    if (shift == _shift)
        return;
    _shift = shift;
    Object().SetLocalPosition(Vector3(_home + shift, 0));
    if (_tail)
        PointTail(content);
}

void TooltipPlace::PointTail(const Rect& content)
{
    const Vector2 spot = _tip - _shift;
    const Rect edge = content.Inset(Vector4(TailMargin));
    const Vector2 along = glm::clamp(spot, edge.min, glm::max(edge.min, edge.max));

    const bool isBeside = spot.y > content.min.y && spot.y < content.max.y;
    _tail->SetActive(!isBeside || spot.x < content.min.x || spot.x > content.max.x);
    if (!isBeside) {
        const bool isBelow = spot.y <= content.min.y;
        _tail->SetLocalPosition({along.x, isBelow ? content.min.y - TailLength : content.max.y + TailLength, 0});
        _tail->SetLocalRotation(Euler({0, 0, isBelow ? 0 : 180}));
    } else {
        const bool isLeft = spot.x <= content.min.x;
        _tail->SetLocalPosition({isLeft ? content.min.x - TailLength : content.max.x + TailLength, along.y, 0});
        _tail->SetLocalRotation(Euler({0, 0, isLeft ? -90 : 90}));
    }
}

} // namespace Game

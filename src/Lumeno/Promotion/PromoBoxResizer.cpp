#include "Lumeno/Promotion/PromoBoxResizer.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

#include <fmt/core.h>

namespace Lumeno {

using namespace Engine;

namespace {

// A quarter of a pixel is forgiven either way.
Vector2 WholeSizeOf(const RectTransform& rect)
{
    return glm::floor(rect.Size() + 0.25f);
}

float WholeMinimum(float pixels)
{
    return std::ceil(pixels - 0.25f);
}

} // namespace

Vector2 PromoBoxResizer::GetReferenceResolution(std::string& source) const
{
    if (_overrideReferenceResolution) {
        source = "override";
        return _overrideRes;
    }
    if (const Canvas* canvas = Canvas::RootOfOrNull(Object()); canvas && canvas->Space() == CanvasSpace::Screen) {
        source = "canvas";
        return Canvas::ReferenceResolution;
    }
    source = "fallback (1440×2960)";
    return {1440, 2960};
}

void PromoBoxResizer::Recalculate()
{
    const auto* rect = Object().GetComponentOrNull<RectTransform>();
    if (!rect) {
        status = "RectTransform not found";
        return;
    }
    refRes = GetReferenceResolution(refSource);
    minPx = refRes.x * MinLogicalSize / BaselineWidth;
    const Vector2 size = WholeSizeOf(*rect);
    const float needed = WholeMinimum(minPx);
    status = fmt::format("Ref {}×{} ({}) | need ≥ {} px | current {}×{} px | {}", refRes.x, refRes.y, refSource, needed,
                         size.x, size.y, std::min(size.x, size.y) < needed ? "TOO SMALL" : "OK");
}

void PromoBoxResizer::OnCreated()
{
    Recalculate();
    auto* rect = Object().GetComponentOrNull<RectTransform>();
    if (!rect || !_autoResizeOnAdd || !_increase)
        return;
    const Vector2 size = WholeSizeOf(*rect);
    const Vector2 enough = glm::max(size, WholeMinimum(minPx));
    wasResized = enough != size;
    if (wasResized) {
        rect->SetSize(enough);
        Recalculate();
    }
}

} // namespace Lumeno

#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

#include <string>

namespace Lumeno {

/// Checks that a promotion box is as large as the publisher asks: 140 on a screen that is 320 wide.
class PromoBoxResizer final : public Engine::Component {
public:
    static constexpr float MinLogicalSize = 140;
    static constexpr float BaselineWidth = 320;

    /// What the canvas is laid out for. `source` tells where that is known from.
    Engine::Vector2 GetReferenceResolution(std::string& source) const;

    /// Brings the read-outs up to date.
    void Recalculate();

    Engine::Vector2 refRes;
    std::string refSource;
    float minPx = 0;
    /// Ends in "OK" or "TOO SMALL".
    std::string status;
    bool wasResized = false;

private:
    void OnCreated() override;

    /// With both, a box that is too small grows when it is created.
    bool _autoResizeOnAdd = true;
    bool _increase = true;
    bool _overrideReferenceResolution = false;
    Engine::Vector2 _overrideRes{1440, 2960};

    BOOST_DESCRIBE_CLASS(PromoBoxResizer, (Engine::Component), (), (),
                         (_autoResizeOnAdd, _increase, _overrideReferenceResolution, _overrideRes))
};

} // namespace Lumeno

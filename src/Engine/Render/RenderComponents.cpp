/*
 * Registers the render components by type, in two calls: the general ones and those for night
 * lighting. A component class added to this folder is registered here by joining one of the lists.
 */
#include "Engine/Render/RenderComponents.h"

#include "Engine/Render/CameraRig.h"
#include "Engine/Render/Environment.h"
#include "Engine/Render/ModelCopies.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/NightComponents.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Render/QuadView.h"
#include "Engine/Render/Shroud.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

void RegisterRenderComponents()
{
    RegisterComponent<Camera, CameraRig, Environment, ModelCopies, ModelView, ParticleSystem, QuadView, Shroud,
                      VirtualCamera>();
    RegisterComponent<CityLight, CityLightMask, NightLightZone, NightZoneExclude>();
}

} // namespace Engine

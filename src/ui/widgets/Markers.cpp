#include "engine/templates/Class.h"

// What scenes and models name, and nothing asks for.
namespace {
struct AlwaysLast : Component {};
struct ArtScenePlanarShadowTrigger : Component {};
struct PlanarReflectionPlaneDataExtend : Component {};
struct SceneCameraConfig : Component {};
struct ShadowMaskChecker : Component {};

Class<AlwaysLast> alwaysLast{"AlwaysLast"};
Class<ArtScenePlanarShadowTrigger> planarShadow{"ArtScenePlanarShadowTrigger"};
Class<PlanarReflectionPlaneDataExtend> planarReflection{"PlanarReflectionPlaneDataExtend"};
Class<SceneCameraConfig> sceneCamera{"SceneCameraConfig"};
Class<ShadowMaskChecker> shadowMask{"ShadowMaskChecker"};
}

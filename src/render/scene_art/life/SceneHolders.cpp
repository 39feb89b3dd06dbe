/*
 * Registers two components that only carry links, under their names.
 */
#include "render/scene_art/life/SceneHolders.h"

static Class<SceneModelAnimator> sceneModelAnimatorEntry{"SceneModelAnimator"};
static Class<BlueMaskScope> blueMaskScopeEntry{"BlueMaskScope"};

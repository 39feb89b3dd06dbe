/*
 * Registers the container and its items as classes under their own names.
 */
#include "render/scenery/SceneModelContainer.h"

#include "engine/templates/Class.h"

static Class<SceneModelItem> sceneModelItemEntry{"SceneModelItem"};
static Class<SceneModelContainer> sceneModelContainerEntry{"SceneModelContainer"};

#include "scene/SceneManager.h"

#include "base/Log.h"

void SceneManager::RequestBack2PreScene() { NOT_BUILT("returning to the scene before"); }

/*
 * Gathers the player-triggered props of the active scene once, then checks their distance from its
 * node every frame.
 */
#include "render/scene_art/life/SceneMainActor.h"

#include "engine/nodes/Scene.h"
#include "engine/scenes/Scenes.h"

static Class<SceneMainActor> sceneMainActorEntry{"SceneMainActor"};

Node* SceneMainActor::SceneObj() {
  if (sceneObj) return sceneObj;
  // A new search must not keep the props of an earlier scene node.
  list.clear();
  sceneObj = Find("/" + ActiveScene().name);
  if (!sceneObj) return nullptr;
  for (SceneAnimObj* prop : sceneObj->GetAllBelow<SceneAnimObj>()) {
    if (prop->type == SceneAnimObjType::PlayerTrigger) list.emplace_back(prop);
  }
  return sceneObj;
}

void SceneMainActor::OnFrame() {
  if (!SceneObj()) return;
  for (SceneAnimObj* prop : list) {
    // A prop in reach is called each frame; it ignores repeats itself.
    if (prop && Distance(prop->node.Position(), node.Position()) <= prop->playerTriggerDistance)
      prop->OnPlayerTrigger();
  }
}

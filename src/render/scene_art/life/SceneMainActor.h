#pragma once
#include "render/scene_art/life/SceneAnimObj.h"

// Sets off the props that wait for the player, as its node passes them.
class SceneMainActor : public Component {
 public:
  Node* SceneObj();  // the top node that is named after the scene; its props are gathered when it is first found
  void OnFrame() override;

 private:
  Handle<Node> sceneObj;
  std::vector<Handle<SceneAnimObj>> list;
};

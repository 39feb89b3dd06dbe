#pragma once
#include "base/Handle.h"
#include "scene/SceneManager.h"

class Node;

// Takes the place of every scene: a picture of a harbour, who has arrived there, and the way back to the login.
class EmptyTown : public SceneBase {
 public:
  void Enter(int sceneId) override;
  void Update() override;
  void Destroy() override;

 private:
  Handle<Node> view;
};

#pragma once
#include "engine/nodes/Node.h"

// Moves a node along a straight line; its owner updates it.
class GameObjectMove {
 public:
  void Init(Node& moveObj, Vec3 from, Vec3 to, float unitsPerSecond);
  void Start();
  void Update();
  void End();
  bool IsOver() const { return isOver; }

 private:
  Handle<Node> obj;
  Vec3 startPos, stopPos;
  float speed = 0;
  bool isRunning = false, isOver = false;
};

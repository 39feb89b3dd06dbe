/*
 * Steps a node towards its goal at a set speed; Init only stores the path, and nothing moves until
 * Start.
 */
#include "battle/presentation/GameObjectMove.h"

#include "base/Clock.h"

void GameObjectMove::Init(Node& moveObj, Vec3 from, Vec3 to, float unitsPerSecond) {
  obj = moveObj;
  startPos = from, stopPos = to;
  speed = unitsPerSecond;
  isRunning = isOver = false;
}

void GameObjectMove::Start() {
  isRunning = true, isOver = false;
  if (obj) obj->SetLocalPosition(startPos);
}

void GameObjectMove::Update() {
  if (!isRunning) return;
  const float step = speed * TheClock().delta;
  const Vec3 next = obj ? MoveTowards(obj->LocalPosition(), stopPos, step) : stopPos;
  // Ends as soon as one step or less is left. A node that is gone counts as arrived, so it isn't
  // used below.
  if (Distance(next, stopPos) <= step) return End();
  obj->SetLocalPosition(next);
}

void GameObjectMove::End() {
  isRunning = false, isOver = true;
  if (obj) obj->SetLocalPosition(stopPos);
}

#pragma once
#include "scene/level/ObjectData.h"

class GameObj;
class Node;
class RectShape;

class ISceneObjFactory {
 public:
  virtual ~ISceneObjFactory() = default;
  virtual Node* CreateObject(const std::shared_ptr<ObjectData>& record) = 0;
};

// Turns the records of a level into what stands in the scene, until that scene ends.
class SceneObjFactory : public ISceneObjFactory {
 public:
  // None for a record that makes nothing by itself, and for one whose class does not fit its type.
  Node* CreateObject(const std::shared_ptr<ObjectData>& record) override;

  static Node& InitSceneObj(const std::shared_ptr<ObjectData>& record, Node& node, GameObj* sceneObject = nullptr);
  static Node& SceneRoot();
  static std::shared_ptr<RectShape> AirWallOf(const DoorData& door);
  static Vec2 GetVector2(float x, float /*y*/, float z) { return {x, z}; }
};

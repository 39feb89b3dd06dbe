#pragma once
#include <unordered_map>

#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

class Node;
struct ObjectData;

// The things of the current level, by the ids that its stories know them by.
class MainSceneDataManager : public Singleton_Plano<MainSceneDataManager> {
 public:
  bool RegisterObject(const std::string& id, Node& node);  // false for an empty id, and for a known one
  void UnregisterObject(const std::string& id);
  Node* FindSceneObject(const std::string& id) const;

  void DestroyAll() { NOT_BUILT("forgetting a run map that has been left"); }
  void RegisterNeedLoadBundle(const std::string& path);  // its load is given back when the scene ends

 private:
  std::unordered_map<std::string, Handle<Node>> sceneObjects;
};

#pragma once
#include "engine/nodes/Node.h"

class GameObjectPoolManager;
class Template;

using PoolId = uint64_t;  // the serial of the template's node

// Copies of one template, most of which wait to be used again.
class GameObjectPool {
 public:
  GameObjectPool(GameObjectPoolManager& manager, const Node& prefab);

  const Node* GetPrefab() const { return prefab; }
  int TotalCount() const { return static_cast<int>(allObject.size()); }

  void PrePopulate(int num);
  Node* Spawn();  // stands where it was put last; none once the template is gone
  void Unspawn(Node& copy);
  void UnspawnAll();                     // destroys them
  int TrimAvailable(int keepAvailable);  // answers how many it destroyed

  int refCount = 1;
  std::string bundlePath;                 // of the asset that the template came from, if any
  std::shared_ptr<const Template> asset;  // kept while copies of it may be wanted

 private:
  Node* Make();
  void Forget(const Handle<Node>& copy);

  GameObjectPoolManager& manager;
  const PoolId id;
  const Handle<Node> prefab;
  std::deque<Handle<Node>> available;
  std::vector<Handle<Node>> allObject;
};

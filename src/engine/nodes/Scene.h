#pragma once
#include "engine/nodes/Node.h"

// The top nodes that are loaded and unloaded together.
class Scene : public Object {
 public:
  explicit Scene(std::string name) : name(std::move(name)) {}
  std::string name;
  const std::vector<Node*>& Roots() const { return roots; }

 private:
  friend class Life;
  friend class Node;
  friend void Detach(Node& node);
  std::vector<Node*> roots;
};

// The scenes that are open. "surviving" holds what outlives them all and is always there.
struct OpenScenes {
  OpenScenes();
  Scene surviving{"surviving"};
  std::vector<std::unique_ptr<Scene>> scenes;
  Scene* active;
};

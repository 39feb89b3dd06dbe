#pragma once
#include "engine/nodes/Component.h"

// A copy of a template below `parent`, at zero and in its own size. The template stays loaded as long as the parent is
// there. None if there is no such template.
Node* Spawn(const std::string& path, Node& parent);

template <class T>
T* Spawn(const std::string& path, Node& parent) {
  Node* copy = Spawn(path, parent);
  return copy ? copy->Get<T>() : nullptr;
}

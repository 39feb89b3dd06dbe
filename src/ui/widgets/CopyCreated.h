#pragma once
#include "engine/nodes/Component.h"
#include "engine/templates/Template.h"

// A copy whose components have had their OnCreate, also below a parent that is hidden.
inline Node& CopyCreated(const Template& source, Node* parent) {
  if (!parent || parent->ActiveInTree()) return Copy(source, parent);
  Node& copy = Copy(source);
  copy.SetParent(parent, Keep::Local);
  return copy;
}

// The same of a part that a page keeps, mostly switched off, to copy its rows from. The copy is switched on.
template <std::derived_from<Component> T>
T& CopyCreated(const T& clone, Node* parent) {
  const bool isHidden = parent && !parent->ActiveInTree();
  T& copy = Copy(clone, isHidden ? nullptr : parent);
  copy.node.SetActive(true);
  if (isHidden) copy.node.SetParent(parent, Keep::Local);
  return copy;
}

#pragma once
#include "engine/templates/Template.h"

// A copy whose components can be filled at once, also below a parent that is hidden: they find their parts only when
// they are active for the first time.
inline Node& CopyCreated(const Template& source, Node* parent) {
  if (!parent || parent->ActiveInTree()) return Copy(source, parent);
  Node& copy = Copy(source);
  copy.SetParent(parent, Keep::Local);
  return copy;
}

#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// Enters the renderers of its node among those whose depth the water reads.
class RenderDepth : public Component {
 public:
  void UpdateRenderer() { NOT_BUILT("the list of renderers that need depth"); }
  void RemoveRenderer() { NOT_BUILT("the list of renderers that need depth"); }
};

#pragma once
#include "engine/nodes/Component.h"

// Gives the template of a box back when the box goes.
class LoadedBox : public Component {
 public:
  std::string path;
  void OnDestroy() override;
};

#pragma once
#include "engine/nodes/Component.h"

// Gives the template of a box back when the box goes.
class LoadedBox : public Component {
 public:
  ~LoadedBox() override { Release(); }  // one that was hidden all its life is told nothing before
  void OnDestroy() override { Release(); }
  std::string path;

 private:
  void Release();
};

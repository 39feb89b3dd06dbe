#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// Tells developers once where its node lies, when something is wrong with that node.
class GetPath : public Component {
 public:
  std::string path;

  void OnStart() override {
    path = node.Path().substr(1);
    Log::Error("{}", path);
  }
};

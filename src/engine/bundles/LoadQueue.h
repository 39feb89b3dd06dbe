#pragma once
#include "engine/bundles/Bundle.h"

// Makes the objects that were asked for in earlier frames: the most urgent first, and of large ones only a few each
// frame, so that no frame takes long.
class LoadQueue : public Object {
 public:
  LoadQueue();
  std::shared_ptr<LoadRequest> Add(std::weak_ptr<Bundle> bundle, std::string_view name, AssetType type, int priority);

 private:
  void Work();

  std::vector<std::weak_ptr<LoadRequest>> waiting;
};

#pragma once
#include "base/BackgroundJobs.h"
#include "engine/bundles/Bundle.h"

// Makes the objects that were asked for in earlier frames. Pictures, sounds and the like are read on other threads;
// what needs the main one comes the most urgent first, and of large ones only a few each frame.
class LoadQueue : public Object {
 public:
  LoadQueue();
  std::shared_ptr<LoadRequest> Add(std::weak_ptr<Bundle> bundle, std::string_view name, AssetType type, int priority);

 private:
  void Work();
  bool IsDue(const LoadRequest& request) const;

  std::vector<std::weak_ptr<LoadRequest>> waiting;
  BackgroundJobs jobs{2};
};

#pragma once
#include <deque>

#include "framework/core/Singleton_Plano.h"

class ViewModelItem;

// Loads the models that have come into sight, a few in each frame, so that a crowd causes no jolt.
class ViewItemTaskManager : public Singleton_Plano<ViewItemTaskManager> {
 public:
  void Add(ViewModelItem& item);
  void Update();
  void Clear() { waiting.clear(); }

 private:
  std::deque<Handle<ViewModelItem>> waiting;
};

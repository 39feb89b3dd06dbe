#pragma once
#include <deque>

#include "framework/core/Singleton_Plano.h"
#include "scene/views/ViewObject.h"

struct ModelLook;

// Keeps the models of objects that have gone for those that come: as many as the device has memory for.
class ViewObjectPoolStrategy : public Singleton_Plano<ViewObjectPoolStrategy> {
 public:
  std::unique_ptr<ViewObject> Take(const ModelLook& look);
  void GiveBack(std::unique_ptr<ViewObject> view);
  void Destroy() { idle.clear(); }
  size_t Count() const { return idle.size(); }

 private:
  std::deque<std::unique_ptr<ViewObject>> idle;  // the oldest first
};

#pragma once
#include "framework/core/Singleton_Enjin.h"

namespace HotFixPage {
class IObjectPool : public Object {
 public:
  virtual void CheckShrink() = 0;
  virtual void DestroyPool() = 0;
};

// Lets the pools of script-run pages give up what has long been idle.
class ObjectPoolManager : public Singleton_Enjin<ObjectPoolManager> {
 public:
  static constexpr double CHECKCD = 120;  // seconds

  void AddToPoolList(IObjectPool& pool) { pools.emplace_back(pool); }
  void ReleaseAllPool();

 private:
  void OnStart() override;
  void OnLateFrame() override;
  void OnDestroy() override { ReleaseAllPool(); }

  std::vector<Handle<IObjectPool>> pools;
  double lastCheck = 0;
};
}

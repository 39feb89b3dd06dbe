#pragma once
#include <typeindex>

#include "framework/core/Singleton_Plano.h"
#include "startup/scripts/LambdaObject.h"
#include "startup/scripts/ObjectPool.h"

namespace HotFixPage {
// The pool of one type of holders. `LambdaObjectPool<>` finds the pool for a holder of whatever type.
template <class T = void>
class LambdaObjectPool;

template <>
class LambdaObjectPool<void> {
 public:
  using GiveBack = Callback<void(const std::shared_ptr<LambdaObjectBase>&)>;

  static void Set(std::type_index type, GiveBack pool) {
    The<LambdaObjectPool>().pools.try_emplace(type, std::move(pool));
  }
  static void Relase(const std::shared_ptr<LambdaObjectBase>& holder) {
    const auto& pools = The<LambdaObjectPool>().pools;
    const LambdaObjectBase* held = holder.get();
    if (const auto found = held ? pools.find(typeid(*held)) : pools.end(); found != pools.end()) found->second(holder);
  }

 private:
  std::map<std::type_index, GiveBack> pools;
};

template <class T>
class LambdaObjectPool : public Singleton_Plano<LambdaObjectPool<T>> {
 public:
  LambdaObjectPool() { LambdaObjectPool<>::Set(typeid(T), {this, &LambdaObjectPool::TakeBack}); }

  std::shared_ptr<T> Get() { return pool.Get(); }
  void Release(std::shared_ptr<T> holder) { pool.Release(std::move(holder)); }

 private:
  void TakeBack(const std::shared_ptr<LambdaObjectBase>& holder) { Release(std::static_pointer_cast<T>(holder)); }

  ObjectPool<T> pool{{.onGet = [](T& holder) { holder.OnGet(); }, .onRelease = [](T& holder) { holder.OnRelease(); }},
                     true};
};
}

#pragma once
#include "base/Clock.h"
#include "startup/scripts/ObjectPoolManager.h"

namespace HotFixPage {
// Keeps used objects for the next who needs one, and halves them while hardly any is in use. Nodes belong to the engine
// and are held by handles; all else is shared.
template <class T>
class ObjectPool : public IObjectPool {
 public:
  using Held = std::conditional_t<std::is_same_v<T, Node>, Handle<Node>, std::shared_ptr<T>>;
  static constexpr int SHRINKMINTOTAL = 10;
  static constexpr float SHRINKPOINT = 0.2f;

  struct Actions {
    Callback<void(T&)> onGet = {}, onRelease = {}, onDestroy = {};
    Callback<Held()> create = {};
  };
  explicit ObjectPool(Actions actions = {}, bool shrinksOnRelease = false)
      : actions(std::move(actions)), shrinksOnRelease(shrinksOnRelease) {
    ObjectPoolManager::Instance().AddToPoolList(*this);
  }

  int countAll() const { return all; }
  int countActive() const { return all - countInactive(); }
  int countInactive() const { return static_cast<int>(idle.size()); }

  Held Get() {
    all -= static_cast<int>(std::erase_if(idle, [](const Held& each) { return !each; }));  // gone with their scene
    Held element = idle.empty() ? Make() : Pop();
    actions.onGet(*element);
    return element;
  }

  void Release(Held element) {
    if (!element) return;
    if (std::ranges::find(idle, element) != idle.end()) {
      Log::Error("Internal error. Trying to destroy object that is already released to pool.");
    } else {
      actions.onRelease(*element);
      idle.push_back(std::move(element));
    }
    if (std::exchange(lastRelease, TheClock().time) != TheClock().time && shrinksOnRelease) CheckShrink();
  }

  void CheckShrink() override {
    if (all > SHRINKMINTOTAL && static_cast<float>(countActive()) / all < SHRINKPOINT) ShrinkTo(idle.size() / 2);
  }
  void DestroyPool() override { ShrinkTo(0); }

 private:
  Held Make() {
    ++all;
    if (actions.create) return actions.create();
    if constexpr (std::is_same_v<T, Node>) {
      return MakeNode("Pooled");
    } else {
      return std::make_shared<T>();
    }
  }
  Held Pop() {
    Held element = std::move(idle.back());
    idle.pop_back();
    return element;
  }
  void ShrinkTo(size_t count) {
    while (idle.size() > count) {
      const Held element = Pop();
      --all;
      if (element) actions.onDestroy(*element);
      if constexpr (std::is_same_v<T, Node>) Destroy(element.Get());
    }
  }

  const Actions actions;
  const bool shrinksOnRelease;
  std::vector<Held> idle;
  int all = 0;
  double lastRelease = -1;
};
}

#pragma once
#include "base/Callback.h"

namespace HotFixPage {
class LambdaObjectBase : public Object {
 public:
  void OnGet() {}
  virtual void OnRelease() = 0;
};

// Stands between a widget and what it does, with up to two values for it: the action can change, and the widget need
// not know.
template <class... T>
class LambdaObject : public LambdaObjectBase {
 public:
  std::tuple<T...> values;
  Callback<void(T...)> action;

  void Execute() { std::apply(Callback(action), std::tuple(values)); }  // copies: the action may replace both

  // Stores one value, or all, first.
  template <size_t Place>
  void ExecuteWith(std::tuple_element_t<Place, std::tuple<T...>> value) {
    std::get<Place>(values) = std::move(value);
    Execute();
  }
  void ExecuteWithAll(T... given) {
    values = {std::move(given)...};
    Execute();
  }

  void OnRelease() override {
    values = {};
    action = {};
  }
};
}

#pragma once
#include "base/Callback.h"
#include "engine/device/ScriptModule.h"
#include "engine/templates/Class.h"

namespace detail {
template <class V>
Any ForScript(V& value) {
  if constexpr (std::is_base_of_v<Object, V>) {
    return &value;
  } else {
    return value;
  }
}
}

// A function of a script, wherever the client takes a callback: a listener, a comparison, the text of a number.
//   toggle.onChange.Add(ScriptCallback<void, bool>(function));
template <class R, class... A>
Callback<R(A...)> ScriptCallback(ScriptObject function) {
  return [function = std::move(function)](A... arguments) -> R {
    const std::array<Any, sizeof...(A)> values{detail::ForScript(arguments)...};
    const Any result = function(values);
    if constexpr (!std::is_void_v<R>) return detail::ArgumentAs<R>(result);
  };
}

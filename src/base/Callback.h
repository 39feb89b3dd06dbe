#pragma once
#include "base/Handle.h"

namespace detail {
// Calls `f` with as many of the leading arguments as it takes, so that a listener may leave out what it does not need.
template <class R, class F, class... A>
R CallWithPrefix(F&& f, A&&... arguments) {
  constexpr size_t n = sizeof...(A);
  auto all = std::forward_as_tuple(std::forward<A>(arguments)...);
  return [&]<size_t... I>(this auto&& self, std::index_sequence<I...>) -> R {
    if constexpr (std::invocable<F, std::tuple_element_t<I, decltype(all)>...>) {
      if constexpr (std::is_void_v<R>) {
        std::invoke(std::forward<F>(f), std::get<I>(std::move(all))...);
      } else {
        return std::invoke(std::forward<F>(f), std::get<I>(std::move(all))...);
      }
    } else {
      static_assert(sizeof...(I) > 0, "the callback does not take these arguments");
      return self(std::make_index_sequence<sizeof...(I) - 1>());
    }
  }(std::make_index_sequence<n>());
}
}

// What every callback consists of, whatever its arguments are.
struct CallbackData {
  void (*call)() = nullptr;  // takes this record first, then the arguments
  void* self = nullptr;
  std::array<uintptr_t, 2> operation{};
  Handle<Object> target;
  std::shared_ptr<void> owned;

  bool IsAlive() const { return target.Serial() != 0 ? target.Get() != nullptr : call != nullptr; }
  explicit operator bool() const { return call; }
  Object* Target() const { return target.Get(); }
  bool operator==(const CallbackData& other) const;

 protected:
  void Own(void* thing, void (*free)(void*));
};

template <class Signature>
class Callback;

// An operation to call later. Two are equal when they name the same operation of the same object, also when made
// afresh, so a listener can be taken off again. The object is held weakly: once it is gone, a call does nothing.
template <class R, class... A>
class Callback<R(A...)> : public CallbackData {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class C, class Op>
    requires std::is_member_function_pointer_v<Op>
  Callback(C* object, Op operation) {
    target = object;
    self = object;
    Remember(operation, [](const CallbackData& me, A... arguments) -> R {
      const Op op = Recall<Op>(me);
      auto bound = [&]<class... B>(B&&... b) -> decltype((static_cast<C*>(me.self)->*op)(std::forward<B>(b)...)) {
        return (static_cast<C*>(me.self)->*op)(std::forward<B>(b)...);
      };
      return detail::CallWithPrefix<R>(bound, std::forward<A>(arguments)...);
    });
  }

  // Keeps what the lambda captured; equals only its own copies.
  template <class F>
    requires(!std::is_base_of_v<CallbackData, std::remove_cvref_t<F>> && std::is_class_v<std::remove_cvref_t<F>>)
  Callback(F&& f) {
    using Kept = std::remove_cvref_t<F>;
    Own(new Kept(std::forward<F>(f)), [](void* thing) { delete static_cast<Kept*>(thing); });
    Remember(0, [](const CallbackData& me, A... arguments) -> R {
      return detail::CallWithPrefix<R>(*static_cast<Kept*>(me.self), std::forward<A>(arguments)...);
    });
  }

  template <class... B>
  Callback(R (*function)(B...)) {
    Remember(function, [](const CallbackData& me, A... arguments) -> R {
      return detail::CallWithPrefix<R>(Recall<R (*)(B...)>(me), std::forward<A>(arguments)...);
    });
  }

  R operator()(A... arguments) const { return Call(*this, std::forward<A>(arguments)...); }

  static R Call(const CallbackData& callback, A... arguments) {
    if (callback.IsAlive()) [[likely]]
      return reinterpret_cast<Caller>(callback.call)(callback, std::forward<A>(arguments)...);
    if constexpr (!std::is_void_v<R>) return R{};
  }

 private:
  using Caller = R (*)(const CallbackData&, A...);

  template <class Op>
  void Remember(Op op, Caller caller) {
    static_assert(sizeof op <= sizeof operation);
    std::memcpy(&operation, &op, sizeof op);
    call = reinterpret_cast<void (*)()>(caller);
  }
  template <class Op>
  static Op Recall(const CallbackData& me) {
    Op op;
    std::memcpy(&op, &me.operation, sizeof op);
    return op;
  }
};

template <auto Op>
struct OperationOf;
template <class R, class C, class... A, R (C::*Op)(A...)>
struct OperationOf<Op> {
  using Signature = R(A...);
};
template <class R, class C, class... A, R (C::*Op)(A...) const>
struct OperationOf<Op> {
  using Signature = R(A...);
};
template <class R, class... A, R (*Op)(A...)>
struct OperationOf<Op> {
  using Signature = R(A...);
};

template <auto Op, class C>
auto Bind(C* object) {
  return Callback<typename OperationOf<Op>::Signature>(object, Op);
}
template <auto Op>
auto Bind() {
  return Callback<typename OperationOf<Op>::Signature>(Op);
}

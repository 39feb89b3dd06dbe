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

template <class Signature>
class Callback;

// An operation to call later. Two are equal when they name the same operation of the same object, also when made
// afresh, so a listener can be taken off again. The object is held weakly: once it is gone, a call does nothing.
template <class R, class... A>
class Callback<R(A...)> {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class C, class Op>
    requires std::is_member_function_pointer_v<Op>
  Callback(C* object, Op operation) : target(object) {
    static_assert(sizeof operation <= sizeof this->operation);
    std::memcpy(&this->operation, &operation, sizeof operation);
    self = object;
    call = [](const Callback& me, A... arguments) -> R {
      Op op;
      std::memcpy(&op, &me.operation, sizeof op);
      auto bound = [&]<class... B>(B&&... b) -> decltype((static_cast<C*>(me.self)->*op)(std::forward<B>(b)...)) {
        return (static_cast<C*>(me.self)->*op)(std::forward<B>(b)...);
      };
      return detail::CallWithPrefix<R>(bound, std::forward<A>(arguments)...);
    };
  }

  // Keeps what the lambda captured; equals only its own copies.
  template <class F>
    requires(!std::is_base_of_v<Callback, std::remove_cvref_t<F>> && std::is_class_v<std::remove_cvref_t<F>>)
  Callback(F&& f) : owned(std::make_shared<std::remove_cvref_t<F>>(std::forward<F>(f))) {
    self = owned.get();
    call = [](const Callback& me, A... arguments) -> R {
      return detail::CallWithPrefix<R>(*static_cast<std::remove_cvref_t<F>*>(me.self), std::forward<A>(arguments)...);
    };
  }

  template <class... B>
  Callback(R (*function)(B...)) {
    static_assert(sizeof function <= sizeof operation);
    std::memcpy(&operation, &function, sizeof function);
    call = [](const Callback& me, A... arguments) -> R {
      R (*f)(B...);
      std::memcpy(&f, &me.operation, sizeof f);
      return detail::CallWithPrefix<R>(f, std::forward<A>(arguments)...);
    };
  }

  R operator()(A... arguments) const {
    if (!IsAlive()) [[unlikely]] {
      if constexpr (std::is_void_v<R>)
        return;
      else
        return R{};
    }
    return call(*this, std::forward<A>(arguments)...);
  }

  bool IsAlive() const { return target.Serial() != 0 ? target.Get() != nullptr : call != nullptr; }
  explicit operator bool() const { return call; }
  Object* Target() const { return target.Get(); }

  bool operator==(const Callback& other) const {
    return call == other.call && operation == other.operation && target == other.target &&
           (target.Serial() != 0 || self == other.self);
  }

 private:
  R (*call)(const Callback&, A...) = nullptr;
  void* self = nullptr;
  std::array<uintptr_t, 2> operation{};
  Handle<Object> target;
  std::shared_ptr<void> owned;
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

#pragma once
#include "base/Callbacks.h"
#include "framework/events/GameEvent.h"

namespace events {
// Texts travel as `std::string` and objects as pointers, however either side writes them.
template <class T>
struct ValueOf {
  using Type = std::conditional_t<std::is_convertible_v<T, std::string_view>, std::string, T>;
};
template <class T>
struct ValueOf<Handle<T>> {
  using Type = T*;
};
template <class T>
using Value = typename ValueOf<std::decay_t<T>>::Type;

template <class T>
using Passed = std::conditional_t<std::is_scalar_v<T>, T, const T&>;

template <class... T>
using Listener = Callback<void(Passed<T>...)>;

// An argument fits what an event carries where nothing of it is lost: no number is cut, and no text becomes a yes.
template <class Argument, class T>
concept Fits = std::same_as<Value<Argument>, T> || (std::is_arithmetic_v<T> ? requires(const Argument& argument) {
                 T{argument};
               } : std::convertible_to<const Argument&, T>);

template <class T, class Argument>
decltype(auto) As(const Argument& argument) {
  if constexpr (std::same_as<Argument, T>) {
    return (argument);
  } else {
    return T(argument);
  }
}

// What an operation, a function or a lambda takes.
template <class F>
struct TakenBy : TakenBy<decltype(&F::operator())> {};
template <class R, class... A>
struct TakenBy<R (*)(A...)> {
  using Types = std::tuple<Value<A>...>;
  using Listener = events::Listener<Value<A>...>;
};
template <class R, class C, class... A>
struct TakenBy<R (C::*)(A...)> : TakenBy<R (*)(A...)> {};
template <class R, class C, class... A>
struct TakenBy<R (C::*)(A...) const> : TakenBy<R (*)(A...)> {};

template <class Types, class Carried>
constexpr bool isBeginOf = false;
template <class... T>
constexpr bool isBeginOf<std::tuple<>, std::tuple<T...>> = true;
template <class First, class... Next, class... T>
constexpr bool isBeginOf<std::tuple<First, Next...>, std::tuple<First, T...>> =
    isBeginOf<std::tuple<Next...>, std::tuple<T...>>;

// A listener takes what the event carries, or the first of it.
template <class F, class... T>
concept Hears = isBeginOf<typename TakenBy<F>::Types, std::tuple<T...>>;

class Chain {
 public:
  Chain(const std::type_info& signature, size_t arguments) : signature(signature), arguments(arguments) {}
  virtual ~Chain() = default;
  virtual size_t Count() const = 0;

  const std::type_info& signature;
  const size_t arguments;
};

template <class... T>
class ChainOf final : public Chain {
 public:
  ChainOf() : Chain(typeid(void(T...)), sizeof...(T)) {}
  size_t Count() const override { return listeners.Count(); }

  Callbacks<Passed<T>...> listeners;
};
}

// Listeners by the numbers of events. An event that was made from a number, as tables and servers name them, may carry
// something else than who hears that number takes.
class EventTable {
 public:
  template <class... T>
  void Add(GameEvent<T...> event, events::Listener<T...> listener) {
    auto& chain = chains[event.number];
    if (!chain) chain = std::make_shared<events::ChainOf<T...>>();
    auto* same = As<T...>(*chain);
    if (!same) RefuseAdding(event.number, *chain, sizeof...(T));
    same->listeners.Add(std::move(listener));
  }

  template <class... T>
  void Remove(GameEvent<T...> event, const events::Listener<T...>& listener) {
    const auto found = chains.find(event.number);
    if (found == chains.end()) return;
    auto* same = As<T...>(*found->second);
    if (same) same->listeners.Remove(listener);
    if (found->second->Count() == 0) chains.erase(found);
  }

  // False, and nobody called, where the listeners take something else.
  template <class... T>
  bool Trigger(GameEvent<T...> event, const T&... arguments) const {
    const auto found = chains.find(event.number);
    if (found == chains.end()) return true;
    const auto chain = found->second;  // a listener may clear the table
    const auto* same = As<T...>(*chain);
    if (same) same->listeners(arguments...);
    return same;
  }

  void Clear() { chains.clear(); }
  size_t ListenerCount() const {
    size_t count = 0;
    for (const auto& [number, chain] : chains) count += chain->Count();
    return count;
  }

 private:
  std::unordered_map<int, std::shared_ptr<events::Chain>> chains;

  template <class... T>
  static events::ChainOf<T...>* As(events::Chain& chain) {
    return chain.signature == typeid(void(T...)) ? static_cast<events::ChainOf<T...>*>(&chain) : nullptr;
  }

  [[noreturn]] static void RefuseAdding(int number, const events::Chain& chain, size_t arguments);
};

#pragma once
#include "base/Any.h"
#include "base/Callbacks.h"
#include "base/Log.h"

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

template <class T>
decltype(auto) ToValue(const T& argument) {
  if constexpr (std::is_same_v<std::decay_t<T>, Value<T>>) {
    return argument;
  } else {
    return Value<T>(argument);
  }
}

template <class... A>
using Listener = Callback<void(Passed<Value<A>>...)>;

// The listener type of an operation, a function or a lambda.
template <class F>
struct ListenerOf : ListenerOf<decltype(&F::operator())> {};
template <class R, class... A>
struct ListenerOf<R (*)(A...)> {
  using Type = Listener<A...>;
};
template <class R, class C, class... A>
struct ListenerOf<R (C::*)(A...)> {
  using Type = Listener<A...>;
};
template <class R, class C, class... A>
struct ListenerOf<R (C::*)(A...) const> {
  using Type = Listener<A...>;
};

template <class T>
bool Fits(const Any& value) {
  if constexpr (std::is_same_v<T, Any>) {
    return true;
  } else {
    return value.Is<T>();
  }
}
template <class T>
decltype(auto) As(const Any& value) {
  if constexpr (std::is_same_v<T, Any>) {
    return value;
  } else {
    return value.Get<T>();
  }
}

// The listeners of one event: all take the same arguments.
class Chain {
 public:
  Chain(const std::type_info& signature, size_t arguments) : signature(signature), arguments(arguments) {}
  virtual ~Chain() = default;
  virtual size_t Count() const = 0;
  bool IsEmpty() const { return Count() == 0; }
  // For arguments of other types: an object also fits where a base is heard, and anything fits an `Any`.
  virtual bool Call(std::span<const Any> given) const = 0;

  const std::type_info& signature;
  const size_t arguments;
};

template <class... T>
class ChainOf final : public Chain {
 public:
  ChainOf() : Chain(typeid(void(T...)), sizeof...(T)) {}
  size_t Count() const override { return listeners.Count(); }
  bool Call(std::span<const Any> given) const override {
    if (given.size() != sizeof...(T)) return false;
    return [&]<size_t... I>(std::index_sequence<I...>) {
      if (!(Fits<T>(given[I]) && ...)) return false;
      listeners(As<T>(given[I])...);
      return true;
    }(std::index_sequence_for<T...>());
  }

  Callbacks<Passed<T>...> listeners;
};
}

// Listeners by event number. The first listener of an event decides what the event carries.
class EventTable {
 public:
  template <class... P>
  void Add(int eventID, Callback<void(P...)> listener) {
    using Chain = events::ChainOf<events::Value<P>...>;
    auto& chain = chains[eventID];
    if (!chain) {
      chain = std::make_shared<Chain>();
    } else if (chain->signature != typeid(void(events::Value<P>...))) {
      RefuseAdding(eventID, *chain, sizeof...(P));
    }
    static_cast<Chain&>(*chain).listeners.Add(std::move(listener));
  }

  template <class... P>
  void Remove(int eventID, const Callback<void(P...)>& listener) {
    if (sizeof...(P) == 0 && !listener) return Log::Info("传入Handler为空 {}", eventID);
    const auto found = chains.find(eventID);
    if (found == chains.end()) return;
    const auto& signature = typeid(void(events::Value<P>...));
    if (found->second->signature != signature) RefuseRemoving(eventID, *found->second, signature);
    static_cast<events::ChainOf<events::Value<P>...>&>(*found->second).listeners.Remove(listener);
    if (found->second->IsEmpty()) chains.erase(found);
  }

  // For registrations that end by themselves: what was cleared, and used for something else since, is none of theirs.
  template <class... P>
  void Forget(int eventID, const Callback<void(P...)>& listener) {
    const auto found = chains.find(eventID);
    if (found != chains.end() && found->second->signature == typeid(void(events::Value<P>...))) {
      Remove(eventID, listener);
    }
  }

  // False, and nobody called, where the listeners take something else.
  template <class... A>
  bool Trigger(int eventID, const A&... arguments) const {
    const auto found = chains.find(eventID);
    if (found == chains.end()) return true;
    const auto chain = found->second;  // a listener may clear the table
    if (chain->signature == typeid(void(events::Value<A>...))) {
      static_cast<const events::ChainOf<events::Value<A>...>&>(*chain).listeners(events::ToValue(arguments)...);
      return true;
    }
    if constexpr (sizeof...(A) == 0) {
      return false;
    } else {
      const Any given[] = {events::ToValue(arguments)...};
      return chain->Call(given);
    }
  }

  void Clear() { chains.clear(); }
  size_t ListenerCount() const {
    size_t count = 0;
    for (const auto& [eventID, chain] : chains) count += chain->Count();
    return count;
  }

 private:
  std::unordered_map<int, std::shared_ptr<events::Chain>> chains;

  [[noreturn]] static void RefuseAdding(int eventID, const events::Chain& chain, size_t arguments);
  [[noreturn]] static void RefuseRemoving(int eventID, const events::Chain& chain, const std::type_info& signature);
};

#pragma once
#include "base/Callbacks.h"
#include "base/Log.h"
#include "engine/templates/Field.h"

// A call that a template binds by name: `onClick=@/.MessageBoxWindow.ClickYes(1)`.
struct NamedCall {
  Handle<Component> target;
  std::string operation;
  Any argument;  // none: the event's own arguments are passed on

  void Make(std::span<const Any> arguments) const;
};

struct NamedCalls {
  std::vector<NamedCall> calls;

  void Make(std::span<const Any> arguments) const;
};

struct NamedCallsField : Field {
  void Copy(Component& to, const Component& from, const Twins& twins) const override;
  void Read(Component& owner, const form::Value& value, const form::Place& place) const override;  // one, or a list
};

// What a widget reports. Its template may bind operations by name; code adds and takes off callbacks.
//   Event<bool> onChange{this, "onChange"};
template <class... A>
class Event : private NamedCalls {
 public:
  template <class C>
  Event(C* owner, const char* name) {
    DeclareField(owner, static_cast<NamedCalls*>(this), name,
                 [](const void*) -> std::unique_ptr<Field> { return std::make_unique<NamedCallsField>(); });
  }
  Event(const Event&) = delete;
  Event& operator=(const Event&) = delete;

  void Add(Callback<void(A...)> callback) { listeners.Add(std::move(callback)); }
  bool Remove(const Callback<void(A...)>& callback) { return listeners.Remove(callback); }
  void RemoveAll() { listeners.Clear(); }  // what the template bound stays
  size_t Count() const { return calls.size() + listeners.Count(); }

  // A listener that throws is logged, and the others still hear.
  void Fire(A... arguments) {
    const auto running = listeners;
    if (!calls.empty()) {
      const std::array<Any, sizeof...(A)> values{Any(arguments)...};
      Make(values);
    }
    running.Guarded("listener", arguments...);
  }

 private:
  Callbacks<A...> listeners;
};

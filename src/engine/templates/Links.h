#pragma once
#include "engine/templates/Ui.h"

namespace form {
template <class T>
void Assign(Handle<T>& to, const Value& value, const Place& place) {
  to = value == Value{Word{"none"}} ? Handle<T>() : Refer<T>(value, place);
}
}

// A setting that refers to other parts of its template, also from within lists and records. A copy refers to its own
// parts, and nothing is made blank.
//   Links<std::vector<Handle<Particles>>> ps{this, "ps"};      ps=[@sparks, none, @smoke]
template <class T>
class Links {
 public:
  template <class C>
  Links(C* owner, const char* name) {
    DeclareField(owner, this, name, [](const void*) -> std::unique_ptr<Field> { return std::make_unique<Part>(); });
  }
  Links(const Links&) = delete;
  Links& operator=(T other) {
    value = std::move(other);
    return *this;
  }
  const T& operator*() const { return value; }
  const T* operator->() const { return &value; }
  T& Change() { return value; }

 private:
  template <class V>
  static void Relink(V& held, const Twins& twins) {
    if constexpr (requires { twins.Of(held); }) {
      held = twins.Of(held);
    } else if constexpr (form::isVector<V>) {
      for (auto& item : held) Relink(item, twins);
    } else if constexpr (std::is_aggregate_v<V>) {
      std::apply([&](auto&... members) { (Relink(members, twins), ...); }, fields::Tie(held));
    }
  }

  struct Part : Field {
    void Copy(Component& to, const Component& from, const Twins& twins) const override {
      Relink(this->template In<Links>(to).value = this->template In<Links>(from).value, twins);
    }
    void Read(Component& owner, const form::Value& written, const form::Place& place) const override {
      form::Assign(this->template In<Links>(owner).value, written, place);
    }
  };
  T value{};
};

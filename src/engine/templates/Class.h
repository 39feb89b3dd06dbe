#pragma once
#include "engine/nodes/Component.h"

// Enters a class by name, for templates, scenes and scripts, with the operations that they may call:
//   static Class<Page> entry{"Page", {{"ClickYes", &Page::ClickYes}}};
// One class may be entered under several names.
template <class T>
class Class {
 public:
  struct Operation {
    template <class Name, class R, class C, class... A>
    Operation(Name name, R (C::*operation)(A...))
        : name(name), call([operation](Component& owner, std::span<const Any> arguments) -> Any {
            return [&]<size_t... I>(std::index_sequence<I...>) -> Any {
              auto& self = dynamic_cast<T&>(owner);
              const auto at = [&]<class V>(std::type_identity<V>, size_t i) -> std::remove_cvref_t<V> {
                using Value = std::remove_cvref_t<V>;
                if (i < arguments.size() && arguments[i].template Is<Value>())
                  return arguments[i].template Get<Value>();
                return Value{};
              };
              if constexpr (std::is_void_v<R>) {
                (self.*operation)(at(std::type_identity<A>(), I)...);
                return {};
              } else {
                return Any((self.*operation)(at(std::type_identity<A>(), I)...));
              }
            }(std::index_sequence_for<A...>());
          }) {}
    std::string name;
    std::function<Any(Component&, std::span<const Any>)> call;
  };

  Class(std::string name, std::initializer_list<Operation> operations = {}) {
    ClassInfo& info = ClassInfo::Of<T>();
    for (const auto& operation : operations) info.operations[operation.name] = operation.call;
    ClassInfo::Enter(std::move(name), info);
  }
};

#pragma once
#include "base/Numbers.h"
#include "engine/nodes/Component.h"

namespace detail {
// What a template or a script wrote for an argument: numbers come in whichever kind fits them.
template <class Value>
Value ArgumentAs(const Any& given) {
  if (given.Is<Value>()) return given.Get<Value>();
  if constexpr (std::is_arithmetic_v<Value> || std::is_enum_v<Value>) {
    if (given.Is<int>()) return static_cast<Value>(given.Get<int>());
    if (given.Is<int64_t>()) return static_cast<Value>(given.Get<int64_t>());
    const double real = given.Is<float>() ? given.Get<float>() : given.GetOr(0.0);
    if constexpr (std::is_floating_point_v<Value>) return static_cast<Value>(real);
    if constexpr (std::is_enum_v<Value>) {
      if (given.Is<std::string>()) return text::FindEnum<Value>(given.Get<std::string>()).value_or(Value{});
    }
    return static_cast<Value>(ToInt<int64_t>(real));
  }
  return Value{};
}
}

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
                return i < arguments.size() ? detail::ArgumentAs<Value>(arguments[i]) : Value{};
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

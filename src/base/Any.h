#pragma once
#include "base/Format.h"
#include "base/Handle.h"

#include <any>

// Nothing, or any value, text, list or object. Values match their exact type; objects, which are held weakly, also
// match a base. A literal becomes a `std::string`.
class Any {
  // `Page`, `Page*` and `Handle<Page>` all name the object.
  template <class T>
  struct Named {
    using Type = T;
  };
  template <class T>
  struct Named<T*> : Named<T> {};
  template <class T>
  struct Named<Handle<T>> : Named<T> {};
  template <class T>
  static constexpr bool isObject = std::is_base_of_v<Object, typename Named<T>::Type>;

  template <class T>
  using Stored = std::conditional_t<isObject<T>, Handle<Object>,
                                    std::conditional_t<std::is_convertible_v<T, std::string_view>, std::string, T>>;

 public:
  Any() = default;
  Any(std::nullptr_t) {}
  template <class T>
    requires(!std::is_same_v<std::decay_t<T>, Any> && !std::is_same_v<std::decay_t<T>, std::nullptr_t>)
  Any(T&& given)
      : value(std::in_place_type<Stored<std::decay_t<T>>>, std::forward<T>(given)),
        argument(&ArgumentOf<Stored<std::decay_t<T>>>) {}

  bool IsNone() const { return !value.has_value(); }

  template <class T>
  bool Is() const {
    if constexpr (isObject<T>) {
      auto object = std::any_cast<Handle<Object>>(&value);
      return object && (!*object || dynamic_cast<typename Named<T>::Type*>(object->Get()));
    } else {
      return std::any_cast<T>(&value);
    }
  }

  // The value; for an object a `Handle`, empty if it is gone. Throws `InvalidCast` if it is something else.
  template <class T>
  decltype(auto) Get() const {
    if (!Is<T>()) Refuse(value.type(), typeid(T));
    if constexpr (isObject<T>) {
      auto object = std::any_cast<Handle<Object>>(&value)->Get();
      return Handle(dynamic_cast<typename Named<T>::Type*>(object));
    } else {
      return static_cast<const T&>(*std::any_cast<T>(&value));
    }
  }
  template <class T>
  T GetOr(T other) const {
    return Is<T>() ? T(Get<T>()) : std::move(other);
  }

  std::string Text() const { return text::Of(*this); }
  text::Argument Argument() const { return argument ? argument(value) : text::Argument(); }

 private:
  std::any value;
  text::Argument (*argument)(const std::any&) = nullptr;

  template <class T>
  static text::Argument ArgumentOf(const std::any& value) {
    if constexpr (std::is_constructible_v<text::Argument, const T&>) {
      return text::Argument(*std::any_cast<T>(&value));
    } else {
      return text::Argument(TypeName<T>());
    }
  }
  [[noreturn]] static void Refuse(const std::type_info& held, const std::type_info& wanted);
};

#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <type_traits>

// The texts of enumeration values at run time. Values from -1 to 126 are found by the compiler; an enumeration
// with others declares, beside itself, `std::span<const EnumName> NamesOf(Colour);` and answers its own table.
struct EnumName {
  std::string_view name;
  int64_t value;
};

namespace enum_text {
// The compiler writes all values into the text of this function's name, which is read once.
template <auto... Values>
std::string_view Spelled() {
  return __PRETTY_FUNCTION__;
}
template <class E, int... Offset>
std::string_view SpelledRange(std::integer_sequence<int, Offset...>) {
  return Spelled<static_cast<E>(Offset - 1)...>();
}
std::span<const EnumName> Read(std::string_view spelled);
std::string_view Text(std::span<const EnumName> names, int64_t value);  // "" for a value without a name
const EnumName* Find(std::span<const EnumName> names, std::string_view text);
}

template <class E>
  requires std::is_enum_v<E>
std::span<const EnumName> EnumNames() {
  if constexpr (requires { NamesOf(E{}); }) {
    return NamesOf(E{});
  } else if constexpr (!requires { E{0}; }) {
    return {};  // without a stated type, values beyond the named ones may not even be spelled
  } else {
    static const auto names = enum_text::Read(enum_text::SpelledRange<E>(std::make_integer_sequence<int, 128>()));
    return names;
  }
}

namespace text {
template <class E>
  requires std::is_enum_v<E>
std::string_view NameOf(E value) {
  return enum_text::Text(EnumNames<E>(), static_cast<int64_t>(value));
}

template <class E>
  requires std::is_enum_v<E>
std::optional<E> FindEnum(std::string_view name) {
  auto found = enum_text::Find(EnumNames<E>(), name);
  return found ? std::optional(static_cast<E>(found->value)) : std::nullopt;
}
}

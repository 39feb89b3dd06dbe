#pragma once
#include "base/EnumText.h"

class Any;

namespace text {
// One value for a place of a pattern. It only refers to a text, and lives as long as the call that it is made for.
class Argument {
 public:
  enum class Kind : uint8_t { None, Bool, Signed, Unsigned, Float, Double, Text };

  constexpr Argument() = default;
  constexpr Argument(std::nullptr_t) {}
  constexpr Argument(bool value) : kind(Kind::Bool) { number.integer = value; }
  template <std::signed_integral T>
  constexpr Argument(T value) : kind(Kind::Signed) {
    number.integer = value;
  }
  template <std::unsigned_integral T>
  constexpr Argument(T value) : kind(Kind::Unsigned) {
    number.natural = value;
  }
  constexpr Argument(char value) = delete;  // a character is a text of its own: "x", not 'x'
  constexpr Argument(float value) : kind(Kind::Float) { number.real = value; }
  constexpr Argument(double value) : kind(Kind::Double) { number.real = value; }
  constexpr Argument(std::string_view value) : kind(Kind::Text), words(value) {}
  constexpr Argument(const std::string& value) : kind(Kind::Text), words(value) {}
  constexpr Argument(const char* value) : kind(value ? Kind::Text : Kind::None), words(value ? value : "") {}
  template <class E>
    requires std::is_enum_v<E>
  Argument(E value) : kind(Kind::Text), words(NameOf(value)) {
    if (words.empty()) *this = static_cast<std::underlying_type_t<E>>(value);
  }
  template <class T>
  constexpr Argument(const std::optional<T>& value) : Argument(value ? Argument(*value) : Argument()) {}
  Argument(const Any& value);

  void AppendTo(std::string& out) const;
  // Forms are "00", "0.0#", "0.00%", "D2", "F2" and "P0"; false, and nothing appended, for any other.
  bool AppendTo(std::string& out, std::string_view form) const;

 private:
  union {
    int64_t integer;
    uint64_t natural;
    double real;
  } number{};
  Kind kind = Kind::None;
  std::string_view words;
};

// "{0}", "{1:00}", "{0:F2}", in any order, repeated or missing; "{{" and "}}" are braces. A broken pattern, and one
// that asks for a value that is not there, comes back as it stands, since patterns come from tables.
std::string FormatList(std::string_view pattern, std::span<const Argument> arguments);

template <class... A>
std::string Format(std::string_view pattern, const A&... arguments) {
  if constexpr (sizeof...(A) == 0) {
    return FormatList(pattern, {});
  } else {
    const Argument list[] = {Argument(arguments)...};
    return FormatList(pattern, list);
  }
}

template <class T>
std::string Of(const T& value) {  // the value alone, as "{0}" writes it
  std::string out;
  Argument(value).AppendTo(out);
  return out;
}

template <class T>
std::string Of(const T& value, std::string_view form) {  // as "{0:form}" writes it
  std::string out;
  Argument(value).AppendTo(out, form);
  return out;
}
}

#pragma once
#include <cstddef>
#include <string_view>
#include <tuple>
#include <type_traits>

// The members of a plain record with their names, found out by the compiler: `struct Key { float time = 0; };` needs
// no table beside it to be read from a file. For records of up to 16 members without a base.
namespace fields {
struct Anything {
  template <class T>
  constexpr operator T() const;
};
template <class T, size_t... I>
consteval bool TakesMembers(std::index_sequence<I...>) {
  return requires { T{((void)I, Anything())...}; };
}
template <class T, size_t N = 16>
consteval size_t Count() {
  if constexpr (N == 0 || TakesMembers<T>(std::make_index_sequence<N>())) {
    return N;
  } else {
    return Count<T, N - 1>();
  }
}

template <class T>
constexpr auto Tie(T& record) {
  constexpr size_t count = Count<std::remove_const_t<T>>();
#define FIELDS_TIE(n, ...)        \
  if constexpr (count == n) {     \
    auto& [__VA_ARGS__] = record; \
    return std::tie(__VA_ARGS__); \
  } else
  // clang-format off
  FIELDS_TIE(1, a) FIELDS_TIE(2, a, b) FIELDS_TIE(3, a, b, c) FIELDS_TIE(4, a, b, c, d) FIELDS_TIE(5, a, b, c, d, e)
  FIELDS_TIE(6, a, b, c, d, e, f) FIELDS_TIE(7, a, b, c, d, e, f, g) FIELDS_TIE(8, a, b, c, d, e, f, g, h)
  FIELDS_TIE(9, a, b, c, d, e, f, g, h, i) FIELDS_TIE(10, a, b, c, d, e, f, g, h, i, j)
  FIELDS_TIE(11, a, b, c, d, e, f, g, h, i, j, k) FIELDS_TIE(12, a, b, c, d, e, f, g, h, i, j, k, l)
  FIELDS_TIE(13, a, b, c, d, e, f, g, h, i, j, k, l, m) FIELDS_TIE(14, a, b, c, d, e, f, g, h, i, j, k, l, m, n)
  FIELDS_TIE(15, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o)
  FIELDS_TIE(16, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p)
      // clang-format on
      return std::tuple<>();
#undef FIELDS_TIE
}

template <class T>
struct Place {
  const T* pointer;
};
template <class T>
Place(const T*) -> Place<T>;
template <class T>
union Example {
  constexpr Example() : unused() {}
  constexpr ~Example() {}
  char unused;
  T record;  // never made: only the compiler looks at where its members lie
};
template <class T>
inline constexpr Example<T> example;

template <auto Member>
consteval std::string_view Spelled() {  // "... [Member = Place<int>{&example.record.time}]"
  std::string_view name = __PRETTY_FUNCTION__;
  name = name.substr(0, name.rfind('}'));
  return name.substr(name.rfind('.') + 1);
}

template <auto Member>
consteval std::string_view SpelledMember() {  // "... [Member = &Clip::length]"
  std::string_view name = __PRETTY_FUNCTION__;
  name = name.substr(0, name.rfind(']'));
  return name.substr(name.rfind(':') + 1);
}

// Calls `visit(name, member)` for each member in order.
template <class T, class F>
void Visit(T& record, F&& visit) {
  using Plain = std::remove_const_t<T>;
  if constexpr (requires { typename Plain::Fields; }) {
    Plain::Fields::Visit(record, visit);
    return;
  } else {
    auto members = Tie(record);
    [&]<size_t... I>(std::index_sequence<I...>) {
      (visit(Spelled<Place{&std::get<I>(Tie(example<Plain>.record))}>(), std::get<I>(members)), ...);
    }(std::make_index_sequence<std::tuple_size_v<decltype(members)>>());
  }
}
}

// A class with a base names its members itself: `using Fields = FieldList<&Clip::length, &Clip::loop>;`
template <auto... Members>
struct FieldList {
  template <class T, class F>
  static void Visit(T& record, F&& visit) {
    (visit(fields::SpelledMember<Members>(), record.*Members), ...);
  }
};

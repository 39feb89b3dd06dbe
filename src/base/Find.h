#pragma once
#include <concepts>
#include <ranges>
#include <type_traits>
#include <vector>

// Questions to a list of values, pointers or shared records:
//   Find(heroes, &Hero::id, 7)                           the first one, or none
//   All(heroes, &Hero::level, 30, &Hero::star, 5)        all of them, in a new list
//   All(heroes, [](const Hero& hero) { return hero.level > 30; })
namespace find {
template <class Item>
auto& Target(Item& item) {
  if constexpr (requires { *item; }) {
    return *item;
  } else {
    return item;
  }
}

template <class Field, class Value>
bool Same(const Field& field, const Value& value) {
  if constexpr (std::is_enum_v<Value> && !std::is_enum_v<Field>) {
    return field == static_cast<Field>(value);  // tables and messages keep many enumerations as plain numbers
  } else {
    return field == value;
  }
}

template <class Target, class Test>
bool Fits(Target& target, const Test& test) {
  return std::invoke(test, target);
}
template <class Target, class Field, class Value, class... More>
  requires std::is_member_pointer_v<Field>
bool Fits(Target& target, Field field, const Value& value, const More&... more) {
  if (!Same(std::invoke(field, target), value)) return false;
  if constexpr (sizeof...(More) > 0) return Fits(target, more...);
  return true;
}

// Values are handed out by address, so their list must outlive the call.
template <class List>
concept Lasting = std::ranges::input_range<List> && (requires(std::ranges::range_value_t<List> item) {
                    *item;
                  } || std::is_lvalue_reference_v<List> || std::ranges::borrowed_range<List>);

// What is handed out: pointers and shared records as they are, values by address.
template <class Item>
auto Found(Item& item) {
  if constexpr (requires { *item; }) {
    return item;
  } else {
    return &item;
  }
}
}

template <find::Lasting List, class Test, class... More>
auto Find(List&& list, const Test& test, const More&... more) {
  for (auto& item : list) {
    if (find::Fits(find::Target(item), test, more...)) return find::Found(item);
  }
  return decltype(find::Found(*std::ranges::begin(list)))();
}

template <std::ranges::input_range List, class Test, class... More>
auto All(List&& list, const Test& test, const More&... more) {
  std::vector<std::ranges::range_value_t<List>> all;
  for (auto& item : list) {
    if (find::Fits(find::Target(item), test, more...)) all.push_back(item);
  }
  return all;
}

template <find::Lasting List>
auto First(List&& list) {
  return Find(list, [](const auto&) { return true; });
}

template <find::Lasting List>
auto Last(List&& list) {
  return First(std::views::reverse(list));
}

// The one at a place, or none where the list has no such place.
template <find::Lasting List>
auto At(List&& list, int64_t place) {
  const bool has = place >= 0 && place < std::ranges::ssize(list);
  return has ? find::Found(list[place]) : decltype(find::Found(list[place]))();
}

// The values of a field, in a new list.
template <std::ranges::input_range List, class Class, class Field>
std::vector<Field> Each(List&& list, Field Class::* field) {
  std::vector<Field> values;
  for (auto& item : list) values.push_back(find::Target(item).*field);
  return values;
}

// The largest value of a field, and never below `least`.
template <std::ranges::input_range List, class Field, class Value>
Value Largest(List&& list, Field field, Value least) {
  for (auto& item : list) least = std::max<Value>(least, std::invoke(field, find::Target(item)));
  return least;
}

// A field of something that may be none.
template <class Item, class Class, class Field>
Field FieldOr(const Item& item, Field Class::* field, std::type_identity_t<Field> other) {
  return item ? (*item).*field : other;
}

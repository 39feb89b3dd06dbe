#pragma once
#include <filesystem>
#include <map>

#include "base/Fields.h"
#include "base/Parse.h"
#include "protocol/Codec.h"

// Between what a server remembers and its text: numbers, texts, messages, records, lists and maps of them. New members
// of a record come last. A class with more than plain members names those that last:
//   auto Saved() { return std::tie(level, heroes); }
namespace saved_text {
std::string PutAside(const std::filesystem::path& file);  // what can't be read; answers where it lies
void AddPart(std::string& out, std::string_view part);    // "5:bytes"
bool TakePart(std::string_view& in, std::string_view& part);

template <class T>
concept NamesItsOwn = requires(T& own) { own.Saved(); };
template <class T>
concept Number = std::is_arithmetic_v<T> || std::is_enum_v<T>;
template <class T>
concept Tuple = requires { std::tuple_size<T>::value; };
template <class T>
concept Pointing = requires(T& own) { *own; };

template <class T>
concept Named =
    std::is_class_v<T> && !std::same_as<T, std::string> && !Tuple<T> && !Pointing<T> && !std::ranges::range<T>;

template <class T>
consteval bool CanLast();
template <class... T>
consteval bool CanAllLast(std::type_identity<std::tuple<T...>>) {
  return (... && CanLast<std::remove_cvref_t<T>>());
}
template <class T>
consteval bool CanLast() {
  if constexpr (Number<T> || std::same_as<T, std::string> || msg::Type<T>) {
    return true;
  } else if constexpr (NamesItsOwn<T>) {
    return CanAllLast(std::type_identity<decltype(std::declval<T&>().Saved())>());
  } else if constexpr (std::is_pointer_v<T>) {
    return false;
  } else if constexpr (Tuple<T>) {
    return CanAllLast(std::type_identity<decltype(std::tuple_cat(std::declval<T>()))>());
  } else if constexpr (Pointing<T>) {
    return CanLast<std::remove_cvref_t<decltype(*std::declval<T&>())>>();
  } else if constexpr (std::ranges::range<T>) {
    return CanLast<std::ranges::range_value_t<T>>();
  } else if constexpr (std::is_aggregate_v<T>) {
    using Members = decltype(fields::Tie(std::declval<T&>()));
    return (std::is_empty_v<T> || std::tuple_size_v<Members> > 0) && CanAllLast(std::type_identity<Members>());
  } else {
    return false;
  }
}

template <class T>
std::string Write(const T& value) {
  std::string out;
  const auto add = [&](const auto&... parts) { (AddPart(out, Write(parts)), ...); };
  if constexpr (std::is_enum_v<T> || std::same_as<T, bool>) {
    out = fmt::to_string(static_cast<int64_t>(value));
  } else if constexpr (std::is_arithmetic_v<T>) {
    out = fmt::to_string(value);
  } else if constexpr (std::same_as<T, std::string>) {
    out = value;
  } else if constexpr (msg::Type<T>) {
    out = Codec::Write(value);
  } else if constexpr (NamesItsOwn<T>) {
    std::apply(add, const_cast<T&>(value).Saved());
  } else if constexpr (Tuple<T>) {
    std::apply(add, value);
  } else if constexpr (Pointing<T>) {
    if (value) add(*value);
  } else if constexpr (std::ranges::range<T>) {
    for (const auto& each : value) add(each);
  } else {
    std::apply(add, fields::Tie(value));
  }
  return out;
}

template <class T>
struct ElementOf {
  using Type = T;
};
template <class Key, class Value>
struct ElementOf<std::pair<const Key, Value>> {
  using Type = std::pair<Key, Value>;
};

// False where it is no such value, which then stays as it was. Of a record those members do that can't be read.
template <class T>
bool Read(std::string_view in, T& value) {
  std::string_view part;
  // A newer record has more members than its old text.
  const auto readMembers = [&](auto&... members) {
    return (... & (in.empty() || (TakePart(in, part) && Read(part, members))));
  };
  if constexpr (std::is_enum_v<T> || std::same_as<T, bool>) {
    const auto number = text::Parse<int64_t>(in);
    if (number) value = static_cast<T>(*number);
    return number.has_value();
  } else if constexpr (std::is_arithmetic_v<T>) {
    const auto number = text::Parse<T>(in);
    if (number) value = *number;
    return number.has_value();
  } else if constexpr (std::same_as<T, std::string>) {
    value = in;
    return true;
  } else if constexpr (msg::Type<T>) {
    auto message = Codec::Read<T>(in);
    if (message) value = std::move(*message);
    return message.has_value();
  } else if constexpr (NamesItsOwn<T>) {
    return std::apply(readMembers, value.Saved());
  } else if constexpr (Tuple<T>) {
    const auto read = [&](auto&... parts) { return (... && (TakePart(in, part) && Read(part, parts))); };
    return std::apply(read, value);
  } else if constexpr (Pointing<T>) {
    std::remove_cvref_t<decltype(*value)> own{};
    const bool isThere = !in.empty();
    if (isThere && !(TakePart(in, part) && Read(part, own))) return false;
    value = isThere ? T(std::move(own)) : T();
    return true;
  } else if constexpr (std::ranges::range<T>) {
    T all;
    while (!in.empty()) {
      typename ElementOf<std::ranges::range_value_t<T>>::Type each{};
      if (!TakePart(in, part) || !Read(part, each)) return false;
      all.insert(all.end(), std::move(each));
    }
    value = std::move(all);
    return true;
  } else {
    return std::apply(readMembers, fields::Tie(value));
  }
}
}

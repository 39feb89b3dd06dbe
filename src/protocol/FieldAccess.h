#pragma once
#include <array>
#include <cstring>
#include <utility>

#include "protocol/MessageClass.h"

// How the codec and the text forms reach the fields of an object through its class's table.

template <class T>
T& At(void* object, size_t offset = 0) {
  return *reinterpret_cast<T*>(static_cast<char*>(object) + offset);
}
template <class T>
const T& At(const void* object, size_t offset = 0) {
  return *reinterpret_cast<const T*>(static_cast<const char*>(object) + offset);
}

// The records of a list. Lists of different classes differ in type alone, not in what lies in memory.
inline std::span<const msg::AnyRef> RecordsOf(const void* list) {
  const msg::AnyRef* bounds[2];
  static_assert(sizeof(std::vector<msg::AnyRef>) == 3 * sizeof(void*));
  std::memcpy(bounds, list, sizeof bounds);
  return {bounds[0], bounds[1]};
}

// What a single value of each kind is held in.
template <MessageClass::Kind>
struct Held {
  using Type = int32_t;
};
template <>
struct Held<MessageClass::Kind::Int64> {
  using Type = int64_t;
};
template <>
struct Held<MessageClass::Kind::Bool> {
  using Type = bool;
};
template <>
struct Held<MessageClass::Kind::Float> {
  using Type = float;
};
template <>
struct Held<MessageClass::Kind::Double> {
  using Type = double;
};
template <>
struct Held<MessageClass::Kind::String> {
  using Type = std::string;
};
template <>
struct Held<MessageClass::Kind::Bytes> {
  using Type = std::string;
};
template <>
struct Held<MessageClass::Kind::Record> {
  using Type = msg::AnyRef;
};

// A field's value where it lies in an object: a T, an Opt<T>, or a vector of them.
template <MessageClass::Kind kind, MessageClass::Rule rule>
struct Slot {
  using Kind = MessageClass::Kind;
  using Rule = MessageClass::Rule;
  using T = Held<kind>::Type;

  static constexpr bool isText = kind == Kind::String || kind == Kind::Bytes;
  static constexpr bool isRecord = kind == Kind::Record;
  static constexpr bool isNumber = !isText && !isRecord;
  // Fields that tell "not set" from "empty".
  static constexpr bool isOpt =
      rule == Rule::Tracked ? !isRecord : kind == Kind::Bytes || (isText && rule == Rule::Required);

  static const T& Value(const void* slot) {
    if constexpr (isOpt)
      return *At<Opt<T>>(slot);
    else
      return At<T>(slot);
  }
  static bool IsWritten(const MessageClass::Field& field, const void* slot) {
    if constexpr (isOpt)
      return At<Opt<T>>(slot).has();
    else if constexpr (isRecord)
      return bool(At<T>(slot));
    else if constexpr (rule == Rule::Required)
      return true;
    else if constexpr (isText)
      return !At<T>(slot).empty();
    else if constexpr (kind == Kind::Enumeration)
      return At<T>(slot) != field.initial;
    else
      return At<T>(slot) != T{};
  }
  // The value for setting it; a list gets one more. Records in lists are made by their class instead.
  static decltype(auto) Edit(void* slot) {
    if constexpr (rule == Rule::List)
      return At<std::vector<T>>(slot).emplace_back();
    else if constexpr (isOpt)
      return At<Opt<T>>(slot).edit();
    else
      return (At<T>(slot));
  }
};

// Any kind and rule in one number, and the table of what `Make<kind, rule>` answers for each of them.
constexpr size_t FormOf(MessageClass::Kind kind, MessageClass::Rule rule) {
  return MessageClass::Field::FormOf(kind, rule);
}
constexpr size_t FormOf(const MessageClass::Field& field) { return field.form; }
constexpr size_t FormCount = FormOf(MessageClass::Kind::Record, MessageClass::Rule::List) + 1;

template <class Make>
constexpr auto TableOfForms(Make make) {
  return [&]<size_t... form>(std::index_sequence<form...>) {
    return std::array { make.template operator()<MessageClass::Kind(form / 4), MessageClass::Rule(form % 4)>()... };
  }(std::make_index_sequence<FormCount>());
}

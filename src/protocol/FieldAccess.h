#pragma once
#include "protocol/MessageClass.h"

// The field of type T that stands at `offset` in an object.
template <class T>
T& At(void* object, size_t offset) {
  return *reinterpret_cast<T*>(static_cast<char*>(object) + offset);
}
template <class T>
const T& At(const void* object, size_t offset) {
  return *reinterpret_cast<const T*>(static_cast<const char*>(object) + offset);
}

// Whether a text field is an Opt<std::string>: only these tell "absent" from "empty".
inline bool KnowsAbsence(const MessageClass::Field& field) {
  return field.rule != MessageClass::Rule::Optional || field.kind == MessageClass::Kind::Bytes;
}

#pragma once
#include <string>
#include <string_view>

#include "base/Result.h"
#include "protocol/Message.h"

// Between the objects of any message or record class and their bytes.
namespace Codec {
constexpr int MaxDepth = 100;
constexpr size_t MaxSize = 64 << 20;

// A whole object, or the reason why the bytes are none.
Result<Message> Read(const MessageClass& type, std::string_view body);

// Throws BadArgument where an enumeration holds a value that is none of its members.
std::string Write(const MessageClass& type, const void* object);

template <msg::Type T>
Result<T> Read(std::string_view body) {
  auto message = Read(T::Class, body);
  if (!message) return std::unexpected(std::move(message).error());
  return std::move(*message->template As<T>());
}
template <msg::Type T>
std::string Write(const T& object) {
  return Write(T::Class, &object);
}
}

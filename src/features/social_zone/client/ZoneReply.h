#pragma once
#include <optional>

#include "protocol/Message.h"

struct JsonReply;

// Reads what the social zone's service has answered. Strangers wrote most of it: names lose their markup, messages keep
// only the chat's own, and the records that pages read without asking are there. None where it is something else.
//   if (const auto blog = ZoneReply::Read<msg::Ref<msg::Blog>>(reply)) Show(**blog);
namespace ZoneReply {
bool ReadInto(const JsonReply& reply, bool& value);
bool ReadInto(const JsonReply& reply, int& value);
bool ReadInto(const JsonReply& reply, std::string& value);
bool ReadInto(const JsonReply& reply, std::vector<int64_t>& value);
bool ReadInto(const JsonReply& reply, std::vector<std::string>& value);

std::optional<Message> Record(const JsonReply& reply, const MessageClass& type);
std::optional<std::vector<Message>> Records(const JsonReply& reply, const MessageClass& type);

template <msg::Type T>
bool ReadInto(const JsonReply& reply, msg::Ref<T>& value) {
  const auto record = Record(reply, T::Class);
  if (record) value = record->template Share<T>();
  return record.has_value();
}
template <msg::Type T>
bool ReadInto(const JsonReply& reply, std::vector<msg::Ref<T>>& value) {
  const auto records = Records(reply, T::Class);
  for (const Message& record : records.value_or(std::vector<Message>())) value.push_back(record.Share<T>());
  return records.has_value();
}

template <class T>
std::optional<T> Read(const JsonReply& reply) {
  T value{};
  return ReadInto(reply, value) ? std::optional(std::move(value)) : std::nullopt;
}
}

/*
 * Turns the JSON text of a service's reply into plain values, lists or typed records. DataOf
 * parses the text, and the ReadInto overloads take scalars and lists of them straight from the
 * result, without converting between JSON types. Records go through RecordOf: Tidied rewrites the
 * tree, MessageText builds the message from it, and Complete then adds the nested records it
 * lacks. Nothing is kept between calls.
 */
#include "features/social_zone/client/ZoneReply.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Parse.h"
#include "data/common/ChatMarkup.h"
#include "network/http/JsonHttpManager.h"
#include "protocol/FieldAccess.h"

namespace {
using Json = nlohmann::ordered_json;

// Members that no text shows, and those that may hold the chat's links and emojis. All others are names.
constexpr std::string_view addresses[] = {"loginKey",          "amapUrl",     "headImg",
                                          "introduceVoiceURI", "originImage", "images"},
                           messages[] = {"content", "originContent", "reply"};

bool IsAmong(std::string_view key, std::span<const std::string_view> keys) { return std::ranges::count(keys, key) > 0; }

// An object of counts is a list of records here.
Json CountsOf(const Json& flowers) {
  Json counts = Json::array();
  // {"3": 5, "x": 1} becomes [{"flowerId": 3, "num": 5}]: a key that does not parse as an int is
  // dropped.
  for (const auto& [flower, count] : flowers.items())
    if (const auto id = text::Parse<int>(flower)) counts.push_back({{"flowerId", *id}, {"num", count}});
  return counts;
}

// Null is the same as nothing.
Json Tidied(const Json& value, std::string_view key) {
  // An address has to stay as it came, so it passes by the markup functions and is returned
  // unchanged below.
  if (value.is_string() && !IsAmong(key, addresses)) {
    const auto& words = value.get_ref<const std::string&>();
    return IsAmong(key, messages) ? ChatMarkup::OfMessage(words) : ChatMarkup::OfName(words);
  }
  if (!value.is_structured()) return value;
  if (value.is_object() && key == "flowerMap") return CountsOf(value);
  Json tidied = value.is_array() ? Json::array() : Json::object();
  for (const auto& [name, member] : value.items()) {
    if (member.is_null()) continue;
    if (value.is_array()) {
      // Elements go by the key of their list, so a string within images still counts as an address
      // and not as a name.
      tidied.push_back(Tidied(member, key));
    } else {
      tidied[name] = Tidied(member, name);
    }
  }
  return tidied;
}

// Only whom a reply names may be absent.
void Complete(const MessageClass& type, void* object) {
  constexpr std::string_view mayBeAbsent[] = {"replierInfo", "beReplierInfo"};
  for (const auto& field : type.fields) {
    if (field.kind != MessageClass::Kind::Record) continue;
    void* slot = &At<char>(object, field.offset);
    if (field.rule == MessageClass::Rule::List) {
      for (const auto& record : RecordsOf(slot)) Complete(*field.record, record.Object());
      continue;
    }
    auto& record = At<msg::AnyRef>(slot);
    // The new record is completed in turn. A class that contains itself may therefore do so only
    // through a list or one of the exempt names, or the recursion would not end.
    if (!record && !IsAmong(field.name, mayBeAbsent)) record = msg::AnyRef(*field.record);
    if (record) Complete(*field.record, record.Object());
  }
}

// What was refused, or comes without data, is an empty one.
Json DataOf(const JsonReply& reply, Json::value_t kind) {
  // With exceptions off, bad JSON gives a discarded value instead of a throw. That is not null, so
  // it is passed on as it is, and the type checks of ReadOne, ReadAll and Records refuse it.
  const Json data = reply.data.empty() ? Json() : Json::parse(reply.data, nullptr, false);
  // A missing list thus reads as an empty one and a missing object as an empty record, but kind
  // null stays null, so a missing number, flag or string is refused.
  return data.is_null() ? Json(kind) : data;
}

std::optional<Message> RecordOf(const Json& value, const MessageClass& type) {
  auto record = MessageText::FromJson(type, Tidied(value, "").dump(), MessageText::Source::Foreign);
  if (!record) {
    Log::Warning("the social zone's {} cannot be read: {}", type.name, record.error());
    return {};
  }
  Complete(type, record->Object());
  return *record;
}

template <class T>
bool IsA(const Json& value) {
  if constexpr (std::is_same_v<T, std::string>) {
    return value.is_string();
  } else if constexpr (std::is_same_v<T, bool>) {
    return value.is_boolean();
  } else {
    // The range check refuses 3000000000 for an int instead of cutting it down. A number written
    // as 1.0 is refused too, as JSON parsing makes it a float. Bool has its own branch because
    // std::in_range does not take it.
    return value.is_number_integer() && std::in_range<T>(value.get<int64_t>());
  }
}

template <class T>
bool ReadOne(const Json& data, T& value) {
  const bool isRight = IsA<T>(data);
  if (isRight) value = data.get<T>();
  return isRight;
}
template <class T>
bool ReadAll(const Json& data, std::vector<T>& values) {
  for (const Json& each : data) {
    // Looping over a JSON object visits its members, hence the array check in here. On failure the
    // elements read so far stay in values; Read discards them.
    if (!data.is_array() || !ReadOne(each, values.emplace_back())) return false;
  }
  return data.is_array();
}
}

namespace ZoneReply {
bool ReadInto(const JsonReply& reply, bool& value) { return ReadOne(DataOf(reply, Json::value_t::null), value); }
bool ReadInto(const JsonReply& reply, int& value) { return ReadOne(DataOf(reply, Json::value_t::null), value); }
bool ReadInto(const JsonReply& reply, std::string& value) { return ReadOne(DataOf(reply, Json::value_t::null), value); }
bool ReadInto(const JsonReply& reply, std::vector<int64_t>& value) {
  return ReadAll(DataOf(reply, Json::value_t::array), value);
}
bool ReadInto(const JsonReply& reply, std::vector<std::string>& value) {
  return ReadAll(DataOf(reply, Json::value_t::array), value);
}

std::optional<Message> Record(const JsonReply& reply, const MessageClass& type) {
  return RecordOf(DataOf(reply, Json::value_t::object), type);
}

std::optional<std::vector<Message>> Records(const JsonReply& reply, const MessageClass& type) {
  const Json data = DataOf(reply, Json::value_t::array);
  if (!data.is_array()) return {};
  std::vector<Message> records;
  for (const Json& each : data) {
    const auto record = RecordOf(each, type);
    // One unreadable record refuses the whole list, so the caller doesn't take a shortened one for
    // complete.
    if (!record) return {};
    records.push_back(*record);
  }
  return records;
}
}

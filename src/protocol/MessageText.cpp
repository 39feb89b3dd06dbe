/*
 * Turns messages into text and JSON into messages by walking the field table of their class. Show
 * and ToJson each run a Writer, whose form decides what is skipped, hidden or named; FromJson
 * makes an empty message and lets Reader fill it. Both classes pick a function for each field from
 * a table indexed by the field's form, and call themselves again for nested records. Faults in
 * reading travel as exceptions up to FromJson, which turns them into a Failure.
 */
#include "protocol/MessageText.h"

#include <openssl/evp.h>
#include <nlohmann/json.hpp>

#include "protocol/FieldAccess.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;
using Field = MessageClass::Field;
using Json = nlohmann::ordered_json;

std::string ToBase64(std::string_view bytes) {
  // Each group of 3 bytes, the last one padded, becomes 4 characters: 4 bytes make 2 groups, so 8
  // characters and the zero.
  std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');  // it ends what it writes with a zero
  text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                              reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size())));
  return text;
}

std::optional<std::string> FromBase64(const std::string& text) {
  std::string bytes(text.size() / 4 * 3, '\0');
  const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                   reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
  if (size < 0) return std::nullopt;
  // The decoder counts padding as bytes: "QQ==" yields 3, of which 2 are dropped and 1 is left.
  bytes.resize(size - (text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0));
  return bytes;
}

// Text from a server may be cut in the middle of a character.
std::string Quoted(const std::string& text) { return Json(text).dump(-1, ' ', false, Json::error_handler_t::replace); }

// Whoever reads these in a log could log in or pay as the player.
bool IsSecret(const Field& field) {
  // Names are matched in their exact spelling, case included. A new secret field must be added
  // here, or Show writes its value out.
  static const std::set<std::string_view> names{"password", "newPassword", "authCode",   "token",
                                                "loginKey", "channelKey",  "payUrl",     "sign",
                                                "deviceId", "sessionKey",  "sessionkey", "platformUid"};
  if (field.name == std::string_view("orderId"))
    return field.kind == Kind::String;  // of a payment, not of a stall's goods
  return names.contains(field.name);
}

// Appends one message to `text`. Nested records go through Put again on the same Writer, so they
// follow the same form.
class Writer {
 public:
  enum class Form { Log, Json };
  explicit Writer(Form form) : form(form) {}

  std::string text;

  void Put(const MessageClass& type, const void* object) {
    text += '{';
    bool isFirst = true;
    for (const Field& field : type.fields) {
      const void* slot = &At<char>(object, field.offset);
      // This comes before the comma, so that `isFirst` stays true until a field is really written.
      if (form == Form::Log && !steps[FormOf(field)].isWritten(field, slot)) continue;
      if (!std::exchange(isFirst, false)) text += form == Form::Log ? ", " : ",";
      text += form == Form::Log ? fmt::format("{}: ", field.name) : fmt::format("\"{}\":", field.name);
      // The name is already out, so the log still shows that a secret was there. A secret list or
      // record is hidden whole.
      if (form == Form::Log && IsSecret(field)) {
        text += "...";
        continue;
      }
      (this->*steps[FormOf(field)].put)(field, slot);
    }
    // Only the log mentions these bytes, and only by their number; JSON has no key for them. No
    // comma is needed where no field came before.
    if (auto unknown = At<UnknownFields>(object, type.unknownFields).Bytes(); form == Form::Log && !unknown.empty())
      text += fmt::format("{}and {} unknown bytes", isFirst ? "" : ", ", unknown.size());
    text += '}';
  }

 private:
  struct Step {
    bool (*isWritten)(const Field&, const void* slot);
    void (Writer::*put)(const Field&, const void* slot);
  };
  static const std::array<Step, FormCount> steps;
  Form form;

  template <Kind kind, Rule rule>
  static bool IsWritten(const Field& field, const void* slot) {
    // A list has no initial value to differ from, so it counts as written when it has elements.
    // Lists of records are read through RecordsOf, since the type of their elements is known only
    // to the record's class.
    if constexpr (rule != Rule::List)
      return Slot<kind, rule>::IsWritten(field, slot);
    else if constexpr (kind == Kind::Record)
      return !RecordsOf(slot).empty();
    else
      return !At<std::vector<typename Held<kind>::Type>>(slot).empty();
  }

  template <Kind kind, Rule rule>
  void PutField(const Field& field, const void* slot) {
    if constexpr (rule != Rule::List) {
      // A text in an Opt that would not be written becomes null rather than "", and Reader skips
      // null in our own JSON. Numbers go out as whatever they read as. Only JSON gets here with
      // such a field, as the log has skipped it in Put.
      if (Slot<kind, rule>::isOpt && Slot<kind, rule>::isText && !IsWritten<kind, rule>(field, slot))
        text += "null";
      else
        PutValue<kind>(field, Slot<kind, rule>::Value(slot));
    } else if constexpr (kind == Kind::Record) {
      PutList<kind>(field, RecordsOf(slot));
    } else {
      PutList<kind>(field, At<std::vector<typename Held<kind>::Type>>(slot));
    }
  }

  template <Kind kind, class List>
  void PutList(const Field& field, const List& list) {
    text += '[';
    bool isFirst = true;
    for (const auto& value : list) {
      if (!std::exchange(isFirst, false)) text += form == Form::Log ? ", " : ",";
      PutValue<kind>(field, value);
    }
    text += ']';
  }

  template <Kind kind>
  void PutValue(const Field& field, const Held<kind>::Type& value) {
    if constexpr (kind == Kind::Record) {
      if (value)
        Put(*field.record, value.Object());
      else
        text += "null";
    } else if constexpr (kind == Kind::Bytes) {
      text += fmt::format("\"{}\"", ToBase64(value));
    } else if constexpr (kind == Kind::String) {
      text += Quoted(value);
    } else if constexpr (kind == Kind::Enumeration) {
      // JSON keeps to numbers. In the log a value that is no member also falls back to its number,
      // so that it can still be seen.
      const auto* member = form == Form::Log ? field.enumeration->Find(value) : nullptr;
      text += member ? std::string(member->name) : fmt::to_string(value);
    } else {
      text += fmt::to_string(value);
    }
  }
};

// A field's form is its kind times 4 plus its rule, so a list of strings has 6 * 4 + 3 = 27. The
// form picks the entry here, which saves a switch over both for each field.
constexpr decltype(Writer::steps) Writer::steps = TableOfForms(
    []<Kind kind, Rule rule> { return Writer::Step{&Writer::IsWritten<kind, rule>, &Writer::PutField<kind, rule>}; });

// Fills objects from JSON. Faults are thrown as std::runtime_error and caught at the top.
class Reader {
 public:
  static void Read(const MessageClass& type, void* object, const Json& json, MessageText::Source source) {
    const bool isOwn = source == MessageText::Source::Own;
    if (!json.is_object()) throw std::runtime_error(fmt::format("{} is no object", type.name));
    // The walk follows the keys of the JSON, not the fields of the class, so a field without a key
    // is never touched.
    for (const auto& [key, value] : json.items()) {
      auto field = std::ranges::find(type.fields, key, [](const Field& field) { return std::string_view(field.name); });
      if (field != type.fields.end()) {
        // Skipping null undoes what ToJson writes for absent texts and records. A null in foreign
        // JSON does reach the step, and no kind accepts it there.
        if (!isOwn || !value.is_null()) steps[FormOf(*field)](*field, &At<char>(object, field->offset), value, source);
      } else if (isOwn) {
        throw std::runtime_error(fmt::format("{} has no field {}", type.name, key));
      }
    }
  }

 private:
  using Step = void (*)(const Field&, void* slot, const Json&, MessageText::Source);
  static const std::array<Step, FormCount> steps;

  // Nothing is converted but whole numbers into others.
  template <class T>
  static bool Fits(const Json& json) {
    if constexpr (std::is_same_v<T, std::string>) {
      return json.is_string();
    } else if constexpr (std::is_same_v<T, bool>) {
      return json.is_boolean();
    } else if constexpr (std::is_floating_point_v<T>) {
      return json.is_number();
    } else {
      // 1.0 is refused, because the parser keeps it as a floating-point number. 3000000000 is
      // whole but does not fit an int32, and is refused rather than cut.
      return json.is_number_integer() && std::in_range<T>(json.get<int64_t>());
    }
  }

  template <Kind kind, Rule rule>
  static void ReadField(const Field& field, void* slot, const Json& json, MessageText::Source source) {
    if constexpr (rule == Rule::List) {
      if (!json.is_array()) throw std::runtime_error(fmt::format("{} is no list", field.name));
      for (const Json& element : json) ReadValue<kind, rule>(field, slot, element, source);
    } else {
      ReadValue<kind, rule>(field, slot, json, source);
    }
  }

  template <Kind kind, Rule rule>
  static void ReadValue(const Field& field, void* slot, const Json& json, MessageText::Source source) {
    using Slot = Slot<kind, rule>;
    if constexpr (kind == Kind::Record) {
      // A list first grows by one absent record, which is then filled in place. The reference
      // stays valid during Read, since this list does not grow again before Read returns.
      auto& record = rule == Rule::List ? *field.record->operations.grow(slot, 1) : At<msg::AnyRef>(slot);
      // The new record is attached before it is read, so the message owns it if Read throws.
      record = msg::AnyRef(*field.record);
      Read(*field.record, record.Object(), json, source);
    } else if constexpr (kind == Kind::Bytes) {
      auto bytes = FromBase64(json.get<std::string>());
      if (!bytes) throw std::runtime_error(fmt::format("{} is no Base64", field.name));
      Slot::Edit(slot) = *bytes;
    } else if constexpr (kind == Kind::Enumeration) {
      // A string is looked up as a member's name, anything else as its number. Only values of
      // known members are stored, so a number that ToJson wrote for an unknown one is refused.
      const auto* member = json.is_string()
                               ? field.enumeration->Find(std::string_view(json.get_ref<const std::string&>()))
                               : field.enumeration->Find(json.get<int32_t>());
      if (!member) throw std::runtime_error(fmt::format("{} is no {}", json.dump(), field.enumeration->name));
      Slot::Edit(slot) = member->value;
    } else {
      if (!Fits<typename Slot::T>(json)) throw std::runtime_error(fmt::format("{} is no {}", json.dump(), field.name));
      Slot::Edit(slot) = json.get<typename Slot::T>();
    }
  }
};

// Indexed by form like the Writer's table, so a new kind or rule needs a branch in both classes.
constexpr decltype(Reader::steps) Reader::steps =
    TableOfForms([]<Kind kind, Rule rule> { return &Reader::ReadField<kind, rule>; });
}

std::string MessageText::Show(const Message& message) {
  if (!message) return "none";
  Writer writer(Writer::Form::Log);
  writer.text = message.Name();
  writer.Put(*message.Class(), message.Object());
  // `text` is a member, so a plain return would copy it.
  return std::move(writer.text);
}

std::string MessageText::ToJson(const Message& message) {
  if (!message) return "null";
  Writer writer(Writer::Form::Json);
  writer.Put(*message.Class(), message.Object());
  return std::move(writer.text);
}

Result<Message> MessageText::FromJson(const MessageClass& type, std::string_view json, Source source) {
  // This catches the parser's own exceptions as well as those of Reader. A message that was filled
  // halfway is destroyed on the way out, so the caller gets a whole one or a Failure.
  try {
    Message message(type);
    Reader::Read(type, message.Object(), Json::parse(json), source);
    return message;
  } catch (const std::exception& fault) {
    // The fault's text is passed as an argument because it may quote JSON, whose braces must not
    // be read as part of the format.
    return Failure("{}", fault.what());
  }
}

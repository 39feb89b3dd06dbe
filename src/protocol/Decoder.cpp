#include <bit>

#include "protocol/Codec.h"
#include "protocol/FieldAccess.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;
using Field = MessageClass::Field;

enum Wire : uint32_t { Varint = 0, Fixed64 = 1, Bytes = 2, GroupStart = 3, GroupEnd = 4, Fixed32 = 5 };

Wire WireOf(Kind kind) {
  switch (kind) {
    case Kind::Float:
      return Fixed32;
    case Kind::Double:
      return Fixed64;
    case Kind::String:
    case Kind::Bytes:
    case Kind::Record:
      return Wire::Bytes;
    default:
      return Varint;
  }
}

// Reads one body. After a failure nothing more is read and `fault` tells the reason.
class Decoder {
 public:
  explicit Decoder(std::string_view body) : at(body.data()), end(at + body.size()) {}

  std::string fault;

  bool ReadObject(const MessageClass& type, char* object, const char* stop, int depth) {
    if (depth > Codec::MaxDepth) return Fail("records nest too deeply");
    size_t next = 0;  // fields mostly come in their order
    while (at < stop) {
      const char* start = at;
      uint64_t key;
      if (!ReadVarint(key, stop)) return false;
      if (key > UINT32_MAX || key >> 3 == 0) return Fail("a field has no valid tag");
      const Field* field = FindField(type, key >> 3, next);
      if (!field) {
        if (!Skip(key, stop, depth)) return false;
        At<UnknownFields>(object, type.unknownFields).Append({start, at});
      } else if (!ReadField(*field, Wire(key & 7), object, stop, depth)) {
        fault = fmt::format("{}.{}", field->name, fault);
        return false;
      }
    }
    return true;
  }

 private:
  const char* at;
  const char* end;

  bool Fail(std::string_view reason) {
    fault = fmt::format(" {}", reason);
    return false;
  }

  static const Field* FindField(const MessageClass& type, uint64_t tag, size_t& next) {
    auto fields = type.fields;
    if (next >= fields.size() || fields[next].tag != tag) {
      if (next > 0 && fields[next - 1].tag == tag) return &fields[next - 1];
      next = std::ranges::lower_bound(fields, tag, {}, &Field::tag) - fields.begin();
      if (next == fields.size() || fields[next].tag != tag) return nullptr;
    }
    return &fields[next++];
  }

  bool ReadVarint(uint64_t& value, const char* stop) {
    value = 0;
    for (int shift = 0; shift < 70; shift += 7) {
      if (at == stop) return Fail("is cut short");
      uint8_t byte = *at++;
      value |= uint64_t(byte & 0x7f) << shift;
      if (byte < 0x80) return true;
    }
    return Fail("holds a number of more than ten bytes");
  }

  template <class T>
  bool ReadFixed(T& value, const char* stop) {
    if (stop - at < ptrdiff_t(sizeof(T))) return Fail("is cut short");
    std::memcpy(&value, at, sizeof(T));
    at += sizeof(T);
    return true;
  }

  bool ReadLength(const char*& bytesEnd, const char* stop) {
    uint64_t length;
    if (!ReadVarint(length, stop)) return false;
    if (length > uint64_t(stop - at)) return Fail("is cut short");
    bytesEnd = at + length;
    return true;
  }

  bool Skip(uint64_t key, const char* stop, int depth) {
    uint64_t number;
    const char* bytesEnd;
    switch (key & 7) {
      case Varint:
        return ReadVarint(number, stop);
      case Fixed64:
        return ReadFixed(number, stop);
      case Wire::Bytes:
        return ReadLength(bytesEnd, stop) && (at = bytesEnd, true);
      case Fixed32: {
        uint32_t half;
        return ReadFixed(half, stop);
      }
      case GroupStart:
        return SkipGroup(key >> 3, stop, depth + 1);
      default:
        return Fail("a field has no valid type");
    }
  }

  bool SkipGroup(uint64_t tag, const char* stop, int depth) {
    if (depth > Codec::MaxDepth) return Fail("groups nest too deeply");
    for (uint64_t key;;) {
      if (!ReadVarint(key, stop)) return false;
      if (key > UINT32_MAX || key >> 3 == 0) return Fail("a field has no valid tag");
      if ((key & 7) == GroupEnd) return key >> 3 == tag || Fail("a group ends that did not begin");
      if (!Skip(key, stop, depth)) return false;
    }
  }

  template <class T>
  bool ReadNumber(const Field& field, T& value, const char* stop) {
    if constexpr (std::floating_point<T>) {
      return ReadFixed(value, stop);
    } else {
      uint64_t number;
      if (!ReadVarint(number, stop)) return false;
      value = static_cast<T>(number);
      if constexpr (std::same_as<T, int32_t>) {
        if (field.enumeration && !field.enumeration->Find(value))
          return Fail(fmt::format("{} is no {}", value, field.enumeration->name));
      }
      return true;
    }
  }

  template <class T>
  bool ReadNumberField(const Field& field, Wire wire, char* object, const char* stop) {
    T value;
    if (field.rule == Rule::List && wire == Wire::Bytes) {  // packed
      const char* bytesEnd;
      if (!ReadLength(bytesEnd, stop)) return false;
      while (at < bytesEnd) {
        if (!ReadNumber(field, value, bytesEnd)) return false;
        At<std::vector<T>>(object, field.offset).push_back(value);
      }
      return true;
    }
    if (wire != WireOf(field.kind)) return Fail("is of another type");
    if (!ReadNumber(field, value, stop)) return false;
    switch (field.rule) {
      case Rule::List:
        At<std::vector<T>>(object, field.offset).push_back(value);
        break;
      case Rule::Tracked:
        At<Opt<T>>(object, field.offset) = value;
        break;
      default:
        At<T>(object, field.offset) = value;
    }
    return true;
  }

  bool ReadText(const Field& field, char* object, const char* bytesEnd) {
    std::string_view text(at, bytesEnd);
    at = bytesEnd;
    if (field.rule == Rule::List)
      At<std::vector<std::string>>(object, field.offset).emplace_back(text);
    else if (KnowsAbsence(field))
      At<Opt<std::string>>(object, field.offset).edit() = text;
    else
      At<std::string>(object, field.offset) = text;
    return true;
  }

  bool ReadRecord(const Field& field, char* object, const char* bytesEnd, int depth) {
    const MessageClass& type = *field.record;
    msg::AnyRef& record = field.rule == Rule::List ? *type.operations.grow(object + field.offset, 1)
                                                   : At<msg::AnyRef>(object, field.offset);
    if (!record.object) record.object = type.Make();
    return ReadObject(type, static_cast<char*>(record.object.get()), bytesEnd, depth + 1);
  }

  bool ReadField(const Field& field, Wire wire, char* object, const char* stop, int depth) {
    switch (field.kind) {
      case Kind::Int32:
      case Kind::Enumeration:
        return ReadNumberField<int32_t>(field, wire, object, stop);
      case Kind::Int64:
        return ReadNumberField<int64_t>(field, wire, object, stop);
      case Kind::Bool:
        return ReadNumberField<bool>(field, wire, object, stop);
      case Kind::Float:
        return ReadNumberField<float>(field, wire, object, stop);
      case Kind::Double:
        return ReadNumberField<double>(field, wire, object, stop);
      default:
        break;
    }
    const char* bytesEnd;
    if (wire != Wire::Bytes) return Fail("is of another type");
    if (!ReadLength(bytesEnd, stop)) return false;
    return field.kind == Kind::Record ? ReadRecord(field, object, bytesEnd, depth) : ReadText(field, object, bytesEnd);
  }
};
}

Result<Message> Codec::Read(const MessageClass& type, std::string_view body) {
  if (body.size() > MaxSize) return Failure("{} of {} bytes is too large", type.name, body.size());
  Message message(type.Make(), type);
  Decoder decoder(body);
  if (!decoder.ReadObject(type, static_cast<char*>(message.Object()), body.data() + body.size(), 0))
    return Failure("{}{}{}", type.name, decoder.fault.starts_with(' ') ? "" : ".", decoder.fault);
  return message;
}

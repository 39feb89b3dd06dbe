#include <bit>
#include <ranges>

#include "base/Errors.h"
#include "protocol/Codec.h"
#include "protocol/FieldAccess.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;
using Field = MessageClass::Field;

// Writes from the end to the start, so that the length of a record is known when its turn comes.
class Encoder {
 public:
  void WriteObject(const MessageClass& type, const void* object, int depth) {
    if (depth > Codec::MaxDepth) throw BadArgument(fmt::format("{} nests too deeply", type.name));
    PutBytes(At<UnknownFields>(object, type.unknownFields).Bytes());
    for (const Field& field : type.fields | std::views::reverse) WriteField(type, field, object, depth);
  }

  std::string Result() const { return {at, end}; }

 private:
  std::unique_ptr<char[]> buffer{new char[256]};
  char* end = buffer.get() + 256;
  char* at = end;

  void Reserve(size_t size) {
    if (size_t(at - buffer.get()) >= size) return;
    size_t used = end - at, capacity = std::max<size_t>(2 * (end - buffer.get()), used + size);
    std::unique_ptr<char[]> larger(new char[capacity]);
    std::memcpy(larger.get() + capacity - used, at, used);
    buffer = std::move(larger);
    end = buffer.get() + capacity;
    at = end - used;
  }

  void PutBytes(std::string_view bytes) {
    Reserve(bytes.size());
    at -= bytes.size();
    std::ranges::copy(bytes, at);
  }

  void PutVarint(uint64_t value) {
    Reserve(10);
    at -= (std::bit_width(value | 1) + 6) / 7;
    char* to = at;
    for (; value >= 0x80; value >>= 7) *to++ = static_cast<char>(value | 0x80);
    *to = static_cast<char>(value);
  }

  template <class T>
  void PutNumber(const MessageClass& type, const Field& field, T value) {
    if constexpr (std::floating_point<T>) {
      PutBytes({reinterpret_cast<const char*>(&value), sizeof(T)});
      PutVarint(field.tag << 3 | (sizeof(T) == 4 ? 5 : 1));
    } else {
      if (field.enumeration && !field.enumeration->Find(static_cast<int32_t>(value)))
        throw BadArgument(
            fmt::format("{}.{} cannot hold {}: it is no {}", type.name, field.name, value, field.enumeration->name));
      PutVarint(static_cast<uint64_t>(static_cast<int64_t>(value)));
      PutVarint(field.tag << 3);
    }
  }

  template <class T>
  void WriteNumber(const MessageClass& type, const Field& field, const void* object) {
    switch (field.rule) {
      case Rule::Required:
        PutNumber(type, field, At<T>(object, field.offset));
        break;
      case Rule::Optional:
        if (T value = At<T>(object, field.offset); value != static_cast<T>(field.initial))
          PutNumber(type, field, value);
        break;
      case Rule::Tracked:
        if (auto& value = At<Opt<T>>(object, field.offset); value.has()) PutNumber(type, field, *value);
        break;
      case Rule::List:
        for (T value : At<std::vector<T>>(object, field.offset) | std::views::reverse) PutNumber(type, field, value);
    }
  }

  void PutText(const Field& field, std::string_view text) {
    PutBytes(text);
    PutVarint(text.size());
    PutVarint(field.tag << 3 | 2);
  }

  void WriteText(const Field& field, const void* object) {
    if (field.rule == Rule::List) {
      for (auto& text : At<std::vector<std::string>>(object, field.offset) | std::views::reverse) PutText(field, text);
    } else if (KnowsAbsence(field)) {
      if (auto& text = At<Opt<std::string>>(object, field.offset); text.has()) PutText(field, *text);
    } else if (auto& text = At<std::string>(object, field.offset); !text.empty()) {
      PutText(field, text);
    }
  }

  void PutRecord(const MessageClass& type, const Field& field, const msg::AnyRef& record, int depth) {
    if (!record.object) throw BadArgument(fmt::format("{}.{} holds an absent record", type.name, field.name));
    ptrdiff_t after = end - at;
    WriteObject(*field.record, record.object.get(), depth + 1);
    PutVarint(end - at - after);
    PutVarint(field.tag << 3 | 2);
  }

  void WriteRecord(const MessageClass& type, const Field& field, const void* object, int depth) {
    if (field.rule == Rule::List) {
      auto records = field.record->operations.view(static_cast<const char*>(object) + field.offset);
      for (auto& record : records | std::views::reverse) PutRecord(type, field, record, depth);
    } else if (auto& record = At<msg::AnyRef>(object, field.offset); record.object) {
      PutRecord(type, field, record, depth);
    }
  }

  void WriteField(const MessageClass& type, const Field& field, const void* object, int depth) {
    switch (field.kind) {
      case Kind::Int32:
      case Kind::Enumeration:
        return WriteNumber<int32_t>(type, field, object);
      case Kind::Int64:
        return WriteNumber<int64_t>(type, field, object);
      case Kind::Bool:
        return WriteNumber<bool>(type, field, object);
      case Kind::Float:
        return WriteNumber<float>(type, field, object);
      case Kind::Double:
        return WriteNumber<double>(type, field, object);
      case Kind::String:
      case Kind::Bytes:
        return WriteText(field, object);
      case Kind::Record:
        return WriteRecord(type, field, object, depth);
    }
  }
};
}

std::string Codec::Write(const MessageClass& type, const void* object) {
  Encoder encoder;
  encoder.WriteObject(type, object, 0);
  return encoder.Result();
}

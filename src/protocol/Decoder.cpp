/*
 * Turns the bytes of a message into an object, led by the field table of its class. Codec::Read
 * makes the memory and the empty object, then ReadObject walks the body: Next guesses the field
 * that follows, Search looks it up where the guess fails, and the step for its form reads the
 * value and goes on to Next. Nested records come back to ReadObject with a narrower end. A failure
 * travels outward as null, while each field on the way puts its name before the reason in `fault`.
 */
#include <bit>

#include "protocol/Codec.h"
#include "protocol/FieldAccess.h"
#include "protocol/Memory.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;
using Field = MessageClass::Field;

enum Wire { Varint = 0, Fixed64 = 1, Bytes = 2, GroupStart = 3, GroupEnd = 4, Fixed32 = 5 };

// Reads one body. Every operation gets the place it reads from and answers the place behind, or null for a failure,
// whose reason is in `fault` then. Numbers may be read past the end of the record that they stand in, but never past
// the body; the record finds that out. Each field goes on to the next by a jump, which keeps everything in registers.
class Decoder {
 public:
  Decoder(msg::Memory& memory, const char* bodyEnd) : memory(memory), bodyEnd(bodyEnd) {}

  std::string fault;

  const char* ReadObject(const MessageClass& type, void* object, const char* at, const char* end) {
    // The outermost object is read at depth 0 and ReadRecord adds one for each record inside, so a
    // hundred levels below the outermost still pass. The limit keeps a hostile nesting from using
    // up the stack.
    if (depth > Codec::MaxDepth) return Fail(" nests too deeply");
    return Next(*this, type, object, type.fields.data(), at, end);
  }

 private:
  using Step = const char*(Decoder&, const MessageClass&, void* object, const Field*, const char* at, const char* end);
  using ValueStep = const char* (Decoder::*)(const Field&, void* slot, const char* at, const char* end);
  // Both tables are indexed by the form of a field. A step reads the field and jumps on to the
  // next; a value step reads one value and returns, which ReadPacked needs for its loop.
  static const std::array<Step*, FormCount> steps;
  static const std::array<ValueStep, FormCount> valueSteps;

  msg::Memory& memory;
  const char* bodyEnd;
  int depth = 0;

  // `field` is the one that mostly follows.
  [[gnu::always_inline]] static const char* Next(Decoder& decoder, const MessageClass& type, void* object,
                                                 const Field* field, const char* at, const char* end) {
    // A number may have run over the end of its record, and this is where that shows. Only a stop
    // exactly at the end is a whole object.
    if (at >= end) return at == end ? at : decoder.Fail(" is cut short");
    if (field != type.fields.data() + type.fields.size() && SkipKey(*field, at, end)) {
      [[clang::musttail]] return steps[FormOf(*field)](decoder, type, object, field, at, end);
    }
    [[clang::musttail]] return Search(decoder, type, object, field, at, end);
  }

  static const char* Search(Decoder& decoder, const MessageClass& type, void* object, const Field* field,
                            const char* at, const char* end) {
    const Field* const last = type.fields.data() + type.fields.size();
    const char* start = at;
    uint64_t key;
    if (!(at = decoder.ReadVarint(at, key))) return nullptr;
    // The search goes on from the expected field and starts over only for a smaller tag, which
    // needs the table to be in ascending order of tags. A key of 26 is tag 3 with wire type 2, as
    // 26 >> 3 is 3 and 26 & 7 is 2.
    if (field == last || key >> 3 < field->tag) field = type.fields.data();
    while (field != last && field->tag < key >> 3) ++field;
    if (field != last && field->tag == key >> 3) {
      if ((key & 7) == uint64_t(Field::WireType(field->kind))) {
        [[clang::musttail]] return steps[FormOf(*field)](decoder, type, object, field, at, end);
      }
      // The wire type is not the field's own: either numbers packed behind one key, or a fault
      // that ReadPacked reports.
      at = decoder.ReadPacked(*field, key & 7, object, at, end);
    } else if ((at = decoder.Skip(key, at, end))) {
      // Unknown fields are kept as they came, key included, so that the encoder can write them out
      // again.
      At<UnknownFields>(object, type.unknownFields).Append({start, at});
    }
    if (!at) return nullptr;
    [[clang::musttail]] return Next(decoder, type, object, field, at, end);
  }

  template <Kind kind, Rule rule>
  static const char* Read(Decoder& decoder, const MessageClass& type, void* object, const Field* field, const char* at,
                          const char* end) {
    do {
      at = decoder.ReadValue<kind, rule>(*field, &At<char>(object, field->offset), at, end);
      // The check against `end` must come before SkipKey, which reads a byte without looking.
      if (!at) return decoder.FailIn(*field);
    } while (rule == Rule::List && at < end && SkipKey(*field, at, end));
    [[clang::musttail]] return Next(decoder, type, object, field + 1, at, end);
  }

  template <Kind kind, Rule rule>
  const char* ReadValue(const Field& field, void* slot, const char* at, const char* end) {
    using Slot = Slot<kind, rule>;
    if constexpr (Slot::isRecord && rule == Rule::List) {
      return ReadRecords(field, slot, at, end);
    } else if constexpr (Slot::isRecord) {
      auto& record = At<msg::AnyRef>(slot);
      // A record that comes a second time is read into the object that is there already: its
      // single values replace the earlier ones and its lists grow longer.
      if (!record) record = msg::AnyRef(*field.record, memory);
      return ReadRecord(field, record, at, end);
    } else if constexpr (Slot::isText) {
      size_t length;
      if (!(at = ReadLength(at, end, length))) return nullptr;
      Slot::Edit(slot).assign(at, length);
      return at + length;
    } else {
      typename Slot::T value;
      if (!(at = ReadNumber(at, value))) return nullptr;
      if constexpr (kind == Kind::Enumeration)
        if (!field.enumeration->Find(value))
          return Fail(fmt::format(" holds {}, which is no {}", value, field.enumeration->name));
      Slot::Edit(slot) = value;
      return at;
    }
  }

  const char* ReadRecord(const Field& field, const msg::AnyRef& record, const char* at, const char* end) {
    size_t length;
    if (!(at = ReadLength(at, end, length))) return nullptr;
    ++depth;
    at = ReadObject(*field.record, record.Object(), at, at + length);
    --depth;
    return at;
  }

  // The elements of a list mostly stand in a row.
  const char* ReadRecords(const Field& field, void* slot, const char* at, const char* end) {
    // Counting ahead lets the list grow once for the whole row. If a length is bad, CountRow still
    // counts that element, so ReadRecord meets the same fault and reports it.
    size_t count = CountRow(field, at, end);
    for (auto* record = field.record->operations.grow(slot, count);; ++record) {
      *record = msg::AnyRef(*field.record, memory);
      if (!(at = ReadRecord(field, *record, at, end)) || --count == 0) return at;
      // This finds the key for certain, since CountRow has passed over the same bytes.
      SkipKey(field, at, end);
    }
  }

  // How many elements follow each other, where `at` is behind the key of the first.
  size_t CountRow(const Field& field, const char* at, const char* end) {
    for (size_t count = 1, length;; ++count) {
      if (!(at = ReadLength(at, end, length))) return count;
      at += length;
      if (at == end || !SkipKey(field, at, end)) return count;
    }
  }

  // Whether the field stands here; then `at` is behind its key.
  static bool SkipKey(const Field& field, const char*& at, const char* end) {
    // The key is held as its bytes stand, the low one first: tag 16 with wire type 2 comes as 0x82
    // 0x01 and is held as 0x0182. `at` moves only on a full match, so that Search can read the key
    // anew.
    if (static_cast<uint8_t>(*at) != (field.key & 0xff)) return false;
    if (field.key > 0xff) {
      if (end - at < 2 || static_cast<uint8_t>(at[1]) != field.key >> 8) return false;
      ++at;
    }
    ++at;
    return true;
  }

  // Numbers in a list may stand together behind one key. Every other type that is not the field's is a fault.
  const char* ReadPacked(const Field& field, int wire, void* object, const char* at, const char* end) {
    size_t length;
    if (field.rule != Rule::List || wire != Bytes) {
      Fail(" is of another type");
    } else if ((at = ReadLength(at, end, length))) {
      // Each value is added to the list in turn. The bytes 03 05 96 01 are a length of 3, then 5
      // and 150. An empty pack adds nothing, and a value that runs over `last` fails below.
      const char* last = at + length;
      while (at && at < last) at = (this->*valueSteps[FormOf(field)])(field, &At<char>(object, field.offset), at, last);
      if (at == last) return at;
      if (at) Fail(" is cut short");
    }
    return FailIn(field);
  }

  const char* Skip(uint64_t key, const char* at, const char* end) {
    if (key > UINT32_MAX || key >> 3 == 0) return Fail(" has a field without a valid tag");
    uint64_t number;
    double eight;
    float four;
    size_t length;
    switch (key & 7) {
      case Varint: at = ReadVarint(at, number); break;
      case Fixed64: at = ReadNumber(at, eight); break;
      case Fixed32: at = ReadNumber(at, four); break;
      case Bytes: return (at = ReadLength(at, end, length)) ? at + length : nullptr;
      case GroupStart: return SkipGroup(key >> 3, at, end);
      default: return Fail(" has a field without a valid type");
    }
    // The numbers above were checked against the end of the body only, so a value that leaves its
    // record is caught here.
    return at && at > end ? Fail(" is cut short") : at;
  }

  const char* SkipGroup(uint64_t tag, const char* at, const char* end) {
    if (depth > Codec::MaxDepth) return Fail(" nests too deeply");
    for (uint64_t key;;) {
      if (!(at = ReadVarint(at, key))) return nullptr;
      // Only the end key of the same tag closes the group; that of another tag goes to Skip, which
      // fails on it.
      if (key == (tag << 3 | GroupEnd)) return at <= end ? at : Fail(" is cut short");
      ++depth;
      at = Skip(key, at, end);
      --depth;
      if (!at) return nullptr;
    }
  }

  template <class T>
  [[gnu::always_inline]] const char* ReadNumber(const char* at, T& value) {
    if constexpr (std::floating_point<T>) {
      if (bodyEnd - at < ptrdiff_t(sizeof(T))) return Fail(" is cut short");
      std::memcpy(&value, at, sizeof(T));
      return at + sizeof(T);
    } else {
      uint64_t number;
      at = ReadVarint(at, number);
      // A negative int32 comes as ten bytes, and the cast keeps its lower 32 bits.
      value = static_cast<T>(number);
      return at;
    }
  }

  [[gnu::always_inline]] const char* ReadLength(const char* at, const char* end, size_t& length) {
    if (!(at = ReadVarint(at, length))) return nullptr;
    // The first test has to hold before the second, or a negative distance would turn into a huge
    // size.
    return at <= end && length <= size_t(end - at) ? at : Fail(" is cut short");
  }

  [[gnu::always_inline]] const char* ReadVarint(const char* at, uint64_t& value) {
    // A number has ten bytes at most, so with ten left the loop below needs no check for the end.
    if (bodyEnd - at < 10) return ReadLastVarint(at, value);
    value = static_cast<uint8_t>(*at++);
    if (value < 0x80) return at;
    for (int shift = 7; shift < 70; shift += 7) {
      const uint64_t byte = static_cast<uint8_t>(*at++);
      // The mark of a byte is worth 0x80, which is one unit of the next byte. For 0xAC 0x02 the
      // value starts at 172, then gains (2 - 1) << 7, which makes 300.
      value += (byte - 1) << shift;  // takes the mark of the byte before away
      if (byte < 0x80) return at;
    }
    return Fail(" holds a number of more than ten bytes");
  }

  KEEPS_REGISTERS const char* ReadLastVarint(const char* at, uint64_t& value) {
    value = 0;
    for (int shift = 0; at < bodyEnd; shift += 7) {
      const uint64_t byte = static_cast<uint8_t>(*at++);
      value |= (byte & 0x7f) << shift;
      if (byte < 0x80) return at;
    }
    return Fail(" is cut short");
  }

  KEEPS_REGISTERS const char* Fail(std::string_view reason) {
    fault = reason;
    return nullptr;
  }
  KEEPS_REGISTERS const char* FailIn(const Field& field) {
    // A reason begins with a space and a name does not, which tells where a dot belongs: " is cut
    // short" becomes "b is cut short" and one level further out "a.b is cut short".
    fault = fmt::format("{}{}{}", field.name, fault.starts_with(' ') ? "" : ".", fault);
    return nullptr;
  }
};

constexpr decltype(Decoder::steps) Decoder::steps =
    TableOfForms([]<Kind kind, Rule rule> { return &Decoder::Read<kind, rule>; });
constexpr decltype(Decoder::valueSteps) Decoder::valueSteps =
    TableOfForms([]<Kind kind, Rule rule> { return &Decoder::ReadValue<kind, rule>; });
}

Result<Message> Codec::Read(const MessageClass& type, std::string_view body) {
  if (body.size() > MaxSize) return Failure("{} of {} bytes is too large", type.name, body.size());
  // The size asked for grows with the body up to 4000 bytes: a body of 100 bytes asks for 400
  // beyond the object and the fixed 64.
  msg::Memory& memory = msg::Memory::Make(type.operations.size + 64 + 4 * std::min<size_t>(body.size(), 4000));
  Message message{msg::AnyRef(type, memory)};
  // An empty body is an object with no field set. Its data may be null, which ReadObject would
  // hand back and which would then pass for a failure.
  if (body.empty()) return message;
  Decoder decoder(memory, body.data() + body.size());
  if (!decoder.ReadObject(type, message.Object(), body.data(), body.data() + body.size()))
    return Failure("{}{}{}", type.name, decoder.fault.starts_with(' ') ? "" : ".", decoder.fault);
  return message;
}

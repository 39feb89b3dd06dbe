/*
 * Turns an object into bytes, back to front, in a buffer that each thread keeps. WriteObject puts
 * the unknown fields down first, so that they end up last, and then goes through the table from
 * its end; each step writes the value, then the length where there is one, then the key. Nested
 * records come back to WriteObject. Whatever may need more than the room set aside goes through
 * Reserve, which can move the buffer, so each call takes `at` and answers the new one.
 */
#include <bit>
#include <ranges>

#include "base/Errors.h"
#include "protocol/Codec.h"
#include "protocol/FieldAccess.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;
using Field = MessageClass::Field;

// Writes from the end to the start, so that the length of a record is known when its turn comes. `at` is where the
// last byte was written. Each field goes on to the one before it by a jump, which keeps everything in registers.
class Encoder {
 public:
  [[gnu::always_inline]] char* WriteObject(const MessageClass& type, const void* object, char* at) {
    // The outermost object counts as the first level, so a hundred levels in all can be written.
    if (++depth > Codec::MaxDepth) FailTooDeep(type);
    at = Reserve(RoomFor(type), at);
    if (auto bytes = At<UnknownFields>(object, type.unknownFields).Bytes(); !bytes.empty())
      at = PutBytes(bytes, RoomFor(type), at);
    at = Next(*this, type, object, type.fields.data() + type.fields.size(), at);
    --depth;
    return at;
  }

  char* End() { return end; }

 private:
  using Step = char*(Encoder&, const MessageClass&, const void* object, const Field*, char* at);
  static const std::array<Step*, FormCount> steps;

  // The longest number with its key. Before every field there is room for this many in its class, so that only what
  // can be longer has to look for more.
  static constexpr size_t NumberSize = 12;
  static size_t RoomFor(const MessageClass& type) { return type.fields.size() * NumberSize; }

  struct Room {
    size_t size = 16 << 10;
    std::unique_ptr<char[]> bytes{new char[size]};
  };
  // The room outlives the encoder and stays as large as it has grown. Only one encoder may be at
  // work on a thread at a time, as a second would write over the bytes of the first.
  static Room& SharedRoom() {
    thread_local Room room;
    return room;
  }

  Room& room = SharedRoom();
  char* start = room.bytes.get();
  char* end = start + room.size;
  int depth = 0;

  [[gnu::always_inline]] static char* Next(Encoder& encoder, const MessageClass& type, const void* object,
                                           const Field* field, char* at) {
    if (field == type.fields.data()) return at;
    --field;
    [[clang::musttail]] return steps[FormOf(*field)](encoder, type, object, field, at);
  }

  template <Kind kind, Rule rule>
  static char* Write(Encoder& encoder, const MessageClass& type, const void* object, const Field* field, char* at) {
    using Slot = Slot<kind, rule>;
    const void* slot = &At<char>(object, field->offset);
    if constexpr (rule != Rule::List) {
      // Fields of one form often stand together.
      for (;; slot = &At<char>(object, (--field)->offset)) {
        if (Slot::IsWritten(*field, slot)) at = encoder.Put<kind>(type, *field, Slot::Value(slot), at);
        if (field == type.fields.data() || FormOf(field[-1]) != FormOf(kind, rule)) break;
      }
    } else if constexpr (Slot::isRecord) {
      for (auto& record : RecordsOf(slot) | std::views::reverse) at = encoder.Put<kind>(type, *field, record, at);
    } else {
      auto& list = At<std::vector<typename Slot::T>>(slot);
      // One reservation covers the whole list and the fields still to come. Texts and records
      // reserve for themselves in Put.
      if constexpr (Slot::isNumber) at = encoder.Reserve(list.size() * NumberSize + RoomFor(type), at);
      for (const auto& value : list | std::views::reverse) at = encoder.Put<kind>(type, *field, value, at);
    }
    [[clang::musttail]] return Next(encoder, type, object, field, at);
  }

  template <Kind kind>
  [[gnu::always_inline]] char* Put(const MessageClass& type, const Field& field, const Held<kind>::Type& value,
                                   char* at) {
    if constexpr (kind == Kind::Record) {
      // A single field without its record is skipped by IsWritten, so this concerns the elements
      // of lists.
      if (!value) FailAbsent(type, field);
      // Counted from the end, since a pointer would not outlive a move of the buffer. With 5 bytes
      // behind and 12 after the record is written, its length is 7.
      const ptrdiff_t after = end - at;
      at = Reserve(NumberSize + RoomFor(type), WriteObject(*field.record, value.Object(), at));
      at = PutVarint(end - at - after, at);
    } else if constexpr (kind == Kind::String || kind == Kind::Bytes) {
      at = PutVarint(value.size(), PutBytes(value, NumberSize + RoomFor(type), at));
    } else if constexpr (kind == Kind::Float || kind == Kind::Double) {
      at -= sizeof value;
      std::memcpy(at, &value, sizeof value);
    } else {
      if constexpr (kind == Kind::Enumeration)
        if (!field.enumeration->Find(value)) FailNoMember(type, field, value);
      // Widening with the sign makes a negative number take ten bytes, the most that NumberSize
      // allows beside a key of two.
      at = PutVarint(static_cast<uint64_t>(static_cast<int64_t>(value)), at);
    }
    return PutKey(field, at);
  }

  [[noreturn, gnu::noinline]] static void FailNoMember(const MessageClass& type, const Field& field, int32_t value) {
    throw BadArgument(
        fmt::format("{}.{} cannot hold {}: it is no {}", type.name, field.name, value, field.enumeration->name));
  }
  [[noreturn, gnu::noinline]] static void FailTooDeep(const MessageClass& type) {
    throw BadArgument(fmt::format("{} nests too deeply", type.name));
  }
  [[noreturn, gnu::noinline]] static void FailAbsent(const MessageClass& type, const Field& field) {
    throw BadArgument(fmt::format("{}.{} holds an absent record", type.name, field.name));
  }

  // Leaves room for as much as told.
  char* PutBytes(std::string_view bytes, size_t room, char* at) {
    const size_t size = bytes.size();
    at = Reserve(size + room, at) - size;
    // Short texts are copied as two words that may overlap: for 11 bytes, 0 to 7 and 3 to 10.
    if (size > 16)
      CopyLong(at, bytes.data(), size);
    else if (size >= 8)
      CopyEnds<uint64_t>(at, bytes.data(), size);
    else if (size >= 4)
      CopyEnds<uint32_t>(at, bytes.data(), size);
    else
      for (size_t i = 0; i < size; i++) at[i] = bytes[i];
    return at;
  }
  template <class T>
  static void CopyEnds(char* to, const char* from, size_t size) {
    T first, last;
    std::memcpy(&first, from, sizeof(T));
    std::memcpy(&last, from + size - sizeof(T), sizeof(T));
    std::memcpy(to, &first, sizeof(T));
    std::memcpy(to + size - sizeof(T), &last, sizeof(T));
  }
  KEEPS_REGISTERS static void CopyLong(char* to, const char* from, size_t size) { std::memcpy(to, from, size); }

  // Room for these was reserved before.
  static char* PutVarint(uint64_t value, char* at) {
    if (value < 0x80) {
      *--at = static_cast<char>(value);
      return at;
    }
    // Up to 28 bits fill at most four bytes, so a 32-bit word will do; up to 56 bits fill eight
    // and fit a 64-bit one.
    return value >> 28 ? PutLongVarint(value, at) : PutSpread(uint32_t(value), at);
  }
  KEEPS_REGISTERS static char* PutLongVarint(uint64_t value, char* at) {
    if (!(value >> 56)) return PutSpread(value, at);
    // What is left has 57 to 64 bits; nine bytes hold 63 of them, and only the top bit needs a
    // tenth.
    at -= value >> 63 ? 10 : 9;
    char* to = at;
    for (; value >= 0x80; value >>= 7) *to++ = static_cast<char>(value | 0x80);
    *to = static_cast<char>(value);
    return at;
  }
  // Spreads the bits to seven a byte and stores them with what lies before, which is free.
  template <class Word>
  static char* PutSpread(Word value, char* at) {
    constexpr int bits = 8 * sizeof(Word);
    // The size is the bits divided by seven, rounded up, without a division by seven: 9 bits give
    // (81 + 64) / 64 = 2, and 28 give 4.
    const int size = (std::bit_width(value) * 9 + 64) / 64, unused = bits - 8 * size;
    if constexpr (bits == 64) value = (value & 0x000000000fffffff) | (value & 0x00fffffff0000000) << 4;
    value = (value & Word(0x00003fff00003fff)) | (value & Word(0x0fffc0000fffc000)) << 2;
    value = (value & Word(0x007f007f007f007f)) | (value & Word(0x3f803f803f803f80)) << 1;
    // Every byte but the last gets its mark, then all move to the top of the word. For 300 the
    // spread value is 0x022C, the mark makes it 0x02AC, and the shift by 16 puts AC 02 into the
    // last two bytes.
    value = (value | Word(0x0080808080808080 >> (64 - bits)) >> unused) << unused;
    // The whole word is stored, so zeros also land before the number; those bytes have to lie
    // within the reserved room.
    std::memcpy(at - sizeof(Word), &value, sizeof(Word));
    return at - size;
  }
  static char* PutKey(const Field& field, char* at) {
    if (field.key <= 0xff) {
      *--at = static_cast<char>(field.key);
      return at;
    }
    at -= 2;
    std::memcpy(at, &field.key, 2);
    return at;
  }

  char* Reserve(size_t size, char* at) { return size_t(at - start) >= size ? at : Grow(size, at); }

  KEEPS_REGISTERS char* Grow(size_t size, char* at) {
    // The written bytes go to the end of the larger buffer, as the free room must lie before them.
    // With 16384 bytes, 100 of them used and 20000 asked for, the new one has 52768 and 52668 are
    // free.
    const size_t used = end - at, capacity = 2 * room.size + size;
    std::unique_ptr<char[]> larger(new char[capacity]);
    std::memcpy(larger.get() + capacity - used, at, used);
    room = {capacity, std::move(larger)};
    start = room.bytes.get();
    end = start + capacity;
    return end - used;
  }
};

constexpr decltype(Encoder::steps) Encoder::steps =
    TableOfForms([]<Kind kind, Rule rule> { return &Encoder::Write<kind, rule>; });
}

std::string Codec::Write(const MessageClass& type, const void* object) {
  Encoder encoder;
  char* at = encoder.WriteObject(type, object, encoder.End());
  // The end is asked for again, because the buffer may have moved while writing. The bytes are
  // copied out before another call can use the room.
  return {at, encoder.End()};
}

#pragma once
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "base/EnumText.h"
#include "protocol/Opt.h"
#include "protocol/Ref.h"
#include "protocol/UnknownFields.h"

// For what is seldom called: its callers keep their registers. Tests bind their shared libraries lazily, which does
// not.
#if __has_feature(address_sanitizer)
#define KEEPS_REGISTERS [[gnu::noinline]]
#else
#define KEEPS_REGISTERS [[gnu::noinline, clang::preserve_most]]
#endif

// The members of an enumeration of the protocol, by value.
struct EnumerationClass {
  using Member = EnumName;
  std::string_view name;
  std::span<const Member> members;

  constexpr EnumerationClass(std::string_view name, std::span<const Member> members) : name(name), members(members) {}

  // None where the value is no member. Mostly the values stand in a row.
  const Member* Find(int32_t value) const {
    const size_t place = static_cast<uint32_t>(value - members[0].value);
    return place < members.size() && members[place].value == value ? &members[place] : Search(value);
  }
  const Member* Find(std::string_view name) const;

 private:
  KEEPS_REGISTERS const Member* Search(int32_t value) const;
};

// What the codec knows of a message or record class: one line for each field, in the order of their tags.
struct MessageClass {
  enum class Kind : uint8_t { Int32, Int64, Bool, Float, Double, Enumeration, String, Bytes, Record };
  enum class Rule : uint8_t {
    Optional,  // written where it differs from its initial value
    Required,  // always written; a text or record where there is one
    Tracked,   // written where it was set
    List,
  };

  struct Field {
    const char* name;
    uint16_t offset;
    uint16_t key;  // the one or two bytes before the value: tag and wire type
    uint16_t tag;
    Kind kind;
    Rule rule;
    uint8_t form;         // both in one number
    int32_t initial = 0;  // of an enumeration
    union {
      const MessageClass* record = nullptr;
      const EnumerationClass* enumeration;
    };

    constexpr Field(const char* name, int tag, size_t offset, Kind kind, Rule rule)
        : name(name),
          offset(offset),
          key(KeyOf(tag << 3 | WireType(kind))),
          tag(tag),
          kind(kind),
          rule(rule),
          form(FormOf(kind, rule)) {}
    constexpr Field(const char* name, int tag, size_t offset, Rule rule, const MessageClass& record)
        : Field(name, tag, offset, Kind::Record, rule) {
      this->record = &record;
    }
    constexpr Field(const char* name, int tag, size_t offset, Rule rule, const EnumerationClass& enumeration,
                    int32_t initial = 0)
        : Field(name, tag, offset, Kind::Enumeration, rule) {
      this->enumeration = &enumeration;
      this->initial = initial;
    }

    static constexpr uint8_t FormOf(Kind kind, Rule rule) { return uint8_t(kind) * 4 + uint8_t(rule); }
    static constexpr int WireType(Kind kind) {
      return kind == Kind::Double ? 1 : kind == Kind::Float ? 5 : kind >= Kind::String ? 2 : 0;
    }
    static constexpr uint16_t KeyOf(int number) {
      return number < 0x80 ? number : (number & 0x7f) | 0x80 | (number >> 7) << 8;
    }
  };

  // What only the class's own type can do.
  struct Operations {
    uint32_t size;
    void (*construct)(void* place);
    void (*destroy)(void* object);
    msg::AnyRef* (*grow)(void* list, size_t count) = nullptr;  // the first of `count` new absent records
  };

  std::string_view name;
  int32_t id;              // 0 for a record
  uint32_t unknownFields;  // where they stand in an object
  std::span<const Field> fields;
  Operations operations;

  static const MessageClass* Find(int32_t id);
};

namespace msg {
template <class T>
concept Type = std::same_as<decltype(T::Class), const MessageClass>;
template <class T>
concept Request = Type<T> && requires { typename T::Reply; };

template <class T>
constexpr MessageClass::Operations MessageOperations{
    .size = sizeof(T),
    .construct = [](void* place) { new (place) T{}; },
    .destroy = [](void* object) { static_cast<T*>(object)->~T(); },
};

// For classes that are fields of others.
template <class T>
constexpr MessageClass::Operations RecordOperations{
    .size = sizeof(T),
    .construct = MessageOperations<T>.construct,
    .destroy = MessageOperations<T>.destroy,
    .grow =
        [](void* list, size_t count) {
          static_assert(sizeof(Ref<T>) == sizeof(AnyRef));
          auto& records = *static_cast<std::vector<Ref<T>>*>(list);
          records.resize(records.size() + count);
          return reinterpret_cast<AnyRef*>(records.data() + records.size() - count);
        },
};
}

#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "protocol/Opt.h"
#include "protocol/Ref.h"
#include "protocol/UnknownFields.h"

// The members of an enumeration of the protocol, by value.
struct EnumerationClass {
  struct Member {
    std::string_view name;
    int32_t value;
  };
  std::string_view name;
  std::span<const Member> members;

  const Member* Find(int32_t value) const;
  const Member* Find(std::string_view name) const;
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
    std::string_view name;
    uint16_t tag;
    uint16_t offset;
    Kind kind;
    Rule rule;
    int32_t initial = 0;  // of an enumeration
    const MessageClass* record = nullptr;
    const EnumerationClass* enumeration = nullptr;
  };

  // What only the class's own type can do.
  struct Operations {
    uint32_t size;
    void (*construct)(void* place);
    void (*destroy)(void* object);
    msg::AnyRef* (*grow)(void* list, size_t count) = nullptr;  // the first of `count` new absent records
    std::span<const msg::AnyRef> (*view)(const void* list) = nullptr;
  };

  std::string_view name;
  int32_t id;              // 0 for a record
  uint16_t unknownFields;  // where they stand in an object
  std::span<const Field> fields;
  Operations operations;

  static const MessageClass* Find(int32_t id);

  // `count` new objects in one block of memory, which lives as long as anybody holds one of them.
  std::shared_ptr<void> Make(size_t count = 1) const;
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

template <class T>
constexpr MessageClass::Operations RecordOperations{
    .size = sizeof(T),
    .construct = [](void* place) { new (place) T{}; },
    .destroy = [](void* object) { static_cast<T*>(object)->~T(); },
    .grow =
        [](void* list, size_t count) {
          static_assert(sizeof(Ref<T>) == sizeof(AnyRef));
          auto& records = *static_cast<std::vector<Ref<T>>*>(list);
          records.resize(records.size() + count);
          return reinterpret_cast<AnyRef*>(records.data() + records.size() - count);
        },
    .view =
        [](const void* list) {
          auto& records = *static_cast<const std::vector<Ref<T>>*>(list);
          return std::span(reinterpret_cast<const AnyRef*>(records.data()), records.size());
        },
};
}

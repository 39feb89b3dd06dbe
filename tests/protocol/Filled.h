#pragma once
#include <functional>
#include <random>

#include "protocol/FieldAccess.h"
#include "protocol/Message.h"

// Objects of any class with content from a seed.
class Filler {
 public:
  enum class Like {
    Server,   // ids, amounts, times, short names; of each class always the same fields are used
    Edges,    // any field or none, with extreme values among them
    Tame,     // sound and small numbers in every field
    Hostile,  // between nearly sound, so that handlers get far, and wild: extreme numbers, odd texts
  };
  int depth = 4;
  std::function<std::span<const int64_t>(std::string_view)>
      known;  // tame and hostile: the sound values of "Record.field"

  Filler(uint32_t seed, Like like) : random(seed), like(like) {}

  Message Make(const MessageClass& type) {
    if (like == Like::Hostile) wildness = 1 << Pick(5);
    Message message(type);
    Fill(type, message.Object(), 0);
    return message;
  }

  void Fill(const MessageClass& type, void* object, int level) {
    for (auto& field : type.fields) {
      const bool isList = field.rule == MessageClass::Rule::List;
      const bool isUnused = level > 0 && (field.tag * 7 + type.fields.size()) % 5 < (isList ? 3 : 1);
      if (like == Like::Server ? isUnused : like == Like::Edges ? Pick(2) == 0 : Pick(64) < wildness) continue;
      for (size_t count = !isList ? 1 : level == 0 && like == Like::Server ? 20 : 1 + Pick(4); count > 0; count--) {
        filled = &type;
        (this->*steps[FormOf(field)])(field, &At<char>(object, field.offset), level);
      }
    }
  }

 private:
  std::mt19937 random;
  Like like;
  uint64_t wildness = 0;  // of 32 numbers
  const MessageClass* filled = nullptr;

  uint64_t Pick(uint64_t below) { return std::uniform_int_distribution<uint64_t>(0, below - 1)(random); }

  template <class T>
  T Number() {
    constexpr T edges[] = {0, 1, T(-1), std::numeric_limits<T>::max(), std::numeric_limits<T>::lowest()};
    if (like == Like::Edges && Pick(3) == 0) return edges[Pick(5)];
    return static_cast<T>(Pick(Pick(2) ? 100 : sizeof(T) == 8 ? 2'000'000'000'000 : 1'000'000));
  }

  template <class T>
  T HostileNumber(const char* field) {
    using Limits = std::numeric_limits<T>;
    constexpr T edges[] = {
        T(-1), T(INT32_MAX), Limits::max(), Limits::lowest(), Limits::infinity(), Limits::quiet_NaN()};
    if (Pick(32) < wildness) return Pick(3) ? edges[Pick(Limits::is_integer ? 4 : 6)] : Number<T>();
    const auto ids = known(std::string(filled->name) + '.' + field);
    return static_cast<T>(!ids.empty() && Pick(6) ? ids[Pick(ids.size())] : Pick(Pick(2) ? 4 : Pick(2) ? 13 : 100));
  }

  // Numbers, lists of them, patterns, marks and broken letters, glued together.
  std::string HostileText() {
    constexpr std::string_view pieces[] = {
        ",",    ";",        "|",        ":",          "=",       "&&",   "-",
        "{0}",  "{9}",      "{",        "}",          "%s",      "[",    "]",
        "<",    "</color>", "<color=#", "<size=9e9>", "\n",      "../",  "nan",
        "1e99", "\xff",     "海",       "\xe6",       {"\0", 1}, "true", "9999999999999999999999"};
    std::string text;
    for (uint64_t count = Pick(2) ? 1 : Pick(12); count > 0; count--)
      text += Pick(2) ? std::to_string(HostileNumber<int64_t>(Pick(2) ? "id" : ""))
                      : std::string(pieces[Pick(std::size(pieces))]);
    return text;
  }

  std::string Text(size_t length) {
    std::string text;
    for (; length > 0; length--) text += static_cast<char>('a' + Pick(26));
    return text;
  }

  template <MessageClass::Kind kind, MessageClass::Rule rule>
  void FillField(const MessageClass::Field& field, void* slot, int level) {
    using Kind = MessageClass::Kind;
    using Slot = Slot<kind, rule>;
    if constexpr (Slot::isRecord) {
      if (level >= depth) return;
      auto& record = rule == MessageClass::Rule::List ? *field.record->operations.grow(slot, 1) : At<msg::AnyRef>(slot);
      record = msg::AnyRef(*field.record);
      Fill(*field.record, record.Object(), level + 1);
    } else if constexpr (Slot::isText) {
      Slot::Edit(slot) = like == Like::Hostile ? HostileText() : Text(Pick(4) ? Pick(14) : Pick(60));
    } else if constexpr (kind == Kind::Enumeration) {
      Slot::Edit(slot) = field.enumeration->members[Pick(field.enumeration->members.size())].value;
    } else {
      using T = Slot::T;
      Slot::Edit(slot) = like >= Like::Tame ? HostileNumber<T>(field.name) : Number<T>();
    }
  }

  using Step = void (Filler::*)(const MessageClass::Field&, void*, int);
  static constexpr std::array<Step, FormCount> steps =
      TableOfForms([]<MessageClass::Kind kind, MessageClass::Rule rule> { return &Filler::FillField<kind, rule>; });
};

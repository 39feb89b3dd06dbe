#include "Numbers.h"

#include "protocol/FieldAccess.h"

namespace {
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;

std::optional<int64_t> IdOf(const msg::AnyRef& record) {
  for (const auto& field : record.Class()->fields) {
    const std::string_view name = field.name;
    const bool isId = name == "id" || name == "guid" || name.ends_with("Id") || name.ends_with("Guid");
    if (!isId || field.rule == Rule::List) continue;
    if (field.kind == Kind::Int32) return At<int32_t>(record.Object(), field.offset);
    if (field.kind == Kind::Int64) return At<int64_t>(record.Object(), field.offset);
  }
  return std::nullopt;
}

struct Search {
  const std::function<void(const FoundNumber&)>& look;

  void In(const MessageClass& type, const void* object, const std::string& path) const {
    for (const auto& field : type.fields)
      (this->*steps[FormOf(field)])(field, &At<char>(object, field.offset), path + "." + field.name);
  }

  template <Kind kind, Rule rule>
  void Field(const MessageClass::Field& field, const void* slot, const std::string& path) const {
    using Slot = Slot<kind, rule>;
    if constexpr (Slot::isRecord && rule == Rule::List) {
      int64_t place = 0;
      for (const auto& record : RecordsOf(slot)) {
        if (record) In(*field.record, record.Object(), fmt::format("{}[{}]", path, IdOf(record).value_or(place)));
        ++place;
      }
    } else if constexpr (Slot::isRecord) {
      if (const auto& record = At<msg::AnyRef>(slot)) In(*field.record, record.Object(), path);
    } else if constexpr (Slot::isNumber && rule != Rule::List) {
      look({path, field, static_cast<int64_t>(Slot::Value(slot))});
    }
  }

  using Step = void (Search::*)(const MessageClass::Field&, const void*, const std::string&) const;
  static constexpr std::array<Step, FormCount> steps =
      TableOfForms([]<Kind kind, Rule rule> { return &Search::Field<kind, rule>; });
};
}

void ForEachNumber(const Message& message, const std::function<void(const FoundNumber&)>& look) {
  if (message) Search{look}.In(*message.Class(), message.Object(), std::string(message.Name()));
}

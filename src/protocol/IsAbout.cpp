/*
 * Goes through the request's fields, looks each up by name in the reply's class, and compares the
 * two values with a function chosen by the field's form. One unequal pair makes the answer false,
 * as does an absent reply.
 */
#include "protocol/IsAbout.h"

#include "base/Find.h"
#include "protocol/FieldAccess.h"

using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;

// Lists and records say what is so, not what was asked.
template <Kind kind, Rule rule>
static bool IsSame(const void* a, const void* b) {
  if constexpr (rule == Rule::List || kind == Kind::Record) {
    return true;
  } else {
    return Slot<kind, rule>::Value(a) == Slot<kind, rule>::Value(b);
  }
}

bool IsAbout(const Message& reply, const Message& request) {
  static constexpr auto comparisons = TableOfForms([]<Kind kind, Rule rule> { return &IsSame<kind, rule>; });
  return reply && std::ranges::all_of(request.Class()->fields, [&](const MessageClass::Field& asked) {
           const auto& fields = reply.Class()->fields;
           const auto said = std::ranges::find(fields, std::string_view(asked.name), &MessageClass::Field::name);
           // A name that the reply's class lacks, or declares with another kind or rule, settles
           // nothing and counts as agreement.
           if (said == fields.end() || said->form != asked.form) return true;
           return comparisons[FormOf(asked)](&At<char>(reply.Object(), said->offset),
                                             &At<char>(request.Object(), asked.offset));
         });
}

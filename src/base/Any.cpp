/*
 * Throws for a mismatched `Get`, where an empty `std::any` reports `void`, and makes format
 * arguments of values.
 */
#include "base/Any.h"

void Any::Refuse(const std::type_info& held, const std::type_info& wanted) {
  throw InvalidCast(text::Format("{0} is not {1}", held == typeid(void) ? "none" : TypeName(held), TypeName(wanted)));
}

text::Argument::Argument(const Any& value) : Argument(value.Argument()) {}

/*
 * Finds message classes by id and enumeration members by value or name, with null for no match.
 */
#include "protocol/MessageClass.h"

#include "protocol/Families.h"

const MessageClass* MessageClass::Find(int32_t id) {
  // Gathered and sorted once, on the first call; the binary search below relies on the order by
  // id.
  static const auto byId = [] {
    std::vector<const MessageClass*> found;
    for (auto family : messageFamilies) found.insert(found.end(), family.begin(), family.end());
    std::ranges::sort(found, {}, &MessageClass::id);
    return found;
  }();
  auto at = std::ranges::lower_bound(byId, id, {}, &MessageClass::id);
  return at != byId.end() && (*at)->id == id ? *at : nullptr;
}

const EnumerationClass::Member* EnumerationClass::Search(int32_t value) const {
  // Needs the members in rising order. It serves values that gaps push off their place: with
  // members 1, 2 and 5, the value 5 would be at place 4, past the end.
  auto at = std::ranges::lower_bound(members, value, {}, &Member::value);
  return at != members.end() && at->value == value ? &*at : nullptr;
}

const EnumerationClass::Member* EnumerationClass::Find(std::string_view name) const {
  auto at = std::ranges::find(members, name, &Member::name);
  return at != members.end() ? &*at : nullptr;
}

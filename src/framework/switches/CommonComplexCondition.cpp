/*
 * Unhooks the node from its parent first, then ends its conditions and after them its children,
 * from the last member back, recursively.
 */
#include "framework/switches/CommonComplexCondition.h"

void CommonComplexCondition::UnInit() {
  if (parent && parent->childConditions) std::erase(*parent->childConditions, this);
  parent = nullptr;
  for (List::Taken* list : {&conditionList, &childConditions}) {
    const List::Taken members = std::move(*list);  // each would take itself out of it
    if (!members) continue;
    for (const auto& member : *members | std::views::reverse) {
      if (member) member->UnInit();
    }
  }
}

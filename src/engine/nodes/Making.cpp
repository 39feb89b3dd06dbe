/*
 * Keeps the constructions under way as a stack linked through `outer`, so a nested one gives way
 * to the one around it.
 */
#include "engine/nodes/Making.h"

#include "base/Errors.h"

static Making* current = nullptr;

Making::Making(ClassInfo& info, Node& node) : info(info), node(node), outer(current) { current = this; }
Making::~Making() { current = outer; }

Making& Making::Current() {
  if (!current) throw InvalidOperation("a component is made by Node::Add");
  return *current;
}

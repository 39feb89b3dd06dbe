#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// The active components of a node that override `call`. They are found before any is told, since calls change the tree.
std::vector<Handle<Component>> Hearers(const Node& node, Call call);

// Those that are gone or switched off by then are passed over; what one throws is logged.
template <class F>
void Tell(const std::vector<Handle<Component>>& hearers, F&& call) {
  for (const auto& hearer : hearers) {
    if (hearer && hearer->IsActive()) Guarded(hearer->Class().name, [&] { call(*hearer); });
  }
}

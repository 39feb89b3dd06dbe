#pragma once
#include <functional>

#include "local_servers/memory/PlayerFile.h"

struct TableSceneResourceDetail;

namespace sample {
// What a captain of the open sea comes upon in the water: `server.Shared<SeaFinds>()`.
struct SeaFinds {
  static constexpr Span span = ForNow;
  std::function<void(const TableSceneResourceDetail&)> find;
};
}

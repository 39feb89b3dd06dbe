#pragma once
#include <functional>

struct TableSceneResourceDetail;

namespace sample {
// What a captain of the open sea comes upon in the water: `server.Shared<SeaFinds>()`.
struct SeaFinds {
  std::function<void(const TableSceneResourceDetail&)> find;
};
}

#pragma once
#include "protocol/Filled.h"

// Messages between nearly sound and wild. Most of their ids are those of the tables and of the player who is logged
// in, so that handlers get far.
class Nonsense {
 public:
  explicit Nonsense(uint32_t seed);
  Nonsense(const Nonsense&) = delete;

  Message Make(const MessageClass& type);  // small enough for the line

 private:
  Filler filler;
  std::vector<std::pair<std::string_view, std::vector<int64_t>>> ids;
};

#pragma once
#include "base/Result.h"

// What was wrong with a table: the first fault in words, and how many lines have one.
class TableFaults {
 public:
  void Add(std::string fault) {
    if (lines++ == 0) first = std::move(fault);
  }
  Result<> Told() const {
    if (lines == 0) return {};
    if (lines == 1) return Failure("{}", first);
    return Failure("{} (faulty lines: {})", first, lines);
  }

 private:
  std::string first;
  int lines = 0;
};

#pragma once
#include <string>

#include "base/Result.h"

// One table file of the game. Its object is there from the start, empty, and is filled by `Load`, on any thread but by
// one at a time; nobody may ask a table while it loads.
class TableFile {
 public:
  constexpr explicit TableFile(const char* name) : name(name) {}

  const char* Name() const { return name; }  // "TableItem", of the file "TableItem.csv"

  // Takes the file's text. What was wrong with it comes with line and column; all that could be read stays.
  virtual Result<> Load(std::string text) = 0;

 protected:
  ~TableFile() = default;

 private:
  const char* name;
};

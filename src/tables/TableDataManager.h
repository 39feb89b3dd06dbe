#pragma once
#include <functional>
#include <span>
#include <string>

#include "base/Result.h"

class TableFile;

// Loads the game's tables. Each is asked through its own object, such as `tableItemDao`.
class TableDataManager {
 public:
  // Reads every table of a data folder ("TableData"). Threaded, it returns at once, a table that cannot be read is
  // logged and keeps what could be read, and `whenLoaded` is called in a later frame; nobody may ask a table
  // before. Else it returns when all is done, or at the first fault, with that.
  static Result<> Init(const std::string& dataPath, bool threaded, std::function<void()> whenLoaded = {});

  // Loading once more makes new rows, while heroes and pages go on pointing to the old ones.
  static bool IsLoaded();

  static std::span<TableFile* const> All();  // in the order of loading
};

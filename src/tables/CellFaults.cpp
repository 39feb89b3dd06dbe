/*
 * Logs faults in table cells and limits counts read from them. Each fault goes through SayOnce,
 * which looks up the cell's place by its address and remembers every line it has logged.
 */
#include "tables/CellFaults.h"

#include "base/Log.h"
#include "base/The.h"
#include "tables/LoadedCells.h"

namespace {
struct Said {
  std::mutex lock;  // the local game server reads tables too
  std::set<std::string> lines;
};

void SayOnce(const void* cell, std::string fault) {
  const auto place = LoadedCells::PlaceOf(cell);
  const auto line = place.empty() ? std::move(fault) : fmt::format("{}: {}", place, fault);
  auto& said = The<Said>();
  const std::lock_guard guard(said.lock);
  // insert tells whether the line is new; the same fault in another cell has another place and is
  // logged too.
  if (said.lines.insert(line).second) Log::Error("{}", line);
}
}

void BlameCell(std::string_view cell, std::string_view fault) {
  SayOnce(cell.data(), fmt::format("\"{}\" {}", cell, fault));
}

// With a limit of 500, 700 is logged and becomes 500, while -3 becomes 0 without a word.
static int AtMost(int most, int number, const void* cell) {
  if (number > most) SayOnce(cell, fmt::format("{} is too many, {} are made", number, most));
  return std::clamp(number, 0, most);
}

int HowMany(const int& cell, int most) { return AtMost(most, cell, &cell); }
int HowMany(std::string_view cell, int number, int most) { return AtMost(most, number, cell.data()); }

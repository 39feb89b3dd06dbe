/*
 * Loads a table from rows written in the test, and loads it once more with its blank header alone
 * when the run ends.
 */
#include "kit/GivenRows.h"

#include <gtest/gtest.h>

#include "base/Text.h"
#include "base/The.h"
#include "tables/TableFile.h"

void GivenRows(TableFile& table, std::initializer_list<std::string_view> rows) {
  const std::string header = "\n\n\n\n\n";
  std::string text = header;
  for (auto row : rows) text += text::Replace(row, "|", "\t") + "\n";
  const auto loaded = table.Load(text);
  EXPECT_TRUE(loaded) << loaded.error();
  // The table is held by reference and must still exist then.
  AtEndOfRun([&table, header] { (void)table.Load(header); });
}

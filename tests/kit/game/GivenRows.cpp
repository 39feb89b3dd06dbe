/*
 * Writes typed rows as table text and loads such text, or the full tables, for tests. `LineOf`
 * walks the columns of a shape and turns each field into a cell; `GivenRows` joins finished lines
 * and has the table parse them. Both ways of loading also register an emptying for the end of the
 * run.
 */
#include "kit/GivenRows.h"

#include <gtest/gtest.h>

#include "base/Text.h"
#include "base/The.h"
#include "tables/TableDataManager.h"

namespace {
template <class T>
std::string CellText(const T& value) {
  return fmt::to_string(value);
}
template <class T>
std::string CellText(const std::span<const T>& list) {
  return fmt::format("{}", fmt::join(list, "&&"));
}

std::string CellText(CellKind kind, const void* field) {
  const auto as = [&]<class T>(T) { return CellText(*static_cast<const T*>(field)); };
  switch (kind) {
    case CellKind::Int: return as(int32_t());
    case CellKind::Long: return as(int64_t());
    case CellKind::Float: return as(float());
    case CellKind::Double: return as(double());
    case CellKind::Text: return as(std::string_view());
    case CellKind::IntList: return as(std::span<const int32_t>());
    case CellKind::FloatList: return as(std::span<const float>());
    case CellKind::DoubleList: return as(std::span<const double>());
    case CellKind::TextList: return as(std::span<const std::string_view>());
  }
  return {};
}
}

std::string LineOf(const TableShape& shape, const void* row) {
  std::vector<std::string> cells;
  for (const TableColumn& column : shape.columns) {
    // Positions without a column become empty cells: columns at 0 and 3 give `a|||b`. Columns must
    // come in ascending position, since a smaller one would cut off cells already written.
    cells.resize(column.position);
    cells.push_back(CellText(column.kind, static_cast<const std::byte*>(row) + column.offset));
  }
  return text::Join(cells, "|");
}

void GivenRows(RowTable& table, const std::vector<std::string>& rows) {
  // Five empty lines precede the first row. As every `|` becomes a tab, no cell can hold a `|` of
  // its own.
  const auto loaded = table.Load("\n\n\n\n\n" + text::Replace(text::Join(rows, "\n"), "|", "\t"));
  EXPECT_TRUE(loaded) << loaded.error();
  AtEndOfRun([&table] { (void)table.Load(""); });
}

void GivenTables() {
  const auto loaded = TableDataManager::Init("TableData", false);
  EXPECT_TRUE(loaded) << loaded.error();
  AtEndOfRun(EmptyTables);
}

void EmptyTables() {
  for (TableFile* table : TableDataManager::All()) {
    if (auto* rows = dynamic_cast<RowTable*>(table)) (void)rows->Load("");
  }
}

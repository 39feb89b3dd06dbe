#pragma once
#include "base/The.h"
#include "kit/GivenRows.h"
#include "tables/DaoBase.h"

void GivenTables();  // all of the client's own tables, until the test ends
void EmptyTables();

// Fills a table until the test ends: one text a row, with "|" between its cells.
void GivenRows(RowTable& table, const std::vector<std::string>& rows);

std::string LineOf(const TableShape& shape, const void* row);

// The same by the names of the fields: GivenRows(tableHeroDao, {{.heroId = 7, .maxStar = 5}, {.heroId = 8}});
template <class Row>
void GivenRows(DaoBase<Row>& table, std::initializer_list<std::type_identity_t<Row>> rows) {
  std::vector<std::string> lines;
  for (const Row& row : rows) lines.push_back(LineOf(table.Shape(), &row));
  GivenRows(static_cast<RowTable&>(table), lines);
}

// A constant, or any other value that tests share, until the test ends: Given(TableConfig::renameCardItemId, 0);
template <class T>
void Given(T& value, std::type_identity_t<T> now) {
  AtEndOfRun([&value, before = std::exchange(value, std::move(now))] { value = before; });
}

#pragma once
#include "tables/RowTable.h"

// All tables of the game with made rows, about 60 MB of text, the same on every machine.
struct MadeTable {
  const TableShape* shape;
  std::string text;
};
const std::vector<MadeTable>& MadeTables();

// A table of its own that ends with its scope.
struct LoadedTable final : RowTable {
  using RowTable::Find;
  using RowTable::Group;
  using RowTable::RowTable;
};

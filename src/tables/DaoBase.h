#pragma once
#include "tables/RowTable.h"

template <class Row>
using Rows = std::span<Row*>;

// The rows of one table. Every table has one such object, declared beside its row: `tableItemDao` for TableItem.
// Rows and lists are handed out as they are kept: who sorts a list or changes a row does so for all.
template <class Row>
class DaoBase : public RowTable {
 public:
  using RowTable::RowTable;

  // The row with that key, the last one of the file where there are several, or none.
  Row* GetById(int id) const { return static_cast<Row*>(Find(id)); }
  Row* GetById(std::string_view id) const { return static_cast<Row*>(Find(id)); }

  // All rows whose indexed column, or pair of columns, has that value, in the file's order.
  Rows<Row> GetByOneIndex(int value) const { return Typed(Group(value)); }
  Rows<Row> GetByOneIndex(std::string_view value) const { return Typed(Group(value)); }
  Rows<Row> GetByTwoIndex(int first, int second) const { return Typed(Group(first, second)); }
  Rows<Row> GetByTwoIndex(std::string_view first, std::string_view second) const { return Typed(Group(first, second)); }

  Rows<Row> CacheList() const { return Typed(All()); }  // in the file's order
  auto begin() const { return CacheList().begin(); }
  auto end() const { return CacheList().end(); }

 private:
  static Rows<Row> Typed(List list) { return {static_cast<Row**>(list.pointers), list.size}; }
};

#pragma once
#include "tables/RowTable.h"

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
  std::span<Row*> GetByOneIndex(int value) const { return Typed(Group(value)); }
  std::span<Row*> GetByOneIndex(std::string_view value) const { return Typed(Group(value)); }
  std::span<Row*> GetByTwoIndex(int first, int second) const { return Typed(Group(first, second)); }
  std::span<Row*> GetByTwoIndex(std::string_view first, std::string_view second) const {
    return Typed(Group(first, second));
  }

  std::span<Row*> CacheList() const { return Typed(All()); }  // in the file's order

 private:
  static std::span<Row*> Typed(List list) { return {static_cast<Row**>(list.pointers), list.size}; }
};

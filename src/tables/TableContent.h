#pragma once
#include <memory>
#include <vector>

#include "tables/CellReader.h"
#include "tables/KeyTable.h"
#include "tables/LoadedCells.h"
#include "tables/RowTable.h"
#include "tables/TableFaults.h"

// What one load of a table gave.
struct RowTable::Content final : LoadedCells {
  Content(const TableShape& shape, std::string&& text, Content* former);

  void* Find(TableKey key) const;
  List Group(TableKey key) const;

  const std::string text;
  TableFaults faults;
  std::unique_ptr<std::byte[]> all;  // pointers to the rows, in the file's order
  uint32_t size = 0;
  const std::unique_ptr<Content> former;  // heroes and pages still point to rows of an earlier load

 private:
  void ReadRows();
  Result<> ReadRow(CellReader& cells, std::byte* row);
  bool ReadCell(CellReader& cells, const TableColumn& column, std::byte* row);
  bool HasKey(const std::byte* row) const;
  bool FileRow(uint32_t row);
  bool FileUnderKey(uint32_t row);
  std::optional<TableKey> GroupOf(uint32_t row);
  std::string_view Keep(std::string_view text);
  uint32_t AddToGroup(TableKey key);
  void LayOutGroups();
  std::byte* Row(size_t number) const { return rows.get() + number * shape.rowSize; }
  const TableColumn& KeyColumn() const;

  std::string Place(const void* address) const override;
  std::string PlaceOfText(size_t at) const;
  std::string PlaceName(std::string_view key, const TableColumn* column) const;

  const TableShape& shape;
  std::pmr::monotonic_buffer_resource lists;
  std::unique_ptr<std::byte[]> rows;

  KeyTable rowOfKey, groupOfKey;
  std::vector<uint32_t> groupOfRow, groupEnds;
  std::unique_ptr<std::byte[]> grouped;  // pointers to the rows, group by group
};

#pragma once
#include <span>

#include "tables/Cell.h"
#include "tables/TableFile.h"

// Which cell of a line fills which field of the row.
struct TableColumn {
  const char* name;
  CellKind kind;
  bool optional;  // a line may end before it
  uint16_t position, offset;
};

// What a table's rows look like, and the columns that they are looked up by.
struct TableShape {
  const char* name;
  std::span<const TableColumn> columns;
  size_t rowSize;
  const TableColumn* key = nullptr;       // finds one row, the last of the file
  const TableColumn* group = nullptr;     // finds all rows with the same value here,
  const TableColumn* subgroup = nullptr;  // and here
};

// The rows of one table and their look-ups, without their type, so that 600 tables share one reader; `DaoBase` adds
// the type. Texts and lists in the rows are views into what was loaded, which stays, like every row that was ever
// handed out, for the life of the process.
class RowTable : public TableFile {
 public:
  constexpr explicit RowTable(const TableShape& shape) : TableFile(shape.name), shape(shape) {}

  const TableShape& Shape() const { return shape; }
  Result<> Load(std::string text) override;

 protected:
  ~RowTable();

  struct List {
    void* pointers = nullptr;  // to rows
    size_t size = 0;
  };

  void* Find(int key) const;
  void* Find(std::string_view key) const;
  List All() const;

  // Numbers and texts ask alike: 7 finds the rows filed under the text "7", and "7" those filed under the number.
  List Group(int key) const;
  List Group(std::string_view key) const;
  List Group(int first, int second) const;
  List Group(std::string_view first, std::string_view second) const;

 private:
  struct Content;

  // What the table groups by, if it has been loaded and groups by that many columns; else none.
  std::optional<CellKind> GroupKind(int columns) const;

  TableShape shape;
  Content* content = nullptr;
};

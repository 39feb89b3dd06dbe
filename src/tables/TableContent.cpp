/*
 * Parses a table's text into one block of rows, laid out as the shape says, and indexes them. Each
 * row that is kept gets the next number, is filed under its key and is counted for its group. Once
 * all are read, the counts become places in one list of pointers, group by group, from which Group
 * cuts its answer. Place goes the other way, from an address in the text or the rows to a table,
 * key and column. Text cells are views into the member text, so that must live as long as the
 * rows.
 */
#include "tables/TableContent.h"

#include "base/Find.h"
#include "base/Text.h"

namespace {
template <class T>
T& Field(std::byte* row, const TableColumn& column) {
  return *reinterpret_cast<T*>(row + column.offset);
}
template <class T>
const T& Field(const std::byte* row, const TableColumn& column) {
  return *reinterpret_cast<const T*>(row + column.offset);
}

// Pointers lie one behind the other in plain memory, whatever type of row they are read back as.
std::unique_ptr<std::byte[]> RoomForPointers(size_t size) {
  return std::make_unique_for_overwrite<std::byte[]>(size * sizeof(void*));
}

void PutPointer(std::byte* list, size_t place, const std::byte* row) {
  std::memcpy(list + place * sizeof row, &row, sizeof row);
}
}

RowTable::Content::Content(const TableShape& shape, std::string&& text, Content* former)
    : text(std::move(text)), former(former), shape(shape) {
  ReadRows();
  LayOutGroups();
  Enter();
}

// A cell that cannot be read costs the rest of its row, and the row only if its key is lost.
void RowTable::Content::ReadRows() {
  CellReader cells(text);
  for (int i = 0; i < CellReader::HeaderLines; ++i) cells.NextLine();
  // Room for every line is made at once, so the block never moves and pointers to rows stay good.
  // Lines that are dropped leave some of it unused.
  const size_t room = cells.CountLines();
  rows = std::make_unique<std::byte[]>(room * shape.rowSize);  // zeros: what an empty cell leaves
  all = RoomForPointers(room);
  if (shape.key) rowOfKey = KeyTable(room);
  if (shape.group) groupOfRow.reserve(room);
  for (int line = CellReader::HeaderLines + 1; !cells.AtEnd(); cells.NextLine(), ++line) {
    std::byte* row = Row(size);
    auto read = ReadRow(cells, row);
    if (read || HasKey(row)) {
      // FileRow stands first in the condition because it must run for a row with a faulty cell,
      // too. Its own complaint counts only where there is none yet.
      if (!FileRow(size) && read) read = Failure("a text that rows are looked up by is empty");
      PutPointer(all.get(), size++, row);
    } else {
      // The next line uses this slot again and relies on zeros for its empty cells.
      std::memset(row, 0, shape.rowSize);
    }
    if (!read) faults.Add(fmt::format("line {}, {}", line, read.error()));
  }
}

const TableColumn& RowTable::Content::KeyColumn() const { return shape.key ? *shape.key : shape.columns.front(); }

bool RowTable::Content::HasKey(const std::byte* row) const {
  const TableColumn& key = KeyColumn();
  return key.kind == CellKind::Text ? !Field<std::string_view>(row, key).empty() : Field<int32_t>(row, key) != 0;
}

Result<> RowTable::Content::ReadRow(CellReader& cells, std::byte* row) {
  int position = 0;
  for (const TableColumn& column : shape.columns) {
    // Columns must be sorted by position, as cells are read only forwards. With columns at 0 and
    // 3, cells 1 and 2 are read and thrown away.
    for (; position < column.position && cells.HasCell(); ++position) cells.Text();
    if (!cells.HasCell()) {
      if (!column.optional) return Failure("column {}: the line ends before \"{}\"", column.position + 1, column.name);
      // A zeroed view has null data and this one has not; OwnTexts::Find tells the two apart.
      if (column.kind == CellKind::Text) Field<std::string_view>(row, column) = "";
      continue;
    }
    ++position;
    if (!ReadCell(cells, column, row)) {
      const char* kind = KindName(column.kind);
      return Failure("column {}: \"{}\" cannot be the {} \"{}\"", position, cells.Last(), kind, column.name);
    }
  }
  return {};
}

bool RowTable::Content::ReadCell(CellReader& cells, const TableColumn& column, std::byte* row) {
  switch (column.kind) {
    case CellKind::Int: return cells.Number(Field<int32_t>(row, column));
    case CellKind::Long: return cells.Number(Field<int64_t>(row, column));
    case CellKind::Float: return cells.Number(Field<float>(row, column));
    case CellKind::Double: return cells.Number(Field<double>(row, column));
    case CellKind::Text: Field<std::string_view>(row, column) = cells.Text(); return true;
    default: {
      const auto cell = cells.Text();
      return cell.empty() || StoreCell(column.kind, cell, row + column.offset, lists);
    }
  }
}

// False where a text that it is looked up by is empty. It is found by the others.
bool RowTable::Content::FileRow(uint32_t row) {
  const bool hasKey = FileUnderKey(row);
  if (!shape.group) return hasKey;
  const auto group = GroupOf(row);
  // Rows without a group get an entry as well, so that an index in groupOfRow is the row's number.
  groupOfRow.push_back(group ? AddToGroup(*group) : KeyTable::None);
  return hasKey && group;
}

bool RowTable::Content::FileUnderKey(uint32_t row) {
  if (!shape.key) return true;
  if (shape.key->kind == CellKind::Int) {
    rowOfKey.Set(Field<int32_t>(Row(row), *shape.key), row);
    return true;
  }
  const auto key = Field<std::string_view>(Row(row), *shape.key);
  if (!key.empty()) rowOfKey.Set(key, row);
  return !key.empty();
}

std::optional<TableKey> RowTable::Content::GroupOf(uint32_t row) {
  if (shape.group->kind == CellKind::Int) {
    const int first = Field<int32_t>(Row(row), *shape.group);
    return shape.subgroup ? Joined(first, Field<int32_t>(Row(row), *shape.subgroup)) : first;
  }
  const auto first = Field<std::string_view>(Row(row), *shape.group);
  // Without a subgroup, second repeats first, and the one test below serves both cases.
  const auto second = shape.subgroup ? Field<std::string_view>(Row(row), *shape.subgroup) : first;
  if (first.empty() || second.empty()) return std::nullopt;
  // The joined text is a temporary and is copied to memory that lasts as long as this Content; a
  // single one already lies in the table's text.
  return shape.subgroup ? Keep(View(Joined(first, second))) : first;
}

std::string_view RowTable::Content::Keep(std::string_view text) {
  char* kept = std::pmr::polymorphic_allocator<char>(&lists).allocate(text.size());
  std::ranges::copy(text, kept);
  return {kept, text.size()};
}

uint32_t RowTable::Content::AddToGroup(TableKey key) {
  uint32_t group = groupOfKey.Find(key);
  if (group == KeyTable::None) {
    group = groupEnds.size();
    groupOfKey.Set(key, group);
    groupEnds.push_back(0);
  }
  ++groupEnds[group];
  return group;
}

void RowTable::Content::LayOutGroups() {
  grouped = RoomForPointers(groupOfRow.size());
  // Until here groupEnds holds sizes. Rows in groups 0, 1, 0, 0 give the sizes 3 and 1, which the
  // scan turns into the starts 0 and 3. Each row put in place moves its group's start on by one,
  // so they finish as the ends 3 and 4, and rows keep the file's order within a group.
  std::exclusive_scan(groupEnds.begin(), groupEnds.end(), groupEnds.begin(), 0u);
  for (uint32_t row = 0; row < groupOfRow.size(); ++row) {
    if (groupOfRow[row] != KeyTable::None) PutPointer(grouped.get(), groupEnds[groupOfRow[row]]++, Row(row));
  }
}

void* RowTable::Content::Find(TableKey key) const {
  const uint32_t row = rowOfKey.Find(key);
  return row == KeyTable::None ? nullptr : Row(row);
}

RowTable::List RowTable::Content::Group(TableKey key) const {
  const uint32_t group = groupOfKey.Find(key);
  if (group == KeyTable::None) return {};
  // A group starts where the one before it ends: with the ends 3 and 4, group 1 starts at 3 and
  // has one row.
  const uint32_t start = group ? groupEnds[group - 1] : 0;
  return {grouped.get() + start * sizeof(void*), groupEnds[group] - start};
}

std::string RowTable::Content::Place(const void* address) const {
  const auto liesIn = [address](const void* from, const void* to) {
    // std::less_equal orders pointers into different blocks, too, which a plain <= does not
    // promise. The upper bound is included, as an empty view may start at the very end of the
    // text.
    return std::less_equal<>()(from, address) && std::less_equal<>()(address, to);
  };
  if (liesIn(text.data(), text.data() + text.size()))
    return PlaceOfText(static_cast<const char*>(address) - text.data());
  if (size == 0 || !liesIn(rows.get(), Row(size) - 1)) return {};
  // With rows of 40 bytes, byte 92 lies in row 2 at offset 12.
  const size_t at = static_cast<const std::byte*>(address) - rows.get();
  const std::byte* row = Row(at / shape.rowSize);
  const TableColumn& key = KeyColumn();
  return PlaceName(key.kind == CellKind::Text ? std::string(Field<std::string_view>(row, key))
                                              : fmt::to_string(Field<int32_t>(row, key)),
                   ::Find(shape.columns, &TableColumn::offset, at % shape.rowSize));
}

std::string RowTable::Content::PlaceOfText(size_t at) const {
  // In "a\tb\nc\td" with at = 6, the line starts at 4 and has one tab before at, so the column is
  // the one at position 1. In the first line find_last_of gives npos, and npos + 1 is 0.
  const size_t start = at == 0 ? 0 : text.find_last_of("\r\n", at - 1) + 1;
  const auto line = std::string_view(text).substr(start, text.find_first_of("\r\n", at) - start);
  const auto cells = ::text::Split(line, "\t");
  const auto key = KeyColumn().position;
  return PlaceName(key < cells.size() ? cells[key] : "",
                   ::Find(shape.columns, &TableColumn::position, std::ranges::count(line.substr(0, at - start), '\t')));
}

std::string RowTable::Content::PlaceName(std::string_view key, const TableColumn* column) const {
  return fmt::format("{} {}, \"{}\"", shape.name, key, column ? column->name : "");
}

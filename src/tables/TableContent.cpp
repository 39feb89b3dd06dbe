#include "tables/TableContent.h"

namespace {
template <class T>
T& Field(std::byte* row, const TableColumn& column) {
  return *reinterpret_cast<T*>(row + column.offset);
}

// Pointers lie one behind the other in plain memory, whatever type of row they are read back as.
std::unique_ptr<std::byte[]> RoomForPointers(size_t size) {
  return std::make_unique_for_overwrite<std::byte[]>(size * sizeof(void*));
}

void PutPointer(std::byte* list, size_t place, const std::byte* row) {
  std::memcpy(list + place * sizeof row, &row, sizeof row);
}

int LineOf(uint32_t row) { return CellReader::HeaderLines + 1 + static_cast<int>(row); }
}

Result<> RowTable::Content::ReadRows() {
  CellReader cells(text);
  for (int i = 0; i < CellReader::HeaderLines; ++i) cells.NextLine();
  const size_t room = cells.CountLines();
  rows = std::make_unique<std::byte[]>(room * shape.rowSize);  // zeros: what an empty cell leaves
  all = RoomForPointers(room);
  for (; !cells.AtEnd(); cells.NextLine()) {
    std::byte* row = Row(size);
    if (auto read = ReadRow(cells, row); !read) return Failure("line {}, {}", LineOf(size), read.error());
    PutPointer(all.get(), size++, row);
  }
  return {};
}

Result<> RowTable::Content::ReadRow(CellReader& cells, std::byte* row) {
  int position = 0;
  for (const TableColumn& column : shape.columns) {
    for (; position < column.position && cells.HasCell(); ++position) cells.Text();
    if (!cells.HasCell()) {
      if (!column.optional) return Failure("column {}: the line ends before \"{}\"", column.position + 1, column.name);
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
    case CellKind::Int:
      return cells.Number(Field<int32_t>(row, column));
    case CellKind::Long:
      return cells.Number(Field<int64_t>(row, column));
    case CellKind::Float:
      return cells.Number(Field<float>(row, column));
    case CellKind::Double:
      return cells.Number(Field<double>(row, column));
    case CellKind::Text:
      Field<std::string_view>(row, column) = cells.Text();
      return true;
    default: {
      const auto cell = cells.Text();
      return cell.empty() || StoreCell(column.kind, cell, row + column.offset, lists);
    }
  }
}

Result<> RowTable::Content::BuildIndex() {
  if (shape.key) rowOfKey = KeyTable(size);
  if (shape.group) groupOfRow.reserve(size);
  uint32_t row = 0;
  while (row < size && FileUnderKey(row) && FileInGroup(row)) ++row;
  LayOutGroups();
  if (row == size) return {};
  return Failure("line {}: a text that rows are looked up by is empty", LineOf(row));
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

bool RowTable::Content::FileInGroup(uint32_t row) {
  if (!shape.group) return true;
  if (shape.group->kind == CellKind::Int) {
    const int first = Field<int32_t>(Row(row), *shape.group);
    AddToGroup(shape.subgroup ? Joined(first, Field<int32_t>(Row(row), *shape.subgroup)) : first);
    return true;
  }
  const auto first = Field<std::string_view>(Row(row), *shape.group);
  const auto second = shape.subgroup ? Field<std::string_view>(Row(row), *shape.subgroup) : first;
  if (first.empty() || second.empty()) return false;
  AddToGroup(shape.subgroup ? Keep(View(Joined(first, second))) : first);
  return true;
}

std::string_view RowTable::Content::Keep(std::string_view text) {
  char* kept = std::pmr::polymorphic_allocator<char>(&lists).allocate(text.size());
  std::ranges::copy(text, kept);
  return {kept, text.size()};
}

void RowTable::Content::AddToGroup(TableKey key) {
  uint32_t group = groupOfKey.Find(key);
  if (group == KeyTable::None) {
    group = groupEnds.size();
    groupOfKey.Set(key, group);
    groupEnds.push_back(0);
  }
  ++groupEnds[group];
  groupOfRow.push_back(group);
}

void RowTable::Content::LayOutGroups() {
  grouped = RoomForPointers(groupOfRow.size());
  std::exclusive_scan(groupEnds.begin(), groupEnds.end(), groupEnds.begin(), 0u);
  for (uint32_t row = 0; row < groupOfRow.size(); ++row) {
    PutPointer(grouped.get(), groupEnds[groupOfRow[row]]++, Row(row));
  }
}

void* RowTable::Content::Find(TableKey key) const {
  const uint32_t row = rowOfKey.Find(key);
  return row == KeyTable::None ? nullptr : Row(row);
}

RowTable::List RowTable::Content::Group(TableKey key) const {
  const uint32_t group = groupOfKey.Find(key);
  if (group == KeyTable::None) return {};
  const uint32_t start = group ? groupEnds[group - 1] : 0;
  return {grouped.get() + start * sizeof(void*), groupEnds[group] - start};
}

/*
 * Keeps the current rows of a table in one Content and answers look-ups from it, with null or an
 * empty list before the first load. A group's key is first brought to the kind of the grouping
 * column, a number written out or a text read as a number, and then looked up in Content. The
 * number of keys must match the number of grouping columns, or the list is empty.
 */
#include "tables/RowTable.h"

#include <charconv>

#include "tables/TableContent.h"

namespace {
// The number that is written like this, and no other way: "7" is 7, "007" is none.
std::optional<int> AsWritten(std::string_view text) {
  int number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // from_chars stops at the first character that does not fit, so "7a" reads as 7. Writing the
  // number out again and comparing rejects that, and "-0" as well.
  if (error != std::errc() || fmt::format_int(number).c_str() != text) return std::nullopt;
  return number;
}
}

// Each Content owns its former one, so this frees the rows of all loads.
RowTable::~RowTable() { delete content; }

Result<> RowTable::Load(std::string text) {
  if (!content || content->text != text) {                   // the same text comes at each new login
    content = new Content(shape, std::move(text), content);  // whoever asks meanwhile still reads the former rows
  }
  // For an unchanged text this tells the faults of the earlier load again.
  return content->faults.Told();
}

void* RowTable::Find(int key) const { return content ? content->Find(key) : nullptr; }
void* RowTable::Find(std::string_view key) const { return content ? content->Find(key) : nullptr; }
RowTable::List RowTable::All() const { return content ? List{content->all.get(), content->size} : List{}; }

std::optional<CellKind> RowTable::GroupKind(int columns) const {
  if (!content || !shape.group || columns != 1 + (shape.subgroup != nullptr)) return std::nullopt;
  return shape.group->kind;
}

RowTable::List RowTable::Group(int key) const {
  const auto kind = GroupKind(1);
  if (kind == CellKind::Int) return content->Group(key);
  return kind ? Group(fmt::format_int(key).c_str()) : List{};
}

RowTable::List RowTable::Group(std::string_view key) const {
  const auto kind = GroupKind(1);
  if (kind == CellKind::Text) return content->Group(key);
  const auto number = AsWritten(key);
  return kind && number ? content->Group(*number) : List{};
}

RowTable::List RowTable::Group(int first, int second) const {
  const auto kind = GroupKind(2);
  if (kind == CellKind::Int) return content->Group(Joined(first, second));
  return kind ? Group(fmt::format_int(first).c_str(), fmt::format_int(second).c_str()) : List{};
}

RowTable::List RowTable::Group(std::string_view first, std::string_view second) const {
  const auto kind = GroupKind(2);
  if (kind == CellKind::Text) return content->Group(View(Joined(first, second)));
  const auto a = AsWritten(first), b = AsWritten(second);
  return kind && a && b ? content->Group(Joined(*a, *b)) : List{};
}

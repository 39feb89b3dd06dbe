/*
 * Turns the text of one cell into a typed field. StoreCell picks the Store overload by kind; the
 * list overload cuts the cell into parts and gives each to the overload for single values. A field
 * is written only after its conversion has succeeded.
 */
#include "tables/Cell.h"

#include <span>

#include "base/Parse.h"

namespace {
constexpr std::string_view separator = "&&";

// The field becomes a view of the cell's own bytes, so the file's text has to outlive it.
bool Store(std::string_view cell, std::string_view& field) {
  field = cell;
  return true;
}

template <class T>
bool Store(std::string_view cell, T& field) {
  const auto number = text::Parse<T>(cell);
  if (number) field = *number;
  return number.has_value();
}

template <class T>
bool Store(std::string_view cell, std::span<const T>& field, std::pmr::memory_resource& lists) {
  // One part more than there are separators, so an empty cell still counts as one part.
  size_t size = 1;
  for (auto at = cell.find(separator); at != cell.npos; at = cell.find(separator, at + 2)) ++size;
  T* const parts = std::pmr::polymorphic_allocator<T>(&lists).allocate(size);
  for (size_t i = 0; i < size; ++i) {
    const auto part = cell.substr(0, cell.find(separator));
    // Returning here leaves the field with its former list; the memory already taken stays with
    // `lists`.
    if (!Store(part, *new (&parts[i]) T())) return false;
    // With "3&&5" the first round drops three bytes and leaves "5". The last part has no separator
    // behind it, and the minimum keeps the cut within the cell.
    cell.remove_prefix(std::min(cell.size(), part.size() + 2));
  }
  field = {parts, size};
  return true;
}
}

// The casts are unchecked: `field` must point to exactly the type that `kind` stands for.
bool StoreCell(CellKind kind, std::string_view cell, void* field, std::pmr::memory_resource& lists) {
  switch (kind) {
    case CellKind::Int: return Store(cell, *static_cast<int32_t*>(field));
    case CellKind::Long: return Store(cell, *static_cast<int64_t*>(field));
    case CellKind::Float: return Store(cell, *static_cast<float*>(field));
    case CellKind::Double: return Store(cell, *static_cast<double*>(field));
    case CellKind::Text: return Store(cell, *static_cast<std::string_view*>(field));
    case CellKind::IntList: return Store(cell, *static_cast<std::span<const int32_t>*>(field), lists);
    case CellKind::FloatList: return Store(cell, *static_cast<std::span<const float>*>(field), lists);
    case CellKind::DoubleList: return Store(cell, *static_cast<std::span<const double>*>(field), lists);
    case CellKind::TextList: return Store(cell, *static_cast<std::span<const std::string_view>*>(field), lists);
  }
  return false;
}

const char* KindName(CellKind kind) {
  // In the order of CellKind, whose values are the indices.
  static constexpr const char* names[] = {"int",   "long",    "float",    "double", "text",
                                          "int[]", "float[]", "double[]", "text[]"};
  return names[static_cast<int>(kind)];
}

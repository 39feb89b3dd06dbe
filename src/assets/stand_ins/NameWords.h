#pragma once

// The first row of a table of which a word occurs in the name, whatever the case. A row's `words` are parted by blanks.
template <class Row, size_t N>
const Row* RowByWords(const Row (&rows)[N], std::string_view name) {
  const std::string lower = text::Lower(name);
  const auto occurs = [&](std::string_view word) { return lower.contains(word); };
  const auto found = std::ranges::find_if(
      rows, [&](const Row& row) { return std::ranges::any_of(text::Split(row.words, " "), occurs); });
  return found == std::end(rows) ? nullptr : found;
}

inline std::string LastName(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }

#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Walks the bytes of a table file cell by cell, without copying them: lines end at LF, CR or CR LF, cells at every
// TAB, and nothing is trimmed, quoted or escaped.
class CellReader {
 public:
  static constexpr int HeaderLines = 5;

  explicit CellReader(const std::string& text);  // which must outlive the reader and all texts it answers

  bool AtEnd() const { return at == end; }
  void NextLine();
  size_t CountLines() const;  // from here on

  bool HasCell() const { return hasCell; }  // the line goes on with another cell, which may be empty
  std::string_view Text();                  // the next cell

  // The next cell as a number; an empty one leaves `value` as it is. False when it is none, or does not fit.
  bool Number(int32_t& value);
  bool Number(int64_t& value);
  bool Number(float& value);
  bool Number(double& value);

  std::string_view Last() const { return last; }  // the cell that was refused

 private:
  template <class T>
  bool WholeNumber(T& value);
  template <class T>
  bool Decimal(T& value);
  template <class T>
  bool Unusual(T& value);
  bool EndsCell(const char* place) const;
  const char* CellEnd(const char* from) const;
  void Leave(const char* cellEnd);

  const char* at;
  const char* end;
  bool hasCell;
  std::string_view last;
};

/*
 * Reads tab-separated text in one forward pass. `at` stands at the start of the next cell, or on
 * the line break once the line has no more cells; only NextLine crosses a break. Numbers are first
 * tried by a fast path that moves nothing until it succeeds, and otherwise the whole cell is read
 * again by Unusual.
 */
#include "tables/CellReader.h"

#include <bit>
#include <cstring>

#include "base/Parse.h"

static_assert(std::endian::native == std::endian::little, "CellEnd looks for the first byte in the lowest bits");

CellReader::CellReader(const std::string& text) : at(text.data()), end(at + text.size()) {
  // Skips the UTF-8 byte order mark, which would otherwise become part of the first cell.
  if (text.starts_with("\xEF\xBB\xBF")) at += 3;
  hasCell = at != end;
}

bool CellReader::EndsCell(const char* place) const {
  // `end` may be read, because a std::string keeps a zero byte behind its text. A zero within the
  // text does not end a cell.
  return *place == '\t' || *place == '\n' || *place == '\r' || place == end;
}

// Eight bytes at a time: whatever may end a cell is below 14, and hardly anything else is.
const char* CellReader::CellEnd(const char* from) const {
  constexpr uint64_t ones = 0x0101010101010101;
  while (end - from >= 8) {
    uint64_t bytes;
    std::memcpy(&bytes, from, 8);
    // Sets the top bit of each byte below 14; `~bytes` leaves out those from 128 on, as in UTF-8
    // letters. A borrow can only mark bytes above a true hit, so the lowest mark is right.
    const uint64_t low = (bytes - ones * 14) & ~bytes & (ones * 128);
    if (!low) {
      from += 8;
      continue;
    }
    // A TAB in the fourth byte sets bit 31, and 31 / 8 steps 3 bytes on.
    from += std::countr_zero(low) / 8;
    if (EndsCell(from)) return from;
    ++from;
  }
  while (!EndsCell(from)) ++from;
  return from;
}

void CellReader::Leave(const char* cellEnd) {
  // Only a TAB promises another cell, so "a" followed by a TAB has a second, empty one.
  hasCell = cellEnd != end && *cellEnd == '\t';
  at = cellEnd + hasCell;
}

void CellReader::NextLine() {
  while (hasCell) Leave(CellEnd(at));
  if (at != end) at += *at == '\r' && at[1] == '\n' ? 2 : 1;
  hasCell = at != end;
}

// In pieces whose count fits a byte, which lets the compiler look at many bytes at once.
size_t CellReader::CountLines() const {
  size_t breaks = 0;
  for (const char* piece = at; piece != end;) {
    const char* const next = piece + std::min<ptrdiff_t>(end - piece, 240);
    // At most 240 breaks a piece, so the byte cannot overflow. In CR LF only the LF counts.
    uint8_t count = 0;
    for (; piece != next; ++piece) count += (*piece == '\n') | ((*piece == '\r') & (piece[1] != '\n'));
    breaks += count;
  }
  // The last line needs no break; if it has one, the result is one higher.
  return breaks + 1;
}

std::string_view CellReader::Text() {
  const char* from = at;
  const char* to = CellEnd(from);
  Leave(to);
  // Only this sets `last`. A number that is refused has come through here by way of Unusual.
  return last = {from, to};
}

// Signs, blanks, exponents, long numbers and everything wrong.
template <class T>
bool CellReader::Unusual(T& value) {
  const auto cell = Text();
  if (cell.empty()) return true;
  const auto number = text::Parse<T>(cell);
  if (number) value = *number;
  return number.has_value();
}

template <class T>
bool CellReader::WholeNumber(T& value) {
  const char* place = at;
  const bool negative = *place == '-';
  place += negative;
  const char* digits = place;
  T number = 0;
  // Nine digits fit an int32_t. Characters below '0' wrap round to large values and stop the loop;
  // a tenth digit leads to Unusual.
  for (uint8_t digit; (digit = *place - '0') <= 9 && place - digits < 9; ++place) number = number * 10 + digit;
  if (place == digits || !EndsCell(place)) return Unusual(value);
  value = negative ? -number : number;
  Leave(place);
  return true;
}

// As long as all digits and the power of ten fit the type exactly, one division rounds as it should.
template <class T>
bool CellReader::Decimal(T& value) {
  static constexpr T powers[] = {1e0, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10};
  constexpr uint64_t exact = uint64_t{1} << std::numeric_limits<T>::digits;
  const char* place = at;
  const bool negative = *place == '-';
  place += negative;
  const char* digits = place;
  const char* point = nullptr;
  uint64_t number = 0;
  // Sixteen characters at most, point included, so `number` cannot overflow before it is compared
  // with `exact`.
  for (; place - digits < 16; ++place) {
    const uint8_t digit = *place - '0';
    if (digit <= 9) {
      number = number * 10 + digit;
    } else if (*place == '.' && !point) {
      point = place;
    } else {
      break;
    }
  }
  const auto decimals = point ? place - point - 1 : 0;
  // The first test catches a cell without digits, be it empty or a lone point. "3.25" passes with
  // number 325 and 2 decimals, and 325 / 100 gives the value.
  if (place - digits == (point != nullptr) || number > exact || decimals > 10 || !EndsCell(place))
    return Unusual(value);
  const T whole = static_cast<T>(number) / powers[decimals];
  value = negative ? -whole : whole;
  Leave(place);
  return true;
}

bool CellReader::Number(int32_t& value) { return WholeNumber(value); }
bool CellReader::Number(int64_t& value) { return WholeNumber(value); }
bool CellReader::Number(float& value) { return Decimal(value); }
bool CellReader::Number(double& value) { return Decimal(value); }

#pragma once

// A place in a side's formation: `col` 0 is the front line, `row` runs across it. The server numbers them from 1.
struct FPosition {
  static constexpr int MAX_COL_NUM = 4, MAX_ROW_NUM = 3;
  int col = 0, row = 0;

  constexpr FPosition() = default;
  constexpr FPosition(int col, int row) : col(col), row(row) {}
  constexpr explicit FPosition(int fpId) : col((fpId - 1) / MAX_ROW_NUM), row((fpId - 1) % MAX_ROW_NUM) {}
  constexpr void SetPosition(int newCol, int newRow) { *this = {newCol, newRow}; }
  constexpr void SetFPId(int fpId) { *this = FPosition(fpId); }

  static constexpr int ToFPId(int row, int col) { return row + col * MAX_ROW_NUM + 1; }
  constexpr int ToFPId() const { return ToFPId(row, col); }
  bool operator==(const FPosition&) const = default;
};

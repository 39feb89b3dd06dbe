#pragma once
#include <string_view>

// Whoever fills the tables may fill in anything. These say in the log what is wrong with a cell, once, and where it
// stands: `TableScene 7, "birthPoint"`. The place is found by the address: hand over the cell or a part of it, no copy.
void BlameCell(std::string_view cell, std::string_view fault);  // "\"x\" is no position"

// How many things to make where a column or a constant says so: none below 0, and never more than `most`.
int HowMany(const int& cell, int most = 500);
int HowMany(std::string_view cell, int number, int most = 500);  // the number stands in a text, "4,0,500"
template <class Row>
int HowMany(const Row* row, int Row::* column, int most = 500) {  // 0 without a row
  return row ? HowMany(row->*column, most) : 0;
}

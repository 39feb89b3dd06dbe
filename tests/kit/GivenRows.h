#pragma once
#include <initializer_list>
#include <string_view>

class TableFile;

// Fills a table until the test ends: one text a row, with "|" between its cells.
void GivenRows(TableFile& table, std::initializer_list<std::string_view> rows);

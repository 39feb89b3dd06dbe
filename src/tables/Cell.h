#pragma once
#include <cstdint>
#include <memory_resource>
#include <string_view>

// What a column's or a constant's cells hold, and the type of its field: text is a std::string_view, a list a
// std::span.
enum class CellKind : uint8_t { Int, Long, Float, Double, Text, IntList, FloatList, DoubleList, TextList };

// Converts a cell, empty or not, into the field of that kind. Lists join their parts with "&&"; their memory comes from
// `lists`. False, and the field as it was, when a number is none or does not fit.
bool StoreCell(CellKind kind, std::string_view cell, void* field, std::pmr::memory_resource& lists);

const char* KindName(CellKind kind);

/*
 * Turns a price into text with up to 15 significant digits and no trailing zeros.
 */
#pragma once
#include <string>

inline std::string PriceText(double price) { return fmt::format("{:.15g}", price); }  // "4.99", "10"

#pragma once
#include "engine/templates/Assign.h"

// What all readers of art files share.
namespace art {
// A word, or a text in quotes.
struct Name : std::string {
  using std::string::string;
};
void Assign(Name& to, const form::Value& value, const form::Place& place);

struct Mistake : Error {
  Mistake(int line, std::string_view what) : Error(fmt::format("line {}: {}", line, what)) {}
};

template <class T>
T Read(const std::vector<form::Setting>& settings, int line, T record = {}) {
  for (const form::Setting& setting : settings) {
    try {
      form::AssignSetting(record, setting, {});
    } catch (const form::Misfit& misfit) {
      throw Mistake(line, fmt::format("{}: {}", setting.name, misfit.what()));
    }
  }
  return record;
}

void Require(bool holds, int line, std::string_view what);

// Chance that comes out the same on every machine and in every run.
uint32_t Hash(uint32_t number, uint32_t seed = 0);
uint32_t Hash(std::string_view text, uint32_t seed = 0);
inline float Fraction(uint32_t number, uint32_t seed = 0) { return float(Hash(number, seed) >> 8) / (1 << 24); }
}

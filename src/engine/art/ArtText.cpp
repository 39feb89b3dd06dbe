#include "engine/art/ArtText.h"

namespace art {
void Assign(Name& to, const form::Value& value, const form::Place&) {
  const auto* word = value.As<form::Word>();
  to.assign(word ? word->text : form::As<std::string>(value, "a name"));
}

void Require(bool holds, int line, std::string_view what) {
  if (!holds) throw Mistake(line, what);
}

uint32_t Hash(uint32_t number, uint32_t seed) {
  uint32_t bits = number * 0x9E3779B1u + seed * 0x85EBCA77u + 17;
  bits = (bits ^ bits >> 16) * 0x7FEB352Du;
  bits = (bits ^ bits >> 15) * 0x846CA68Bu;
  return bits ^ bits >> 16;
}

uint32_t Hash(std::string_view text, uint32_t seed) {
  uint32_t bits = 2166136261u;
  for (const unsigned char letter : text) bits = (bits ^ letter) * 16777619u;
  return Hash(bits, seed);
}
}

#include "engine/drawing/Blend.h"

namespace {
// Two pixels at a time, which every processor that we build for does in a few instructions.
using Bytes [[gnu::vector_size(8)]] = uint8_t;
using Words [[gnu::vector_size(16)]] = uint16_t;
constexpr int group = 2;

Words Load(const Color32* pixels) {
  Bytes bytes;
  memcpy(&bytes, pixels, sizeof bytes);
  return __builtin_convertvector(bytes, Words);
}

void Store(Color32* pixels, Words words) {
  const Bytes bytes = __builtin_convertvector(words, Bytes);
  memcpy(pixels, &bytes, sizeof bytes);
}

Words Repeat(const Color32& c) { return Words{c.r, c.g, c.b, c.a, c.r, c.g, c.b, c.a}; }

// x / 255, rounded, for products of two bytes.
Words Div255(Words x) {
  x += 128;
  return (x + (x >> 8)) >> 8;
}

Words Over(Words below, Words above) {
  const Words alpha = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7);
  return above + Div255(below * (255 - alpha));
}

// Calls `step(pixels)` for each two pixels; an odd one goes through a copy.
template <class Step>
void InGroups(Color32* row, int count, Step step) {
  int i = 0;
  for (; i + group <= count; i += group) Store(row + i, step(Load(row + i), i));
  if (i == count) return;
  std::array odd{row[i], row[i]};
  Store(odd.data(), step(Load(odd.data()), i));
  row[i] = odd[0];
}

Words LoadUpTo(const Color32* source, int index, int count) {
  if (index + group <= count) return Load(source + index);
  return Load(std::array{source[index], source[index]}.data());
}
}

namespace blend {
Color32 Multiplied(const Color32& c, float alpha) {
  const int a = static_cast<int>(c.a * Clamp01(alpha) + 0.5f);
  const auto part = [a](int value) { return (value * a + 127) / 255; };
  return {part(c.r), part(c.g), part(c.b), a};
}

Color32 Tinted(const Color32& p, const Color32& t) {
  const auto part = [](int a, int b) { return (a * b + 127) / 255; };
  return {part(p.r, t.r), part(p.g, t.g), part(p.b, t.b), part(p.a, t.a)};
}

void Fill(Color32* row, int count, const Color32& color) {
  if (color.a == 255) {
    std::fill_n(row, count, color);
    return;
  }
  const Words above = Repeat(color), rest = Repeat(Color32(255 - color.a, 255 - color.a, 255 - color.a, 255 - color.a));
  InGroups(row, count, [&](Words below, int) { return above + Div255(below * rest); });
}

void Mix(Color32* row, const Color32* a, const Color32* b, int count, int part) {
  const auto first = static_cast<uint16_t>(256 - part), second = static_cast<uint16_t>(part);
  InGroups(row, count,
           [=](Words, int i) { return (LoadUpTo(a, i, count) * first + LoadUpTo(b, i, count) * second) >> 8; });
}

void Over(Color32* row, const Color32* source, int count, const Color32& tint) {
  if (tint == Color32(255, 255, 255)) {
    InGroups(row, count, [=](Words below, int i) { return ::Over(below, LoadUpTo(source, i, count)); });
    return;
  }
  const Words factor = Repeat(tint);
  InGroups(row, count, [=](Words below, int i) { return ::Over(below, Div255(LoadUpTo(source, i, count) * factor)); });
}
}

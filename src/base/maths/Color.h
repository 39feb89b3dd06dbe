/*
 * Holds colours in two forms: Color with float channels for arithmetic, and Color32 with one byte
 * per channel for storage and text. Going to bytes rounds and must be asked for; going back to
 * floats happens implicitly. The arithmetic treats alpha like the other channels and does not
 * limit its results, so values above 1 are cut only on the way to Color32.
 */
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "base/maths/Scalars.h"

struct Color {
  float r = 0, g = 0, b = 0, a = 1;

  // Only declared here, since Color is incomplete within its own body; the constexpr definitions
  // follow the class.
  static const Color white, black, clear, red, green, blue, yellow, gray;
  constexpr bool operator==(const Color&) const = default;
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

struct Color32 {
  std::uint8_t r = 0, g = 0, b = 0, a = 255;

  constexpr Color32() = default;
  // The ints are narrowed without clamping, so they must lie in 0 to 255: 256 would become 0.
  constexpr Color32(int red, int green, int blue, int alpha = 255)
      : r(static_cast<std::uint8_t>(red)),
        g(static_cast<std::uint8_t>(green)),
        b(static_cast<std::uint8_t>(blue)),
        a(static_cast<std::uint8_t>(alpha)) {}
  constexpr explicit Color32(const Color& c) : Color32(Byte(c.r), Byte(c.g), Byte(c.b), Byte(c.a)) {}

  constexpr bool operator==(const Color32&) const = default;
  constexpr operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }

 private:
  // Adding 0.5 before the cast rounds to the nearest byte: 0.5 gives 127.5 + 0.5 = 128, and 1
  // gives 255.5, cut to 255.
  static constexpr int Byte(float v) { return static_cast<int>(Clamp01(v) * 255 + 0.5f); }
};

inline constexpr Color Color::white{1, 1, 1}, Color::black{0, 0, 0}, Color::clear{0, 0, 0, 0}, Color::red{1, 0, 0},
    Color::green{0, 1, 0}, Color::blue{0, 0, 1}, Color::yellow{1, 0.92156863f, 0.015686275f},
    Color::gray{0.5f, 0.5f, 0.5f};

constexpr Color operator*(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
constexpr Color operator*(const Color& c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
constexpr Color operator+(const Color& a, const Color& b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }

// The scalar Lerp clamps `t`, so the result never leaves the range between the two colours.
constexpr Color Lerp(const Color& from, const Color& to, float t) {
  return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

std::optional<Color32> ParseColor(std::string_view text);  // "#RRGGBB" or "#RRGGBBAA", either case
std::string ToHex(const Color32& color);                   // "RRGGBBAA"

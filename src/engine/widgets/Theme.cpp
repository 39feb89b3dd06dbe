#include "engine/widgets/Theme.h"

namespace theme {
std::optional<Color> ColorNamed(std::string_view name) {
  static const std::map<std::string_view, Color> colors{
      {"Ink", Ink},
      {"SoftInk", SoftInk},
      {"PaleInk", Ink.WithAlpha(0.45f)},
      {"Cream", Cream},
      {"SoftCream", SoftCream},
      {"Paper", Paper},
      {"Sand", Sand},
      {"Parchment", Parchment},
      {"Rope", Rope},
      {"Wood", Wood},
      {"DarkWood", DarkWood},
      {"Gold", Gold},
      {"Amber", Amber},
      {"Brass", Brass},
      {"Sky", Sky},
      {"Haze", Haze},
      {"Lagoon", Lagoon},
      {"Surf", Lerp(Lagoon, Deep, 0.55f)},
      {"Deep", Deep},
      {"Navy", Navy},
      {"Night", Night},
      {"Shade", Night.WithAlpha(0.65f)},
      {"Mist", Color::white.WithAlpha(0.35f)},
      {"Good", Good},
      {"Bad", Bad},
      {"PaleGood", PaleGood},
      {"PaleBad", PaleBad},
      {"White", Color::white},
      {"Black", Color::black},
      {"Clear", Color::clear},
  };
  const auto found = colors.find(name);
  return found == colors.end() ? std::nullopt : std::optional(found->second);
}

const Coat& CoatOf(Paint paint) {
  using enum Paint;
  using enum Coat::Ground;
  constexpr Color clear = Color::clear;
  constexpr float round = 100;
  static const std::map<Paint, Coat> coats{
      {Flat, {Unchanged, Color::white, Color::white, clear, 8}},
      {None, {Unchanged, clear, clear}},
      {Panel, {Light, Sand, Parchment, Wood, 18, 4, 0, 0.5f}},
      {Card, {Light, Paper, Sand, Rope, 14, 2, 3}},
      {Well, {Unchanged, Wood.WithAlpha(0.18f), Wood.WithAlpha(0.13f)}},
      {Glass, {Dark, Night.WithAlpha(0.8f), Navy.WithAlpha(0.8f), Rope.WithAlpha(0.55f), 14, 2}},
      {Dim, {Dark, Night.WithAlpha(0.65f), Night.WithAlpha(0.65f), clear, 0}},
      {Window, {Light, Sand, Parchment, DarkWood, 20, 4, 0, 0.7f}},
      {WindowBar, {Dark, Wood, DarkWood, Amber, 16, 0, 3}},
      {PageBar, {Dark, Wood, DarkWood, Amber, 0, 0, 3, 0.5f}},
      {Portrait, {Light, Sky, Haze, Wood, 16, 4}},
      {Medal, {Dark, Lagoon, Deep, Amber, round, 4}},
      {Badge, {Dark, Deep, Deep, clear, 13}},
      {Alert, {Dark, Rgb(0xE8695A), Rgb(0xC23E2E), Cream, 13, 2}},
      {Ribbon, {Light, Haze, Gold, Amber, 10}},
      {Chip, {Dark, Night, Navy, DarkWood, 20}},
      {Chosen, {Unchanged, clear, Gold.WithAlpha(0.08f), Amber, 14, 4}},
      {Lit, {Unchanged, clear, Gold.WithAlpha(0.08f), Amber, 14, 4}},
      {Line, {Unchanged, Rope, Rope, clear, 1}},
      {Primary, {Light, Gold, Amber, Brass, 14, 2, 3}},
      {Secondary, {Dark, Rgb(0x3592C4), Rgb(0x1D6BA3), Navy, 14, 2, 3}},
      {Danger, {Dark, Rgb(0xE8695A), Rgb(0xC23E2E), Rgb(0x7E2318), 14, 2, 3}},
      {Tile, {Light, Paper, Parchment, Wood, 16, 3, 3, 0.4f}},
      {Tab, {Dark, Rgb(0x1F5A88), Navy, Night, 14, 2, 3, 0.4f}},
      {ChosenTab, {Dark, Amber, Rgb(0xC96A12), Cream, 14, 3}},
      {LockedTab, {Dark, Rgb(0x7D8793), Rgb(0x59636F), Night, 14, 2, 3}},
      {Field, {Light, Paper, Paper, Rope, 10}},
      {Track, {Light, Rope, Parchment, Wood, 10}},
      {Filled, {Dark, PaleGood, Good, Wood, 10}},
      {FilledRed, {Dark, PaleBad, Bad, Wood, 10}},
      {FilledBlue, {Dark, Sky, Deep, Wood, 10}},
      {FilledGold, {Light, Gold, Amber, Wood, 10}},
      {Knob, {Light, Paper, Gold, Brass, round, 2, 1}},
  };
  const auto found = coats.find(paint);
  return (found == coats.end() ? coats.begin() : found)->second;
}
}

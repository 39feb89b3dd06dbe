#pragma once
#include "base/maths/Color.h"

// The colours and surfaces of all pages. Outlines and templates name them: `color=SoftInk`, `+Plate paint=Card`.
namespace theme {
constexpr Color Rgb(int rgb) { return Color32(rgb >> 16, rgb >> 8 & 255, rgb & 255); }

inline constexpr Color Ink = Rgb(0x3D2A17), SoftInk = Rgb(0x6B5236), Cream = Rgb(0xFFF8E7), SoftCream = Rgb(0xE3D9C0);
inline constexpr Color Paper = Rgb(0xFFFCF2), Sand = Rgb(0xF9EDD0), Parchment = Rgb(0xEBD7A9), Rope = Rgb(0xCDAE75);
inline constexpr Color Wood = Rgb(0x8A5A32), DarkWood = Rgb(0x553319);
inline constexpr Color Gold = Rgb(0xFFD866), Amber = Rgb(0xF2A428), Brass = Rgb(0xA8650F);
inline constexpr Color Sky = Rgb(0x6DBDEB), Haze = Rgb(0xFFF1CF), Lagoon = Rgb(0x3DA9CC), Deep = Rgb(0x15568A);
inline constexpr Color Navy = Rgb(0x143A5E), Night = Rgb(0x0B2239);
inline constexpr Color Good = Rgb(0x3C8D4F), Bad = Rgb(0xD9503F), PaleGood = Rgb(0x8FD673), PaleBad = Rgb(0xFF9B8C);

std::optional<Color> ColorNamed(std::string_view name);

enum class Paint {
  Flat,  // white, for the graphic's colour to dye
  None,  // shows nothing, and is hit all the same
  Panel,
  Card,
  Well,
  Glass,  // over a scene
  Dim,    // behind a window
  Window,
  WindowBar,
  PageBar,
  Portrait,
  Medal,
  Badge,
  Alert,
  Ribbon,
  Chip,
  Chosen,  // a bright rim, laid over what the player has chosen, and chooses again as the page comes back
  Lit,     // the same over what is current or waits to be taken
  Line,
  Primary,
  Secondary,
  Danger,
  Tile,
  Tab,
  ChosenTab,
  LockedTab,
  Field,
  Track,
  Filled,
  FilledRed,
  FilledBlue,
  FilledGold,
  Knob,
};

// What a paint is made of.
struct Coat {
  enum class Ground { Unchanged, Light, Dark };  // for the letters on it
  Ground ground;
  Color top, bottom, rim = Color::clear;
  float radius = 12, rimWidth = 2, lip = 0;  // the rim is thicker by the lip below
  float shadow = 0;                          // its alpha
};
const Coat& CoatOf(Paint paint);
}

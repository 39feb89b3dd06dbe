#pragma once
#include "engine/looks/Texture.h"

// Small coloured pictures from the emoji font, by the words of content/builtin/glyphs.txt.
namespace glyphs {
inline constexpr int Largest = 128;                                                             // pixels
inline constexpr std::string_view VagueName = "no word of glyphs.txt tells what to draw for ";  // the log's words

// By its word, or the emoji itself; none for what is neither. A built-in picture of that currency comes first.
std::shared_ptr<const Sprite> OfWord(std::string_view word, int pixels = Largest);
// With a pale rim, so that it is seen on a button of its own colour.
std::shared_ptr<const Sprite> Rimmed(std::shared_ptr<const Sprite> glyph);
// For a picture that no file provides: by the last known word of its path. A word with several glyphs gives one
// path always the same of them.
std::shared_ptr<const Sprite> OfPath(std::string_view path);
// The same in the shape of that frame. One that would blow the glyph up gets a view of the sea with it in the middle.
// "anchor+parrot+key" is a heap of all these things.
std::shared_ptr<const Surface> OfPath(std::string_view path, Vec2 frame);
}

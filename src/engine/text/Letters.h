#pragma once
#include "base/maths/Vectors.h"
#include "engine/text/MarkedText.h"

class Quads;

// A character as it will stand there, in the unit of the text's size.
struct Letter {
  float width = 0;
  Vec2 shift{};  // of its picture, from the place on the line that its forerunners leave it
  uint32_t glyph = 0;
  int16_t face = -1;  // none: nothing to be seen
};

struct ShapedText {
  struct Extra {
    int character;
    Letter letter;
  };
  std::vector<Letter> letters;  // one for each character
  std::vector<Extra> extras;    // a few characters need a second picture
};

// How wide letters are and how they look.
class Letters {
 public:
  virtual ~Letters() = default;

  // `size` holds where the text names no other.
  virtual ShapedText Shape(const MarkedText& text, float size) = 0;

  // Adds one quad. `pen` is the letter's place on the line on which it stands.
  virtual void Draw(const Letter& letter, Vec2 pen, float size, const TextStyle& style, const Color32& color,
                    Quads& quads) = 0;

  static Letters& Current();
  static void Use(Letters* letters);  // none: the plain ones. Texts measured before must be measured again
  static int Changes();               // so that they can tell
};

// By rule, the same on every machine: a character from U+1100 on is as wide as `size`, every other half of it.
class PlainLetters final : public Letters {
 public:
  ShapedText Shape(const MarkedText& text, float size) override;
  void Draw(const Letter& letter, Vec2 pen, float size, const TextStyle& style, const Color32& color,
            Quads& quads) override;
};

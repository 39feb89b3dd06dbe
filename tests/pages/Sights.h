#pragma once
#include "engine/widgets/Graphic.h"

// One thing that a player sees on a page. Boxes are in the units of the canvas.
struct Sight {
  enum Kind { Words, Picture, Control };
  Kind kind;
  Node* node;
  Area whole, seen;  // of words: where their letters are; `seen` is what the masks leave of it
};

// The hindmost first, without what a window within the page has covered.
std::vector<Sight> SightsOf(const Node& page);

Area ScreenOf(const Node& page);
Area Common(const Area& a, const Area& b);                            // without a size where they do not meet
bool Holds(const Area& outer, const Area& inner, float allowed = 2);  // `inner` sticks out by no more than that

// Where on the screen a press reaches the control. Else none, and `above` is what takes the press.
std::optional<Vec2> PointToPress(const Node& page, const Sight& control, const Node** above = nullptr);

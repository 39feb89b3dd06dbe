/*
 * Plays the part of the player's hands and eyes. Presses by path or by node end in a press at a
 * point, once the node has proved reachable there; gestures are built from Down, Move and Up,
 * which hand the event to Input and process it at once, without a frame. Texts goes the other way
 * and reads what the canvases draw.
 */
#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/layout/Rebuild.h"
#include "engine/routines/Errand.h"
#include "engine/text/Text.h"
#include "engine/widgets/DrawingOrder.h"
#include "engine/widgets/Selectable.h"
#include "kit/FindShown.h"
#include "kit/Play.h"

// A node without a rect counts as a point at its own origin. If the canvas has no pointer camera,
// world coordinates are taken as screen coordinates; a node outside any canvas is seen by the main
// camera.
Vec2 Play::CenterOf(const Node& node) const {
  const Vec2 center = node.rect ? node.rect->Area().Center() : Vec2{};
  const Vec3 world = node.ToWorld({center.x, center.y, 0});
  Canvas* canvas = CanvasOf(node);
  Camera* camera = canvas ? canvas->PointerCamera() : MainCamera();
  return camera ? camera->WorldToScreen(world).XY() : world.XY();
}

void Play::Press(const Node& node) {
  if (!node.ActiveInTree()) {
    ADD_FAILURE() << node.Path() << " is not active";
    return;
  }
  const auto* selectable = node.Get<Selectable>();
  if (selectable && !selectable->TakesInput()) {
    ADD_FAILURE() << node.Path() << " takes no input";
    return;
  }
  // Unlike the two checks above, this one notes the failure and still presses.
  if (Errand::GoesOnFor(node)) ADD_FAILURE() << node.Path() << " rests: what its last press began still goes on";
  // Brings the canvases up to date first, so that the center and the hit test below see what the
  // test has just changed.
  UpdateCanvases();
  const Vec2 point = CenterOf(node);
  const auto hits = HitAll(point);
  // Only the front hit counts. Its click receiver is asked for first, and one that takes just the
  // pointer going down is the second choice.
  Node* met = hits.empty() ? nullptr : FindReceiver(hits.front().node, Call::OnClick);
  if (!met && !hits.empty()) met = FindReceiver(hits.front().node, Call::OnDown);
  if (!met) {
    ADD_FAILURE() << node.Path() << " is hidden, masked, outside of the screen or takes no clicks";
  } else if (met != &node && !met->IsBelow(node)) {
    ADD_FAILURE() << hits.front().node->Path() << " lies above " << node.Path();
  } else {
    Press(point);
  }
}

void Play::Press(std::string_view path) {
  if (const Node* node = FindShown(path)) return Press(*node);
  ADD_FAILURE() << "there is no active \"" << path << "\"";
}

void Play::Press(Vec2 point) {
  Down(point);
  Up(point);
}

void Play::Down(Vec2 point, int pointerId) {
  The<Input>().Down(point, pointerId);
  The<Input>().Process();
}
void Play::Move(Vec2 point, int pointerId) {
  The<Input>().Move(point, pointerId);
  The<Input>().Process();
}
void Play::Up(Vec2 point, int pointerId) {
  The<Input>().Up(point, pointerId);
  The<Input>().Process();
}

void Play::Drag(Vec2 from, Vec2 to, int steps) {
  Down(from);
  // Starts at 1, since Down was already at the start. From 0 to 100 in 10 steps the moves go to
  // 10, 20 and so on up to 100, where Up follows.
  for (int i = 1; i <= steps; ++i) {
    Move(Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)));
    Frames(1);
  }
  Up(to);
}

void Play::Wheel(Vec2 point, float notches) {
  The<Input>().Wheel(point, {0, notches});
  The<Input>().Process();
}

void Play::Pinch(Vec2 center, float from, float to, int steps) {
  // Half the distance to each side: a center at x 500 and 200 apart put the fingers at 400 and
  // 600.
  const auto at = [&](float apart, int side) { return center + Vec2{apart / 2 * static_cast<float>(side), 0}; };
  Down(at(from, -1), 0);
  Down(at(from, 1), 1);
  for (int i = 1; i <= steps; ++i) {
    const float apart = Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps));
    Move(at(apart, -1), 0);
    Move(at(apart, 1), 1);
    Frames(1);
  }
  Up(at(to, -1), 0);
  Up(at(to, 1), 1);
}

void Play::Press(Key key) {
  The<Input>().KeyDown(key);
  The<Input>().KeyUp(key);
  The<Input>().Process();
}

void Play::Type(std::string text) {
  The<Input>().Type(std::move(text));
  The<Input>().Process();
}

std::vector<std::string> Play::Texts() const {
  std::vector<std::string> texts;
  for (const Canvas* canvas : DrawnCanvases()) {
    VisitGraphics(*canvas, [&](Graphic& graphic, const UiState& state) {
      const auto* text = dynamic_cast<Text*>(&graphic);
      // Text that is fully transparent or empty is left out, as nobody could read it.
      if (text && state.alpha > 0 && !text->GetText().empty()) texts.push_back(text->GetText());
    });
  }
  return texts;
}

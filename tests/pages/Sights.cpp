/*
 * Finds what a player can see and press on a page, by going through the graphics in the order in
 * which they are drawn. Onlooker adds words, pictures and controls to its list, and a later
 * graphic that works as a window takes away again what it covers. The result is therefore right
 * only if the canvases and their graphics are visited from back to front. All areas are measured
 * in the canvas of the page, so they can be compared with each other and with the screen.
 */
#include "pages/Sights.h"

#include "engine/input/Input.h"
#include "engine/input/Presses.h"
#include "engine/layout/Rebuild.h"
#include "engine/widgets/DrawingOrder.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

namespace {
const Rect& CanvasRect(const Node& page) { return *CanvasOf(page)->Root().node.rect; }

// No points give an area of zero size. Points (2, 5) and (6, 1) give x 2, y 1, width 4 and height
// 4.
Area Around(const std::vector<Vec2>& points) {
  if (points.empty()) return {};
  Vec2 min = points.front(), max = min;
  for (const Vec2& point : points) {
    min = {std::min(min.x, point.x), std::min(min.y, point.y)};
    max = {std::max(max.x, point.x), std::max(max.y, point.y)};
  }
  return {min.x, min.y, max.x - min.x, max.y - min.y};
}

// Goes by the letters and not by the box of the node, so a text without letters has no size and is
// not listed.
Area AreaOfLetters(Graphic& text) {
  std::vector<Vec2> corners;
  for (const Quad& quad : text.Shown())
    for (const Vertex& corner : quad.corners) corners.push_back(corner.position);
  return Around(corners);
}

class Onlooker {
 public:
  explicit Onlooker(const Node& page) : page(page), canvas(CanvasRect(page)) {}

  std::vector<Sight> sights;

  void operator()(Graphic& graphic, const UiState& state) {
    Node& node = graphic.node;
    // What belongs to other pages is passed over before it can cover anything: a page below
    // another one still has its sights.
    if (!node.IsBelow(page) || state.alpha <= 0) return;
    const auto* text = dynamic_cast<Text*>(&graphic);
    const bool takesPointer = graphic.TakesPointer() && state.takesPointer;
    if (takesPointer && !text) Cover(graphic, state);
    // Comes before the test for being drawn, since an invisible graphic can take presses too. The
    // control is whichever node receives the click, so a label on a button leads to the button.
    if (takesPointer) AddControl(FindReceiver(&node, Call::OnClick), state);
    if (!IsDrawn(graphic, state) || graphic.Color().a <= 0) return;
    if (text) Add(Sight::Words, node, AreaOfLetters(graphic), state);
    if (node.Get<TextureKit>() || node.Get<GroupSpriteKit>()) Add(Sight::Picture, node, node.rect->Area(), state);
  }

 private:
  Area BoxOf(const Node& node, const Area& area) const {
    // All four corners are turned into the canvas, as a rotated node would not fit between two of
    // them.
    std::vector<Vec2> corners;
    for (const float x : {area.x, area.Max().x})
      for (const float y : {area.y, area.Max().y}) corners.push_back(canvas.FromWorld(node.ToWorld({x, y, 0})));
    return Around(corners);
  }

  Area Masked(Area box, const UiState& state) const {
    // Masks lie within each other, and each one cuts the area further.
    for (const UiState* each = &state; each && each->mask; each = each->outer)
      box = Common(box, BoxOf(each->mask->node, each->mask->Area()));
    return box;
  }

  void Add(Sight::Kind kind, Node& node, const Area& area, const UiState& state) {
    const Area whole = BoxOf(node, area), seen = Masked(whole, state);
    // A control or picture without size is kept, so that it can be noticed as such. One that has a
    // size but is wholly masked is left out.
    const bool hasNoSize = kind != Sight::Words && (whole.width <= 0 || whole.height <= 0);
    if (hasNoSize || (seen.width > 0 && seen.height > 0)) sights.push_back({kind, &node, whole, seen});
  }

  void AddControl(Node* node, const UiState& state) {
    // The insertion comes last, so that only true candidates are remembered. Several graphics of
    // one button give one sight.
    if (!node || !node->rect || !node->IsBelow(page) || !controls.insert(node).second) return;
    const auto* selectable = node->Get<Selectable>();
    if (!selectable || selectable->TakesInput()) Add(Sight::Control, *node, node->rect->Area(), state);
  }

  // A ground over the whole screen, or a solid plate of some size, is a window: what lies below is meant to.
  void Cover(const Graphic& graphic, const UiState& state) {
    const Area box = Masked(BoxOf(graphic.node, graphic.Rect().Area()), state);
    const bool isSolid = IsDrawn(graphic, state) && graphic.Color().a > 0.9f;
    // A graphic over the whole screen covers even if it is transparent; a smaller one must be
    // nearly opaque and at least 240 by 160.
    if (!Holds(box, canvas.Area()) && !(isSolid && box.width >= 240 && box.height >= 160)) return;
    std::erase_if(sights, [&](const Sight& below) {
      // A sight survives if the graphic is part of it, if it reaches around the plate, or if its
      // centre lies outside. On a plate from 0 to 300, a button centred at 290 goes and one at 310
      // stays.
      const bool staysAround = Holds(below.seen, box) && !Holds(box, below.seen);
      return !graphic.node.IsBelow(*below.node) && !staysAround && box.Contains(below.seen.Center());
    });
  }

  const Node& page;
  const Rect& canvas;
  std::set<const Node*> controls;
};
}

std::vector<Sight> SightsOf(const Node& page) {
  // Positions and letters are read below, so pending layout has to be done first.
  UpdateCanvases();
  Onlooker onlooker(page);
  for (const Canvas* canvas : DrawnCanvases()) VisitGraphics(*canvas, onlooker);
  return std::move(onlooker.sights);
}

Area ScreenOf(const Node& page) { return CanvasRect(page).Area(); }

Area Common(const Area& a, const Area& b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  // Areas that lie apart get size 0 and not a negative one: 0 to 10 and 15 to 20 would give -5.
  return {x, y, std::max(std::min(a.Max().x, b.Max().x) - x, 0.f), std::max(std::min(a.Max().y, b.Max().y) - y, 0.f)};
}

// The allowance is for the width and the height as a whole, not for each side. With 0 to 100
// outside and 95 to 105 inside, half of the 10 is shared: an allowance of 5 is enough, 4 is not.
bool Holds(const Area& outer, const Area& inner, float allowed) {
  const Area both = Common(outer, inner);
  return both.width >= inner.width - allowed && both.height >= inner.height - allowed;
}

std::optional<Vec2> PointToPress(const Node& page, const Sight& control, const Node** above) {
  // Only the part that is neither masked nor off the screen is offered for the press.
  return PointToPress(*control.node, CanvasRect(page).node, Common(control.seen, ScreenOf(page)), above);
}

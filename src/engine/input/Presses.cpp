#include "engine/input/Presses.h"

#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "engine/layout/Rebuild.h"
#include "engine/widgets/DrawingOrder.h"
#include "engine/widgets/Selectable.h"

namespace {
// What a press on something with that graphic reaches.
Node* ReceiverOf(Node* node) {
  for (const Call call : {Call::OnClick, Call::OnDown, Call::OnDrag})
    if (Node* receiver = FindReceiver(node, call)) return receiver;
  return nullptr;
}
}

std::vector<Node*> TakingPresses() {
  UpdateCanvases();
  std::vector<Node*> nodes;
  std::unordered_set<const Node*> known;
  for (const Canvas* canvas : DrawnCanvases()) {
    VisitGraphics(*canvas, [&](const Graphic& graphic, const UiState& state) {
      if (!graphic.TakesPointer() || !state.takesPointer) return;
      Node* node = ReceiverOf(&graphic.node);
      if (!node || !node->rect || !known.insert(node).second) return;
      const auto* selectable = node->Get<Selectable>();
      if (!selectable || selectable->TakesInput()) nodes.push_back(node);
    });
  }
  return nodes;
}

// The corners are for grounds and cards, whose middle belongs to what lies on them.
std::optional<Vec2> PointToPress(const Node& target, const Node& frame, const Area& area, const Node** above) {
  Camera* camera = CanvasOf(target)->PointerCamera();
  for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.03f, 0.5f}, {0.1f, 0.1f}, {0.9f, 0.9f}, {0.9f, 0.1f}, {0.1f, 0.9f}}) {
    const Vec3 world = frame.ToWorld({area.x + area.width * share.x, area.y + area.height * share.y, 0});
    const Vec2 point = camera ? camera->WorldToScreen(world).XY() : world.XY();
    const Handle<Node> hit = HitFirst(point).node;
    if (!hit) continue;
    if (ReceiverOf(hit) == &target) return point;
    if (above && !*above) *above = hit;
  }
  return std::nullopt;
}

bool IsWithinReach(const Node& target) {
  return target.rect && CanvasOf(target) && PointToPress(target, target, target.rect->Area());
}

std::vector<Pressable> PressablesShown() {
  std::vector<Pressable> found;
  for (Node* node : TakingPresses())
    if (const auto point = PointToPress(*node, *node, node->rect->Area())) found.emplace_back(node, *point);
  return found;
}

void PressAt(Vec2 point) {
  auto& input = The<Input>();
  input.Down(point);
  input.Process();
  input.Up(point);
  input.Process();
}

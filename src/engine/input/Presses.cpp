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

// The corners are for grounds and cards, whose middle belongs to what lies on them.
std::optional<Vec2> PointToPress(const Node& target, const Node& frame, const Area& area, const Node** above) {
  Camera* camera = CanvasOf(target)->PointerCamera();
  for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.03f, 0.5f}, {0.1f, 0.1f}, {0.9f, 0.9f}, {0.9f, 0.1f}, {0.1f, 0.9f}}) {
    const Vec3 world = frame.ToWorld({area.x + area.width * share.x, area.y + area.height * share.y, 0});
    const Vec2 point = camera ? camera->WorldToScreen(world).XY() : world.XY();
    const auto hits = HitAll(point);
    if (hits.empty()) continue;
    if (ReceiverOf(hits.front().node) == &target) return point;
    if (above && !*above) *above = hits.front().node;
  }
  return std::nullopt;
}

std::vector<Pressable> PressablesShown() {
  UpdateCanvases();
  std::vector<Node*> nodes;
  for (const Canvas* canvas : DrawnCanvases()) {
    VisitGraphics(*canvas, [&](const Graphic& graphic, const UiState& state) {
      if (!graphic.TakesPointer() || !state.takesPointer) return;
      Node* node = ReceiverOf(&graphic.node);
      if (node && node->rect && std::ranges::count(nodes, node) == 0) nodes.push_back(node);
    });
  }
  std::vector<Pressable> found;
  for (Node* node : nodes) {
    const auto* selectable = node->Get<Selectable>();
    if (selectable && !selectable->TakesInput()) continue;
    if (const auto point = PointToPress(*node, *node, node->rect->Area())) found.emplace_back(node, *point);
  }
  return found;
}

void PressAt(Vec2 point) {
  auto& input = The<Input>();
  input.Down(point);
  input.Process();
  input.Up(point);
  input.Process();
}

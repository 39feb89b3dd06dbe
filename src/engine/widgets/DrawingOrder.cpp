#include "engine/widgets/DrawingOrder.h"

std::vector<Canvas*> DrawnCanvases() {
  std::vector<Canvas*> all;
  std::ranges::copy_if(ActiveCanvases(), std::back_inserter(all),
                       [](Canvas* canvas) { return canvas->IsRoot() || canvas->OwnOrder(); });
  const auto key = [](Canvas* canvas) {
    // "Default" is the hindmost layer; the others are told apart by name only.
    const std::string_view layer = canvas->SortingLayer();
    return std::tuple(canvas->Root().GetMode() == Canvas::Mode::Overlay, layer == "Default" ? "" : layer,
                      canvas->SortOrder());
  };
  std::ranges::stable_sort(all, {}, key);
  return all;
}

UiState detail::StateAbove(const Canvas& canvas, std::deque<UiState>& kept) {
  std::vector<const Node*> above;
  for (const Node* node = canvas.node.Parent(); node; node = node->Parent()) above.push_back(node);
  UiState state;
  for (const Node* node : above | std::views::reverse) {
    if (!node->rect) continue;
    const Rect& rect = *node->rect;
    state.Enter(rect.group);
    if (rect.mask && rect.mask->Enabled()) {
      state.outer = &kept.emplace_back(state);
      state.mask = &rect;
    }
  }
  return state;
}

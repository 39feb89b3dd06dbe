#include "ui/sorting/SortingOrderHelper.h"

#include "engine/layout/Canvas.h"
#include "engine/looks/Renderer.h"
#include "ui/pages/PageManager.h"

void SortingOrderHelper::UpdateSortingOrder(const Node& root, bool includeSelf) {
  if (!PageManager::Exists()) return;
  const auto* own = root.Get<Canvas>();
  int order = own && !includeSelf ? own->SortOrder() + 1 : 0;
  root.Walk([&](const Node& node) {
    if (&node == &root && !includeSelf) return true;
    for (auto* canvas : node.GetAll<Canvas>()) {
      if (canvas->OwnOrder()) canvas->SetSortOrder(order++);
    }
    for (auto* renderer : node.GetAll<Renderer>()) renderer->SetOrder(order++);
    return true;
  });
}

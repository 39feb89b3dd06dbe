/*
 * Lends out models by exact match of model and controller path, making a new one when no idle one
 * fits. The taker owns the view until GiveBack.
 */
#include "scene/views/ViewObjectPoolStrategy.h"

#include "data/common/DeviceMemory.h"
#include "engine/nodes/Node.h"
#include "scene/objects/GameObj.h"
#include "scene/views/ModelLook.h"
#include "tables/TableConfig.h"

std::unique_ptr<ViewObject> ViewObjectPoolStrategy::Take(const ModelLook& look) {
  const auto found = std::ranges::find_if(idle, [&](const auto& view) {
    return view->node && view->modelPath == look.modelPath && view->controllerPath == look.controllerPath;
  });
  if (found == idle.end()) return std::make_unique<ViewObject>(look.modelPath, look.controllerPath);
  auto view = std::move(*found);
  idle.erase(found);
  return view;
}

void ViewObjectPoolStrategy::GiveBack(std::unique_ptr<ViewObject> view) {
  // A view without a node is destroyed here, not pooled.
  if (!view || !view->node) return;
  view->node->SetActive(false);
  // Taken off its object, or it would be destroyed along with it.
  view->node->SetParent(&SceneRootNode(), Keep::Local);
  idle.push_back(std::move(view));
  const bool isLow = CommonMethod::IsLowMemoryDevice();
  // With a limit of 2, a third idle view pushes out the oldest; a negative limit counts as 0.
  const int most = isLow ? TableConfig::MaxCacheViewObjCount_Low : TableConfig::MaxCacheViewObjCount_High;
  while (std::ssize(idle) > std::max(most, 0)) idle.pop_front();
}

/*
 * Hides or shows a unit's models and panels together through their two roots, and opens panels
 * under the second, placed and sized by what the subclass overrides.
 */
#include "features/union_fight/views/SeaUnitView.h"

#include "scene/world_ui/SceneUIManager.h"

void SeaUnitView::SetVisible(bool visible) {
  _isVisible = visible;
  _actorRoot.SetActive(visible);
  _uiRoot.SetActive(visible);
}

SceneUI* SeaUnitView::OpenSceneUI(const std::string& fullUiName, bool useExisting, Any args) {
  SetSceneUIRootCenter();
  SceneUI* panel = SceneUIManager::Instance().OpenUI(_uiRoot, useExisting, fullUiName, std::move(args));
  if (!panel) return nullptr;
  const Vec2 size = GetSceneUIBoundingSize(*panel);
  panel->SetBoundingSize(size.x, size.y);
  return panel;
}

/*
 * Shows and hides skins by activating their nodes, and keeps curRenders as the list of those that
 * are on. Changes made here go through Switch, which keeps node and list in step and adds no
 * renderer twice. Timed switches run as tasks that call back into ChangeRender.
 */
#include "render/models/parts/ModelSkinRenderCtrl.h"

#include "queries/TableSailorModelBlo.h"

void ModelSkinRenderCtrl::UnInitialize() {
  // Tasks stop before the reset, since a stopped one may switch skins back and would undo the
  // defaults. The manager is called directly because StopAllTask does nothing while the function
  // is not valid.
  taskManager.StopAll();
  ResetRender();
  isFunctionValid = true;
}

bool ModelSkinRenderCtrl::IsSkinDefault(std::string_view skinName) const {
  const auto* skin = TableSailorModelBlo::GetTableSailorModelSkinBySkinName(modelRenderKit.modelId, skinName);
  return !skin || skin->IsDefault > 0;
}

void ModelSkinRenderCtrl::ResetRender() {
  curRenders.clear();
  for (auto* renderer : modelRenderKit.Renderers()) Switch(*renderer, IsSkinDefault(renderer->node.Name()));
}

void ModelSkinRenderCtrl::ChangeRender(const std::vector<std::string>& onRenders,
                                       const std::vector<std::string>& offRenders) {
  for (auto* renderer : modelRenderKit.Renderers()) {
    // A name in neither list keeps its state.
    if (std::ranges::count(offRenders, renderer->node.Name())) {
      Switch(*renderer, false);
    } else if (std::ranges::count(onRenders, renderer->node.Name())) {
      Switch(*renderer, true);
    }
  }
}

// A renderer on the root is no skin: whether the model shows at all is its owner's affair.
void ModelSkinRenderCtrl::Switch(SkinnedRenderer& renderer, bool on) {
  if (&renderer.node != &modelRenderKit.node) renderer.node.SetActive(on);
  if (!on) {
    std::erase(curRenders, &renderer);
  } else if (std::ranges::find(curRenders, &renderer, &Handle<SkinnedRenderer>::Get) == curRenders.end()) {
    curRenders.emplace_back(renderer);
  }
}

void ModelSkinRenderCtrl::ResetSecretPlaceFightResultRender() {
  for (const auto& renderer : curRenders) {
    if (renderer) renderer->SetEnabled(true);
  }
}

void ModelSkinRenderCtrl::DoSkinTransTask(const ModelTask& task) {
  if (isFunctionValid) taskManager.DoTask(task);
}

void ModelSkinRenderCtrl::StopSkinTransTask(const ModelTask& task) {
  if (isFunctionValid) taskManager.StopTask(task);
}

void ModelSkinRenderCtrl::StopAllTask() {
  if (isFunctionValid) taskManager.StopAll();
}

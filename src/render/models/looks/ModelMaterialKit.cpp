/*
 * Decides which material stands first on each renderer of a model. Tasks push and remove materials
 * on the stacks, and OnMaterialChange then shows each top, or the default where a stack is empty.
 * Initialize has to run before any push, as it makes the stacks and SwitchMaterial ignores a
 * renderer without one. Tick starts what is to be worn once its asset has loaded, and moves the
 * tasks on.
 */
#include "render/models/looks/ModelMaterialKit.h"

#include "assets/AssetManager.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/looks/ModelWudiKit.h"

// Added materials keep their places. The new one is shared, so that a later change is made on a copy of it.
static void ShowFirst(SkinnedRenderer& renderer, const std::shared_ptr<Material>& material) {
  auto materials = renderer.SharedMaterials();
  if (materials.empty()) materials.resize(1);
  materials.front() = material;
  renderer.SetSharedMaterials(std::move(materials));
}

void ModelMaterialKit::Initialize() {
  for (auto* renderer : modelRenderKit.Renderers()) switchMaterialCache[renderer];
  ResetAllMaterial();
  if (materialTransInfoCache.empty()) LoadTransitions();
}

void ModelMaterialKit::UnInitialize() {
  ResetAllMaterial();
  materialTransInfoCache.clear();
}

void ModelMaterialKit::Tick() {
  using Factory = ModelMaterialTransTaskFactory;
  if (!nextWorn.empty() && AssetManager::Instance().IsAssetLoaded(Factory::PathOf(nextWorn))) {
    // No passed time exceeds the largest float, so the task does not run out by itself.
    constexpr float forEver = std::numeric_limits<float>::max();
    // The exchange empties nextWorn while the task is made, so that later ticks do not start it
    // again.
    DoTask(Factory::CreateModelMaterialTransTask(*this, std::exchange(nextWorn, {}), forEver));
  }
  taskManager.Tick();
}

void ModelMaterialKit::Wear(std::string_view materialTransInfo) {
  // Also ends the task of an earlier Wear; an empty name then puts nothing in its place.
  StopAllTask();
  nextWorn = materialTransInfo;
  if (!nextWorn.empty()) worn.emplace(ModelMaterialTransTaskFactory::PathOf(nextWorn));
}

// Ahead of time, so that an animation finds its transitions at once.
void ModelMaterialKit::LoadTransitions() {
  for (const auto* row : TableSailorModelBlo::GetTableSailorModelAnimationByModelId(modelRenderKit.modelId)) {
    // Both qualities are loaded whatever isHighQuality says now, as the choice between them is
    // made when an animation plays.
    for (const auto names : {row->MaterialTransInfo, row->LowMaterialTransInfo}) {
      for (const auto name : names) {
        if (!name.empty()) materialTransInfoCache.emplace_back(ModelMaterialTransTaskFactory::PathOf(name));
      }
    }
  }
}

void ModelMaterialKit::OnBodyAnimationPlay(std::string_view aniName) {
  std::span<const std::string_view> names;
  for (const auto* row : TableSailorModelBlo::GetTableSailorModelAnimationByModelId(modelRenderKit.modelId)) {
    const auto listed = modelRenderKit.isHighQuality ? row->MaterialTransInfo : row->LowMaterialTransInfo;
    // Of several rows for this animation, the last one with a list wins. If there is none, names
    // stays empty and no task is started.
    if (!listed.empty() && row->AniName == aniName) names = listed;
  }
  lastAnimPlayModelTasks = ModelMaterialTransTaskFactory::CreateModelMaterialTransTaskQueue(*this, names);
  for (const auto& task : lastAnimPlayModelTasks) DoTask(task);
}

void ModelMaterialKit::ResetAllMaterial() {
  // Comes first, because a task that ends can show the top of a stack and would undo the reset.
  taskManager.StopAll();
  for (auto* renderer : modelRenderKit.Renderers()) ResetMaterial(*renderer);
}

void ModelMaterialKit::ResetMaterial(SkinnedRenderer& renderer) {
  const auto& infos = modelRenderKit.defaultMaterialInfo;
  const auto info = std::ranges::find_if(infos, [&](const auto& each) { return each.renderer == &renderer; });
  // A renderer without a known default keeps what it shows.
  if (info != infos.end() && info->defaultMaterial) ShowFirst(renderer, info->defaultMaterial);
}

ModelMaterialKit::Shared ModelMaterialKit::GetDefaultMaterial(std::string_view skinMeshName) const {
  for (const auto& [renderer, material] : modelRenderKit.defaultMaterialInfo) {
    if (renderer && renderer->node.Name() == skinMeshName) return material;
  }
  return nullptr;
}

void ModelMaterialKit::SwitchMaterial(SkinnedRenderer& renderer, const Shared& material) {
  const auto stack = switchMaterialCache.find(renderer);
  if (material && stack != switchMaterialCache.end()) stack->second.push_back(material);
}

// Takes out the oldest equal entry, wherever it lies, since tasks need not end in the order they
// began. From A, B, A it leaves B, A, so A is still on top.
void ModelMaterialKit::RemoveMaterial(SkinnedRenderer& renderer, const Shared& material) {
  const auto stack = switchMaterialCache.find(renderer);
  if (stack == switchMaterialCache.end()) return;
  if (const auto found = std::ranges::find(stack->second, material); found != stack->second.end()) {
    stack->second.erase(found);
  }
}

void ModelMaterialKit::SwitchCommonMaterial(const Shared& material) {
  ChangeAll(&ModelMaterialKit::SwitchMaterial, material);
}

void ModelMaterialKit::RemoveCommonMaterial(const Shared& material) {
  ChangeAll(&ModelMaterialKit::RemoveMaterial, material);
}

void ModelMaterialKit::SwitchModelMaterial(const std::vector<std::string>& skinMeshName,
                                           std::string_view materialName) {
  ChangeNamed(&ModelMaterialKit::SwitchMaterial, skinMeshName, materialName);
}

void ModelMaterialKit::RemoveModelMaterial(const std::vector<std::string>& skinMeshName,
                                           std::string_view materialName) {
  ChangeNamed(&ModelMaterialKit::RemoveMaterial, skinMeshName, materialName);
}

void ModelMaterialKit::ChangeAll(StackChange change, const Shared& material) {
  for (auto* renderer : modelRenderKit.Renderers()) (this->*change)(*renderer, material);
  OnMaterialChange();
}

void ModelMaterialKit::ChangeNamed(StackChange change, const std::vector<std::string>& names,
                                   std::string_view materialName) {
  // RemoveMaterial compares pointers, so a removal works only if this finds the same object as the
  // push did.
  const auto material = GetMaterial(materialName);
  for (const auto& name : names) {
    if (auto* renderer = GetMeshRenderer(name)) (this->*change)(*renderer, material);
  }
  OnMaterialChange();
}

void ModelMaterialKit::OnMaterialChange() {
  const auto* invincible = modelRenderKit.GetModelFunction<ModelWudiKit>();
  const auto* transparent = modelRenderKit.GetModelInVisibleKit();
  // The stacks have already changed by now; what they hold is shown by the first call after the
  // effect has ended.
  if ((invincible && invincible->IsEffecting()) || (transparent && transparent->IsEffecting())) return;
  for (const auto& [renderer, stack] : switchMaterialCache) {
    if (!renderer) continue;
    if (stack.empty() || renderer->SharedMaterials().empty()) {
      ResetMaterial(*renderer);
    } else {
      ShowFirst(*renderer, stack.back());
    }
  }
}

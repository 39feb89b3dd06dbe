/*
 * Puts components of the sea fight onto scene nodes that are found by their path. Whatever
 * component of the same type a node has is destroyed first, so a second call replaces and does not
 * add. For a render kit, the source is the root of a loaded template, and its renderers are
 * matched to the target's own by their place in the hierarchy. An empty path, a missing node or a
 * missing asset gives null before the node is touched.
 */
#include "features/union_fight/views/entities/UnionFightSceneObjUtilities.h"

#include "assets/AssetManager.h"
#include "common/Nodes.h"
#include "engine/templates/Template.h"
#include "features/union_fight/views/entities/UFRouteSceneObj.h"
#include "render/models/ModelRenderKit.h"

using CommonMethod::GetGameObjectAtPath;

UFRouteSceneObj& UnionFightSceneObjUtilities::AttachUFRouteSceneObj(Node& line) {
  // Must go before Add, or the node would hold two of them for a while.
  DestroyNow(line.Get<UFRouteSceneObj>());
  auto& added = line.Add<UFRouteSceneObj>();
  added.Init();
  return added;
}

UFRouteSceneObj* UnionFightSceneObjUtilities::AttachUFRouteSceneObjOnSceneObj(const std::string& sceneObjPath) {
  Node* line = sceneObjPath.empty() ? nullptr : GetGameObjectAtPath(sceneObjPath);
  return line ? &AttachUFRouteSceneObj(*line) : nullptr;
}

ModelRenderKit* UnionFightSceneObjUtilities::AttachModelRenderKitOnSceneObj(const std::string& assetPath,
                                                                            const std::string& sceneObjPath) {
  Node* target = assetPath.empty() || sceneObjPath.empty() ? nullptr : GetGameObjectAtPath(sceneObjPath);
  const auto asset = target ? AssetManager::Instance().GetAsset<Template>(assetPath) : nullptr;
  const auto* source = asset ? asset->Root().Get<ModelRenderKit>() : nullptr;
  if (!source) return nullptr;

  // The node is inactive while the kits are swapped, so a half-filled one never sits on an active
  // node. The earlier state comes back before Initialize, and a node that was hidden stays hidden.
  const bool wasActive = target->Active();
  target->SetActive(false);
  DestroyNow(target->Get<ModelRenderKit>());
  ModelRenderKit* added = &target->Add<ModelRenderKit>();
  const bool fits = CopyModelRenderKitProperties(*source, *added);
  // The old kit is gone by now, so a misfit leaves the node with none; the exchange also makes the
  // result null.
  if (!fits) DestroyNow(std::exchange(added, nullptr));
  target->SetActive(wasActive);
  if (added) added->Initialize();
  return added;
}

bool UnionFightSceneObjUtilities::CopyModelRenderKitProperties(const ModelRenderKit& src, ModelRenderKit& dst) {
  dst.model = dst.node;
  dst.modelId = *src.modelId;
  dst.isHighQuality = *src.isHighQuality;
  dst.allRenderes.Change().clear();
  for (auto* renderer : dst.node.GetAllBelow<SkinnedRenderer>(true)) dst.allRenderes.Change().emplace_back(renderer);
  dst.allInvolveMaterials = *src.allInvolveMaterials;
  dst.defaultMaterialInfo.clear();
  // A material belongs to a renderer of the source, so its twin is looked up at the same path
  // below dst. An entry without a renderer is kept without one, but a renderer with no twin ends
  // the copy with dst partly filled, and the caller has to drop it.
  for (const auto& [renderer, material] : src.defaultMaterialInfo) {
    Handle<SkinnedRenderer> twin;
    if (renderer) {
      const auto path = CommonMethod::GetHierarchyPath(renderer->node, &src.node);
      const Node* found = path ? GetGameObjectAtPath(*path, &dst.node) : nullptr;
      twin = found ? found->Get<SkinnedRenderer>() : nullptr;
      if (!twin) return false;
    }
    dst.defaultMaterialInfo.push_back({twin, material});
  }
  return true;
}

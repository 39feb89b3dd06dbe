/*
 * Builds the festival's objects on the blessing tree of the current scene and gives others the
 * means to turn and animate that tree. Build finds the tree by the path in the scene's data,
 * spawns the template under it, binds the tree's moving parts and then fills the places with
 * boxes. A missing tree or template yields null, while a missing turning part or animator only
 * leaves that ability out.
 */
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"

#include "base/Log.h"
#include "common/Nodes.h"
#include "engine/templates/Class.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/scene_art/life/SceneHolders.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneClient.h"
#include "tables/TableScriptableModel.h"
#include "ui/widgets/Spawn.h"

static Class<BlessSceneDataRoot> blessSceneDataRootEntry{"BlessSceneDataRoot"};

static constexpr int rewardBox = 84;

static std::string TreePath() {
  const auto& scene = SceneManager::Instance().currentScene;
  // An empty path stands for no scene, no scene data or no festival config for this scene, and
  // makes Build return null.
  if (!scene || !scene->SceneData || !BlessNetDataManager::GetCurrentSceneConfig()) return "";
  return std::string(scene->SceneData->blessTreePath);
}

BlessSceneDataRoot* BlessSceneDataRoot::Build() {
  const std::string path = TreePath();
  Node* tree = path.empty() ? nullptr : CommonMethod::GetGameObjectAtPath(path);
  if (!tree) return Log::Warning("there is no blessing tree at \"{}\"", path), nullptr;
  auto* root = Spawn<BlessSceneDataRoot>("restobundle/HomeLand/FestivalGameRoot", *tree);
  if (!root) return Log::Error("the festival's objects can't be made"), nullptr;
  root->BindTree(*tree);
  root->LoadRewardBox();
  return root;
}

void BlessSceneDataRoot::BindTree(Node& tree) {
  TreeModel = tree;
  TreeRotationRoot = CommonMethod::GetGameObjectAtPath("xuyuanshu_001", &tree);
  // This also skips the search for the animator, so afterwards neither Turn nor PlayTreeAnimator
  // has an effect.
  if (!TreeRotationRoot) return Log::Error("the blessing tree can't turn");
  // The panel becomes a child of the turning part, so it turns along with the tree.
  UIPanelRoot->SetParent(TreeRotationRoot);
  const auto* animated = tree.GetBelow<SceneModelAnimator>(true);
  if (!animated || !*animated->animator) return Log::Error("the blessing tree doesn't move");
  treeAnim = *animated->animator;
}

void BlessSceneDataRoot::LoadRewardBox() {
  const auto* model = tableScriptableModelDao.GetById(rewardBox);
  if (!model) return;
  constexpr float size = 3;
  // take needs a count that isn't negative, hence the max with 0. A maximum of 3 fills the first
  // three places, -1 fills none, and one above the number of places fills them all.
  for (Node* place : BoxArrayPos | std::views::take(std::max(TableConfig::blessExtraRewardMax, 0))) {
    Node* box = Spawn("SimpleModels/" + std::string(model->ModelResPath), *place);
    // The other places would spawn the same path, so the first failure ends the loop.
    if (!box) return;
    // The box must be the first child, because BoxAnimator looks for the animator there.
    box->SetIndex(0);
    box->SetLocalScale(Vec3::one * size);
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_Scene_BoxTip_Effect, place);
  }
}

void BlessSceneDataRoot::PlayTreeAnimator(std::string_view animName) const {
  constexpr float fade = 0.2f;
  if (treeAnim) treeAnim->CrossFadeSeconds(animName, fade);
}

void BlessSceneDataRoot::Turn(float yaw) const {
  if (TreeRotationRoot) TreeRotationRoot->SetLocalEuler({0, yaw, 0});
}

/*
 * Makes a camera rig from a template, stands it at a unit and lets an animator carry the camera
 * through a shot. Play swaps in the shots of the unit's model and hands on to PlayDefaultAni. That
 * starts the named clip and hands on to PlayDefault, which mounts the camera.
 */
#include "battle/presentation/BattleHeroBindCam.h"

#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "queries/TableSailorModelBlo.h"

namespace {
Class<BattleHeroBindCam> bindCamEntry{"BattleHeroBindCam"};

std::shared_ptr<Controller> ShotsOf(const BattleHero& hero) {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(hero.sailorActor->defaultModelId);
  if (!model) return nullptr;
  const auto* shots = Battlefield::Loads().GetLoadEvent<AniCtrlLoadEvent>(ModelCell::AssetPath(*model, "_c"));
  return shots ? shots->GetAnimatorController() : nullptr;
}
}

BattleHeroBindCam* BattleHeroBindCam::Create(Node& parent, const std::string& path) {
  const auto found = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!found) return nullptr;
  auto& rig = Copy(*found, &parent).GetOrAdd<BattleHeroBindCam>();
  // The rig takes its own hold on the asset before the load's hold is given back, so the asset
  // isn't let go in between.
  rig.asset.emplace(path);
  AssetManager::Instance().UnloadAsset(path);
  Battlefield::Put(rig.node, parent);
  return &rig;
}

float BattleHeroBindCam::Play(BattleHero& hero, std::string_view aniName, Camera& taken) {
  Battlefield::Put(node, hero.node);
  const auto shots = ShotsOf(hero);
  // Without shots for this model the length is 0 and the camera isn't mounted, though the rig has
  // already moved to the unit.
  if (!shots) return 0;
  RigAnimator().SetController(shots);
  // The camera's own animator could otherwise go on moving it against the rig.
  if (auto* own = taken.node.Get<Animator>()) own->SetEnabled(false);
  return PlayDefaultAni(hero, aniName, taken);
}

float BattleHeroBindCam::PlayDefaultAni(BattleHero& hero, std::string_view aniName, Camera& taken) {
  RigAnimator().Play(aniName, 0, 0);
  PlayDefault(hero, taken);
  return RigAnimator().ClipLength(aniName);
}

float BattleHeroBindCam::PlayDefault(BattleHero& hero, Camera& taken) {
  Battlefield::Put(node, hero.node);
  camera.Mount(taken, node, *cameraMounter);
  return RigAnimator().State().length;
}

Animator& BattleHeroBindCam::RigAnimator() { return node.GetOrAdd<Animator>(); }

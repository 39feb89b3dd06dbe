/*
 * Loads what a unit needs to be shown and tears it down again. LoadResource gathers the requests
 * of skills, default model and sounds; once IsLoadResourceComplete holds, OnLoadResourceComplete
 * finishes the actor, mounts the close-up rig and places the unit. loadState goes from NotLoaded
 * through Loading to Loaded, and Clear sets it back.
 */
#include "assets/AssetManager.h"
#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "base/Random.h"
#include "base/Text.h"
#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "engine/templates/Template.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"

namespace {
constexpr const char* skillMounterPath = "restobundle/BattleDefaultRes/model_skill";
constexpr Vec3 outOfSight{10000, 10000, 10000};

// One of a costume's sounds, or else of the hero's own.
std::string LoadOneSound(std::string_view ofHero, std::string_view ofFashion) {
  // A costume's entry replaces the hero's whole list. One name is then drawn at random: two names
  // give index 0 or 1, so the upper bound has to be exclusive.
  const auto names = text::Split(ofFashion.empty() ? ofHero : ofFashion, ",", text::Empty::Drop);
  if (names.empty()) return {};
  std::string name(names[Random::Int(0, std::ssize(names))]);
  Battlefield::Loads().SendEvent<AudioLoadEvent>(name);
  return name;
}
}

void BattleHero::LoadResource() {
  // Whatever is requested inside this callback is held by resLoadEvents, so Clear can give it
  // back.
  resLoadEvents.Take([&] {
    skillManager->LoadResource();
    sailorActor->LoadDefaultModelCell();
    LoadSounds();
  });
  loadState = UnitLoadState::Loading;
}

void BattleHero::LoadSounds() {
  const auto* hero = TableHeroBlo::GetTableHero(heroId);
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(fashionId);
  winSound = LoadOneSound(FieldOr(hero, &TableHero::winSound, ""), FieldOr(fashion, &TableHeroFashion::winSound, ""));
  // Emptied first, so that a unit that is no boss keeps no name from an earlier load.
  enterSound.clear();
  if (!isBoss) return;
  enterSound =
      LoadOneSound(FieldOr(hero, &TableHero::enterSound, ""), FieldOr(fashion, &TableHeroFashion::enterSound, ""));
}

bool BattleHero::IsLoadResourceComplete() const {
  return IsLoadReady() || (loadState == UnitLoadState::Loading && resLoadEvents.AreFinished());
}

void BattleHero::OnLoadResourceComplete(bool isResetPosition) {
  // A dead unit that has nothing requested stays as it is; a living one passes in any state.
  if (!isAlive && loadState == UnitLoadState::NotLoaded) return;
  sailorActor->node.SetName(std::to_string(heroId));
  sailorActor->OnLoadResoruceComplete();
  sailorActor->BindAnimator();
  // Reads the actor's model cells, so it follows the actor's own completion.
  MountCloseUps();
  if (isResetPosition) {
    battleHeroTransform->ResetPosition();
  } else {
    // Parks the unit far away, loaded but unseen, until something else places it.
    node.SetLocalPosition(outOfSight);
  }
  loadState = UnitLoadState::Loaded;
}

// One rig films the skills of all its models.
void BattleHero::MountCloseUps() {
  Destroy(skillAniMounter.Get());  // of a life before this one
  auto& assets = AssetManager::Instance();
  const auto rig = assets.LoadAssetImmediately<Template>(skillMounterPath);
  // Without the template a bare node takes its place, so the steps below have something to work
  // on. The copy stands alone, and the asset's reference is returned at once.
  skillAniMounter = rig ? Copy(*rig, &node) : MakeNode("model_skill", &node);
  if (rig) assets.UnloadAsset(skillMounterPath);
  Battlefield::Put(*skillAniMounter, node);

  auto& closeUps = skillAniMounter->GetOrAdd<SkillSpecialViewCtrl>();
  for (const auto& [modelId, cell] : sailorActor->allModelCells) {
    auto* ofModel = cell->skillAniMounter ? cell->skillAniMounter->Get<SkillSpecialViewCtrl>() : nullptr;
    if (ofModel) closeUps.Merge(*ofModel);
  }
  // Comes after the merging, so that the camera is handed to the complete set of close-ups.
  closeUps.Init(BattleViewManager::battleCamera());
}

void BattleHero::Clear() {
  // Restores the animator's speed while the model is still there. The loop after it ends because
  // DestoryFollower removes the entry it is given.
  StopDelayPauseHitAnimCor();
  while (!curFollowers.empty()) DestoryFollower(curFollowers.back());
  Destroy(std::exchange(skillAniMounter, nullptr).Get());
  sailorActor->Clear();
  buffMgr->Clear();
  // Released last, after the followers and the actor's models that rely on loaded assets are
  // cleared.
  resLoadEvents.Release();
  loadState = UnitLoadState::NotLoaded;
}

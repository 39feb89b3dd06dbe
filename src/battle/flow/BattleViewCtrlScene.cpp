/*
 * Keeps the battle view's hold on the ground it is fought on: the light, the models and the fog.
 * SetSceneObj looks these up by the ground's name and stores them; the other methods work on what
 * it stored and pass over what was not found. A skill may replace the ground's light with an
 * animated copy, until ResetSpecialSceneLightAnim puts the first one back.
 */
#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/attacks/HitStopCtrl.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/presentation/BattleSceneFightManager.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/states/BattleGround.h"
#include "battle/units/BattleHero.h"
#include "engine/animation/Animator.h"
#include "engine/looks/Light.h"
#include "engine/looks/Surroundings.h"
#include "render/lighting/ShadowManager.h"
#include "render/scenery/SceneModelContainer.h"
#include "tables/TableSceneFight.h"

void BattleViewCtrl::SetSceneObj(const TableSceneFight& dict) {
  const std::string root = "/" + BattleGround::SceneNameOf(dict);
  sceneLight = Find(root + "/juese_light");
  if (Light* light = sceneLight ? sceneLight->Get<Light>() : nullptr) {
    // Shifts bind tighter than the or, so this adds three layers and keeps those that the light
    // already had.
    light->SetMask(light->Mask() | 1 << layers::SceneActor | 1 << layers::SceneParticle |
                   1 << layers::FightBuffParticle);
  } else if (Find(root)) {  // else the fight was left while its ground was on the way
    Log::Error("Cant Find SceneLight {}/juese_light", root);
  }
  sceneObj = Find(root + "/Models");
  if (!sceneObj) sceneObj = Find(root + "/models");
  // The fog is read as it stands now. Read while the scene is hidden it would count as off, and
  // SetSceneShown(true) would not bring it back.
  sceneFogEnable = TheSurroundings().fog.on;
}

void BattleViewCtrl::SetSceneObjExtra(const TableSceneFight& dict) {
  Log::Info("[BattleSceneFightManager]: 对当前战斗场景应用Extra修改。sceneFightId={}", dict.id);
  BattleSceneFightManager::Instance().ShowHideSceneFightGameObjects(dict.id);
}

void BattleViewCtrl::SetSceneShown(bool isShown) {
  if (sceneObj) sceneObj->SetActive(isShown);
  ShadowManager::Instance().node.SetActive(isShown);
  TheSurroundings().fog.on = isShown && sceneFogEnable;
}

void BattleViewCtrl::ChangeSceneModelByName(std::string_view name) {
  const auto* container = sceneObj ? sceneObj->Get<SceneModelContainer>() : nullptr;
  if (!container) return;
  // Only an exact match stays active, so a name that no model bears hides them all.
  for (SceneModelItem* model : container->SceneModelArray()) {
    if (model) model->node.SetActive(model->node.Name() == name);
  }
}

void BattleViewCtrl::PlaySpecialSceneLightAnim(BattleHeroSkill& skill) {
  const auto* loaded =
      manager.loadEventManager->GetLoadEvent<AniCtrlLoadEvent>(std::string(skill.GetSpecialLightAnimPath()));
  if (!sceneLight || !loaded) return;
  // The copy is made while the ground's light is still active, and later skills use it again until
  // it is reset. Without a loaded animation nothing has been switched off yet.
  if (!specialLight) specialLight = Copy(*sceneLight);
  sceneLight->SetActive(false);
  specialLight->SetParent(&skill.ownHero->node, Keep::Local);
  specialLight->SetLocalPosition({});
  specialLight->SetLocalEuler({});
  specialLight->SetLocalScale(Vec3::one);
  specialLight->SetActive(true);
  auto& animator = specialLight->GetOrAdd<Animator>();
  animator.SetController(loaded->GetAnimatorController());
  animator.Play("light");
}

void BattleViewCtrl::ResetSpecialSceneLightAnim() {
  // The handle is emptied as well, so the next skill makes a new copy.
  Destroy(std::exchange(specialLight, nullptr).Get());
  if (sceneLight) sceneLight->SetActive(true);
}

void BattleViewCtrl::OnSpecialCameraEnter(BattleHeroSkill& skill) {
  for (BattleHero* hero : GetAllBattleHeros()) hero->OnSpecialCameraEnter(skill);
}

void BattleViewCtrl::OnSpecialCameraLeave() {
  for (BattleHero* hero : GetAllBattleHeros()) hero->OnSpecialCameraLeave();
}

void BattleViewCtrl::HitStop(float duration, std::string_view curveName) {
  if (hitStopCtrl) hitStopCtrl->HitStop(duration, curveName);
}

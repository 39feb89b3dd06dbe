/*
 * Sets up, ticks and takes down the playback of one battle. `Refresh` takes a room and, for the
 * first one, builds the managers that the rest relies on; further rooms update the same units.
 * `LoadCommonResource` registers the handlers and loads the shared assets, after which
 * `ShowCurrentWaves` can reach `OnWaveChange` through the event. `UpdateState` drives the helpers
 * and then the state machine, and `Unload` returns the battle to a point from which `Refresh` can
 * build it anew.
 */
#include "battle/flow/BattleViewCtrl.h"

#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/MaterialLoadEvent.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "battle/attacks/HitStopCtrl.h"
#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleBuffBase.h"
#include "battle/buffs/global/GlobalBuffMgr.h"
#include "battle/Events.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/counters/TotalDamageShowCtrl.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/BattleHero.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "queries/TableParticleBlo.h"
#include "render/lighting/ShadowManager.h"

namespace {
constexpr int commonParticleIds[] = {18, 379};
constexpr const char* commonMaterials[] = {"TransparentSkillIcon", "TransparentSkillIconColorness", "imageGray"};
constexpr const char* defaultResources[] = {"model_skill", "default_hitstop_curve", "default_projectile_curve",
                                            "default_win_anim", "default_win_anim_ctrl"};
// The number is how many copies are registered with the pool.
constexpr std::pair<const char*, int> pooledPopupTexts[] = {{"restobundle/Prefab/PopupText/DamageTip", 8},
                                                            {"restobundle/Prefab/PopupText/ShieldTip", 1},
                                                            {"restobundle/Prefab/PopupText/OneCharacter", 8}};
}

BattleViewCtrl::BattleViewCtrl(BattleViewManager& manager) : manager(manager) {}
// Defined here because the header only declares some types held by `unique_ptr`, and deleting them
// needs their full definitions.
BattleViewCtrl::~BattleViewCtrl() = default;

IBattleMessageLayer& BattleViewCtrl::Layer() const { return *manager.connectLayer; }
BattlePanel* BattleViewCtrl::Panel() const { return manager.battlePanel; }

void BattleViewCtrl::Refresh(const msg::Ref<msg::FightRoom>& data) {
  // Only when there are no managers yet. Building them again for a later room would lose the units
  // that it is meant to refresh.
  if (!unitManager) InitFightTemplate();
  fightSceneId = data->mapId;
  plotId = data->plotId;
  unitManager->Init(data);
  initSequential = data->seq;
  // Emptied first, since `UpdateSequential` ignores an absent order and would leave that of the
  // previous room.
  curSequential = {};
  curSequential.UpdateSequential(data->seq);
  roundNum = data->roundNum;
  maxRoundNum = data->maxRoundNum;
  isEnterAnimationShow = data->hasAnimation > 0;
  // Valid only after `unitManager->Init`, which finds the player's own role.
  isSelfWatcher = !GetMySelfRole();
  battleCameraType = data->cameraType;
  SetFightSkipType();
}

void BattleViewCtrl::InitFightTemplate() {
  unitManager = std::make_unique<BattleUnitManager>(*this);
  globalBuffMgr = std::make_unique<GlobalBuffMgr>();
  allBlocks.clear();
  // Places count from 1, and each adds its left block and then its right one. Place 3 is thus at
  // index 4 on the left and 5 on the right.
  for (int fpId = 1; fpId <= FPosition::MAX_COL_NUM * FPosition::MAX_ROW_NUM; ++fpId) {
    allBlocks.emplace_back(fpId, FightCampEnum::Left);
    allBlocks.emplace_back(fpId, FightCampEnum::Right);
  }
  InitCtrls();
}

void BattleViewCtrl::InitCtrls() {
  particleCtrl = std::make_unique<ParticleCtrl>(manager.node);
  hitStopCtrl = std::make_unique<HitStopCtrl>(*this);
  timeoutMgr = std::make_unique<BattleTimeoutMgr>();
  totalDamageShowCtrl = std::make_unique<TotalDamageShowCtrl>();
}

// The helpers are missing before the first room, hence the checks. Units tick before the state
// machine, so a summon that has finished loading is shown before the state runs.
void BattleViewCtrl::UpdateState() {
  if (particleCtrl) particleCtrl->Tick(TheClock().delta);
  // Uses unscaled time, so a changed time scale does not stretch the hit stop.
  if (hitStopCtrl) hitStopCtrl->Tick(TheClock().unscaledDelta);
  if (timeoutMgr) timeoutMgr->Tick();
  if (totalDamageShowCtrl) totalDamageShowCtrl->Update();
  if (unitManager) unitManager->Tick();
  FsmControllerBase::UpdateState();
}

void BattleViewCtrl::LoadCommonResource() {
  RegistHandler();
  LoadCommonResourceWithoutUIEvent();
}

void BattleViewCtrl::LoadCommonResourceWithoutUIEvent() {
  // The list doubles as the mark that loading was done. A second call would otherwise take a
  // second reference to each asset.
  if (!commonAssets.empty()) return;
  LoadEventManager& loads = *manager.loadEventManager;
  for (const int id : commonParticleIds) manager.LoadParticle(id);
  loads.SendEvent<AudioLoadEvent>(std::string("Bodyfall_Carpet2"));
  for (const char* name : commonMaterials) loads.SendEvent<MaterialLoadEvent>(fmt::format("CommonMaterial/{}", name));
  for (const auto* row : TableParticleBlo::GetAllCommonMaterial()) {
    if (!row->MaterialName.empty()) loads.SendEvent<MaterialLoadEvent>(fmt::format("Materials/{}", row->MaterialName));
  }
  RealLoadCommonResource();
}

void BattleViewCtrl::RealLoadCommonResource() {
  // Each path is noted as it is loaded, so that unloading gives back exactly these.
  const auto load = [this](const std::string& path) {
    commonAssets.push_back(path);
    AssetManager::Instance().LoadAssetImmediately(path);
  };
  for (const char* name : defaultResources) load(fmt::format("restobundle/BattleDefaultRes/{}", name));
  for (const auto& [path, copies] : pooledPopupTexts) {
    load(path);
    GameObjectPoolManager::Instance().RegisterBundleObject(path, copies);
  }
}

void BattleViewCtrl::RealUnLoadCommonResource() {
  if (commonAssets.empty()) return;
  // The pool lets go of the prefabs before their assets are unloaded.
  for (const auto& [path, copies] : pooledPopupTexts) GameObjectPoolManager::Instance().UnregisterBundleObject(path);
  // The exchange leaves the list empty, so a repeated unload does nothing and the next battle
  // loads again.
  for (const std::string& path : std::exchange(commonAssets, {})) AssetManager::Instance().UnloadAsset(path);
}

void BattleViewCtrl::LoadUnitResources() {
  for (BattleHero* hero : GetTotalBattleHeros()) {
    // Units that are loading or loaded already are left alone, so this may be called again after a
    // further room.
    if (hero->loadState == UnitLoadState::NotLoaded) hero->LoadResource();
  }
}

void BattleViewCtrl::ShowCurrentWaves() {
  for (const FightCampEnum camp : bothCamps) {
    // Goes through the event rather than a direct call, so the handlers must be registered before.
    // The `false` means no entrance.
    EventManager::TriggerEvent(CommonEvent::ON_FIGHT_WAVE_UPDATE, GetWaveNum(camp), camp, false);
  }
}

// Once, also where the battle is joined again.
bool BattleViewCtrl::RegistHandler() {
  using namespace CommonEvent;
  // Drops what an earlier call registered, or one click would be handled twice.
  lasting.End();
  if (const Handle<BattlePanel> panel = Panel()) {
    panel->Listen();
    lasting.Add([panel] {
      // The panel may be gone by the time the scope ends, so the handle is tested again.
      if (panel) panel->Lasting().End();
    });
  }
  On(ON_SKILL_GROUP_CHANGE, &BattleViewCtrl::ChangeSkillGroup);  // raised by panels that have a switch for it
  On(ON_SKILL_BUTTON_CLICK, &BattleViewCtrl::OnSkillButtonClick);
  On(ON_FIGHT_AUTO_SET_REQUEST, &BattleViewCtrl::OnAutoButtonClick);
  On(ON_FIGHT_AUDO_SET, &BattleViewCtrl::OnAutoStateSet);
  On(ON_FIGHT_SPEED_SET, &BattleViewCtrl::SetFightSpeed);
  On(ON_FIGHT_SKIP_REQUEST, &BattleViewCtrl::Skip);
  On(ON_FIGHT_WAVE_UPDATE, &BattleViewCtrl::OnWaveChange);
  On(ON_FIGHT_EXIT_REQUEST, &BattleViewCtrl::Exit);
  return true;
}

// False if nothing was registered.
bool BattleViewCtrl::UnRegisterHandler() {
  if (lasting.IsEmpty()) return false;
  lasting.End();
  return true;
}

// The order matters: queued actions go first, and the units are cleared while their manager still
// exists.
void BattleViewCtrl::Unload() {
  heroOnceAction.clear();
  if (particleCtrl) particleCtrl->Clear();
  if (hitStopCtrl) hitStopCtrl->Unload();
  Destroy(winObj.Get());
  ResetSpecialSceneLightAnim();
  if (!ShadowManager::Instance().node.Active()) ShowSceneObj();  // it ends in the middle of a skill
  // Must be called explicitly, since destroying the manager alone would leave the unit nodes in
  // the scene.
  if (unitManager) unitManager->Unload();
  if (globalBuffMgr) globalBuffMgr->Clear();
  // Null tells the next `Refresh` to build everything anew, and makes the queries answer as if
  // there were no battle.
  unitManager = nullptr;
  globalBuffMgr = nullptr;
  RealUnLoadCommonResource();
  UnRegisterHandler();
  isFirstRoundOperate = false;
  skipType = FightSkipType::None;
  skipArgsValue = 0;
  // Back to the value it has before a battle begins.
  fightBeginTime = -1;
}

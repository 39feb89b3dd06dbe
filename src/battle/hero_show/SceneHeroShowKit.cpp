/*
 * Stages one skill of one hero. LoadURResources makes the hero and asks for the assets, OnFrame
 * waits for them and then builds the close-up's rig, and PlayHero starts camera, motion, particles
 * and sound together. The end of the close-up leads to OnSkillCloseUpOver, which plays the win
 * shot, and the end of that to OnWinOver and the page's callback. The load state goes from Idle
 * over Loading to Ready, and OnDestroy gives back the loads and the camera.
 */
#include "battle/hero_show/SceneHeroShowKit.h"

#include "assets/AssetManager.h"
#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/GameObjectLoadEvent.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "base/AnyOf.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/hero_show/SceneHeroWinCam.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "battle/results/WinAnimator.h"
#include "battle/units/Battlefield.h"
#include "framework/audio/AudioTool.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"

// Effects find the kit by its static handle, which names the one created last, and not by a walk
// up from their node. This counts on one kit at a time.
LoadEventManager& SceneHeroParticleCell::Loads() const {
  return Handle(SceneHeroShowKit::Instance())->loadEventManager;
}

// The part has to stand under a kit, as the result is used without a check.
LoadEventManager& SceneHeroShowKit::LoadsAbove(const Node& part) {
  return Handle(part.GetAbove<SceneHeroShowKit>())->loadEventManager;
}

void SceneHeroShowKit::OnCreate() {
  instance = this;
  auto& assets = AssetManager::Instance();
  for (const char* path : {CloseUpPath, WinAnimator::Path}) {
    if (!assets.LoadAssetImmediately<Template>(path)) continue;
    // The reference is taken before the load's own hold is let go, so the rig stays loaded in
    // between. A path that cannot be loaded is skipped.
    rigs.emplace_back(path);
    assets.UnloadAsset(path);
  }
  loadEventManager.Initialize(*this);
}

bool SceneHeroShowKit::LoadURResources(int heroId, int skillId) {
  const int modelId = TableHeroBlo::GetHeroDefaultModelId(heroId);
  const TableSailorSkill* skill = TableSailorBlo::GetTableSailorSkill(skillId);
  // Checked before anything is stored, so a refused call leaves a show that is already there
  // untouched.
  if (!skill || modelId == 0 || SceneHero) return false;
  m_SailorSkillData = skill;

  // Every load sent to this manager from here to EndCatchLoadEvents is recorded. That list is what
  // the show waits for and what OnDestroy unloads, so a new request belongs between the two calls.
  loadEventManager.BeginCatchLoadEvents();
  SceneHero = MakeNode(fmt::format("hero_{}", heroId), &node).Add<SceneHeroCell>();
  SceneHero->LoadDefaultModel(modelId);
  SceneHero->LoadSkillAnimation(skill->SailorSkillAnimationId, 0);
  TakeBattleCamera();
  if (skill->IsSpecialCam > 0) loadEventManager.SendEvent<GameObjectLoadEvent>(std::string(skill->SpecialCamUrl));
  LoadSounds(heroId);
  LoadEffects();
  // The light's animation goes to the battle's own manager. It is therefore not in the recorded
  // list, and the show neither waits for it nor unloads it.
  if (const auto& ofBattle = BattleViewManager::Instance().loadEventManager) {
    ofBattle->SendEvent<AniCtrlLoadEvent>(std::string(skill->SpecialLightAnimResPath));
  }
  m_ResLoadEvents = *loadEventManager.GetCatchLoadEvents();
  loadEventManager.EndCatchLoadEvents();
  m_LoadState = LoadState::Loading;
  return true;
}

void SceneHeroShowKit::TakeBattleCamera() {
  auto& cameras = CameraTools::Instance();
  cameras.SwitchBattleCamera(BattleCameraStyle::Normal);
  m_BattleCamera = cameras.battleCameraSelector().GetBattleCameraObj();
  if (!m_BattleCamera) return;
  m_BattleCamera->Init(&node);
  m_BattleCamera->SwitchBattleCameraState(BattleCameraState::Rounding);
  // The camera is set up but stays off until PlayHero turns it on.
  m_BattleCamera->mainCamera()->SetEnabled(false);
}

void SceneHeroShowKit::LoadSounds(int heroId) {
  m_AudioCell.emplace(m_SailorSkillData->Audio, m_SailorSkillData->SkillId);
  for (const auto& task : m_AudioCell->GetAllTasks()) loadEventManager.SendEvent<AudioLoadEvent>(task.audioName);
  // One cheer is picked now and not when it sounds, because only the picked one is loaded. With
  // "a,b" either a or b ends up in WinSound, and PlayWinSound plays that same one.
  const auto cheers = text::Split(tableHeroDao.GetById(heroId)->winSound, ",");
  if (!cheers.empty()) WinSound = AnyOf(cheers);
  loadEventManager.SendEvent<AudioLoadEvent>(WinSound);
}

void SceneHeroShowKit::LoadEffects() {
  const auto add = [this](const auto& effects, const auto& bones, bool isBindBone) {
    // Effects and bones are paired by index up to the shorter list: three effects with two bones
    // give two pairs, and the third effect is not loaded. The first list is bound to its bones,
    // the second only starts at their place.
    for (size_t i = 0; i < std::min(effects.size(), bones.size()); ++i) {
      m_SkillParticleDatas.push_back({effects[i], std::string(bones[i]), isBindBone});
      loadEventManager.SendEvent<ParticleLoadEvent>(int{effects[i]});
    }
  };
  add(m_SailorSkillData->Effects, m_SailorSkillData->EffBones, true);
  add(m_SailorSkillData->WEffects, m_SailorSkillData->WEffBones, false);
}

void SceneHeroShowKit::OnFrame() {
  if (!IsReady() && IsLoadResourceComplete()) OnLoadResourceComplete();
  if (m_AudioCell) m_AudioCell->Tick();
  m_ParticleCtrl.Tick();
}

bool SceneHeroShowKit::IsLoadResourceComplete() {
  if (m_LoadState != LoadState::Loading) return IsReady();
  for (const LoadEventBase* load : m_ResLoadEvents) {
    // Sounds are not waited for, so a slow or failed one does not hold up the show. The walk ends
    // at the first other load that is not complete, so a failure behind a pending load is told
    // only after that one is done.
    if (load->GetEventType() == LoadEventType::AUDIO || load->IsLoadComplete()) continue;
    if (load->IsLoadFailed()) OnResourcesLoadError();
    return false;
  }
  return true;
}

Node* SceneHeroShowKit::CopyOfRig(const std::string& path) {
  const auto rig = AssetManager::Instance().GetAsset<Template>(path);
  if (!rig) return nullptr;
  Node& copy = Copy(*rig, &node);
  Battlefield::Put(copy, node);
  return &copy;
}

// Tried again each frame until nothing is missing, so the close-up's rig is made last.
void SceneHeroShowKit::OnLoadResourceComplete() {
  SceneHero->OnLoadResoruceComplete();
  const SailorAnimation* body = SceneHero->GetAnimationCtrl();
  auto* binder = node.Get<MutiAnimatorBinder>();
  // The binder has to be put on the kit's node by whoever builds the stage. Without it the state
  // stays at Loading.
  if (!body || !binder) return;
  binder->Init(body->anim());

  Node* rig = CopyOfRig(CloseUpPath);
  SkillSpecialView = rig ? rig->Get<SkillSpecialViewCtrl>() : nullptr;
  // The copy is destroyed again, or each new try would leave one more on the stage.
  if (!SkillSpecialView) return Destroy(rig);
  // A skill may turn the hero into other models that bring shots of their own. They are merged
  // into the one view, so PlaySkill can find them whichever model is shown.
  for (const auto& [modelId, cell] : SceneHero->allModelCells) {
    const auto* own = cell->skillAniMounter ? cell->skillAniMounter->Get<SkillSpecialViewCtrl>() : nullptr;
    if (own) SkillSpecialView->Merge(*own);
  }
  SkillSpecialView->Init(m_BattleCamera);
  m_LoadState = LoadState::Ready;
}

// Call it once IsReady holds. Before that there is no SkillSpecialView, PlayCameraAnimation
// returns without arranging an end, and OnSkillCloseUpOver would not follow. The check for the
// hero also covers the skill row and the audio, which the same LoadURResources call sets.
void SceneHeroShowKit::PlayHero() {
  OnShowBegin();
  if (!SceneHero) return;
  if (m_BattleCamera) m_BattleCamera->mainCamera()->SetEnabled(true);
  PlayCameraAnimation();
  SceneHero->PlaySkillAnimation(m_SailorSkillData->SailorSkillAnimationId, false);
  PlaySkillParticle();
  m_AudioCell->Play();
}

// The shot goes by the name of the skill's first motion. If the row has transformations,
// AnimationInfo is the id of a list of steps and not of a motion: with AnimationInfo 7 and a first
// step whose FromMAId is 12, the name is that of motion 12. A missing row gives an empty name.
std::string SceneHeroShowKit::CloseUpName() const {
  const auto* row = TableSailorModelBlo::GetTableSailorSkillAnimation(m_SailorSkillData->SailorSkillAnimationId);
  if (!row) return {};
  int motionId = row->AnimationInfo;
  if (row->IsHaveTrans > 0) {
    const auto steps = TableSailorModelBlo::GetTableSailorModelTransTasks(row->AnimationInfo);
    if (steps.empty()) return {};
    motionId = steps.front()->FromMAId;
  }
  const auto* motion = TableSailorModelBlo::GetTableSailorModelAnimation(motionId);
  return motion ? std::string(motion->AniName) : "";
}

void SceneHeroShowKit::PlayCameraAnimation() {
  if (!SkillSpecialView) return;
  const TableSailorSkill& skill = *m_SailorSkillData;
  const Callback<void()> onEnd{this, &SceneHeroShowKit::OnSkillCloseUpOver};
  const bool hasShot = SkillSpecialView->PlaySkill(CloseUpName(), skill.IsSpecialCam > 0, skill.SpecialCamUrl,
                                                   skill.CamRevertType > 0, false, onEnd, skill.ModifyRotationY == 0);
  if (!hasShot) return CallLater(static_cast<float>(skill.SkillLength), onEnd);  // or the page would wait for ever
  // Told only if a shot plays, while OnSkillCloseUpOver tells the model of the end in either case.
  if (SceneHero->curModelCell) SceneHero->curModelCell->OnSpecialCameraOn();
}

void SceneHeroShowKit::PlaySkillParticle() {
  for (const ParticleCellData& effect : m_SkillParticleDatas) {
    // Kept by handle, so that PlayParticleOver can end those that still run.
    if (ParticleObj* cell = PlayParticle(effect, true, layers::SceneParticle)) loopObjCache.emplace_back(*cell);
  }
}

ParticleObj* SceneHeroShowKit::PlayParticle(const ParticleCellData& effect, bool isBindRotate, int layer) {
  ModelRenderKit* kit = SceneHero ? SceneHero->GetModelRenderKit() : nullptr;
  if (!kit) return nullptr;
  // A bound effect is handed to the model's kit with its bone. The others get the bone's place and
  // rotation as they are at this moment, measured from the stage.
  if (effect.isBindBone) {
    return kit->PlayParticle<SceneHeroParticleCell>(effect.particleId, effect.boneName, effect._offset, {}, layer,
                                                    effect.args);
  }
  const Node& bone = *kit->GetBoneByName(effect.boneName);
  const Vec3 place = node.ToLocal(bone.Position()) + effect._offset;
  // Undoing the stage's rotation leaves what the bone adds to it: on a stage turned by 90 degrees,
  // a bone at 120 about the same axis gives 30.
  const Vec3 euler = isBindRotate ? (node.Rotation().Inverse() * bone.Rotation()).ToEuler() : Vec3();
  return m_ParticleCtrl.PlayParticle<SceneHeroParticleCell>(effect.particleId, {}, place, euler, layer);
}

void SceneHeroShowKit::PlayParticleOver() {
  for (const ParticlePlaying& playing : std::exchange(loopObjCache, {})) {
    // An effect may have ended by itself since, which leaves its handle empty.
    if (ParticleObj* cell = playing.Get()) cell->InValid();
  }
}

Node* SceneHeroShowKit::CreateWinAnimator() { return CopyOfRig(WinAnimator::Path); }

void SceneHeroShowKit::OnSkillCloseUpOver() {
  // The page is told before the hero is looked at, so a callback that removes the hero ends the
  // show here.
  OnSkillCloseUpOverCompleted();
  if (!SceneHero) return;
  if (SceneHero->curModelCell) SceneHero->curModelCell->OnSpecialCameraOff();
  SceneHero->Reset();
  // The win rig is made once and used again by later shows. Without one the show goes straight to
  // OnWinOver, so the page still hears of its end.
  if (Node* rig = winCamera ? nullptr : CreateWinAnimator()) (winCamera = rig->Add<SceneHeroWinCam>())->Init();
  if (!winCamera) return OnWinOver();
  winCamera->PlayWin(*this, {this, &SceneHeroShowKit::OnWinOver}, {this, &SceneHeroShowKit::PlayWinSound});
  const ModelRenderKit* kit = SceneHero->GetModelRenderKit();
  if (auto* materials = kit ? kit->GetModelMaterialKit() : nullptr) materials->ResetAllMaterial();
}

void SceneHeroShowKit::PlayWinSound() const {
  if (!WinSound.empty()) AudioTool::Instance().PlayAudioEffect(WinSound);
}

void SceneHeroShowKit::OnWinOver() {
  // The skill's effects are left to run through the win shot and are ended only here.
  PlayParticleOver();
  OnWinCameraShowCompleted();
}

// Describes the hero as the target of a battle camera; without a model the arguments stay at their
// defaults.
DoSkillArgs SceneHeroShowKit::GenerateDoSkillArgs() const {
  ModelRenderKit* kit = SceneHero ? SceneHero->GetModelRenderKit() : nullptr;
  if (!kit) return {};
  const TableSailorSkill& skill = *m_SailorSkillData;
  DoSkillArgs args{.cameraShowType = static_cast<SkillCameraEnum>(skill.CameraClass),
                   .heightFixValue = static_cast<float>(skill.CameraSelectRuleHeightFix),
                   .aboutFixValue = static_cast<float>(skill.CameraSelectRuleAboutFix),
                   .updownFixValue = static_cast<float>(skill.CameraSelectRuleUpDownFix),
                   .isCameraFix = skill.IsCameraDynamic < 1};
  args.source.kit = kit;
  args.source.sourceObj = node;
  PositionItem& hero = args.posItems.emplace_back();
  // The hero's place on the stage is read as a place in the battle view, and turned into world
  // space from there.
  hero.worldPosition = BattleViewManager::Instance().node.ToWorld(SceneHero->node.LocalPosition());
  // The width is a diameter and the height follows the model's scale: a radius of 0.5 gives a
  // width of 1, and a height of 1.8 at scale 1.5 gives 2.7.
  hero.width = 2 * kit->ModelRaidus();
  hero.height = kit->ModelHeight() * kit->node.LocalScale().y;
  return args;
}

void SceneHeroShowKit::OnDestroy() {
  // The hero and the effects go first, since they use what the loads below hold.
  if (SceneHero) SceneHero->Clear();
  m_ParticleCtrl.Clear();
  for (LoadEventBase* load : std::exchange(m_ResLoadEvents, {})) load->Unload();
  loadEventManager.Uninitialize();
  // The camera was taken only if a load had begun, so a kit still Idle leaves it alone.
  // CameraTools may also be gone already when everything is torn down.
  if (std::exchange(m_LoadState, LoadState::Idle) == LoadState::Idle || !CameraTools::Exists()) return;
  if (m_BattleCamera) CameraTools::Instance().battleCameraSelector().Clear();
  CameraTools::Instance().SwitchSceneCamera(false, true);
}

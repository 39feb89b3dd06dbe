/*
 * Shows the extra model that a buff puts beside a unit, from the request for its assets until it
 * is handed back. Init picks the table row and LoadResource asks for the model; OnFrame then polls
 * until owner and requests are finished, after which the model is taken, placed and tied to the
 * owner's animations. Those arrive in OnAnimPlay, which shrinks or restores the follower's node,
 * while special cameras hide or rescale the model below it. Init has to come first, because the
 * other steps read the row it sets.
 */
#include "battle/units/BattleHeroFollower.h"

#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ModelLoadEvent.h"
#include "base/Text.h"
#include "battle/cameras/CameraItems.h"
#include "battle/flow/BattleUnitManager.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/units/Battlefield.h"
#include "engine/animation/Animator.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "ui/tweens/UGUITweens.h"

namespace {
constexpr const char* followerAnimations = "anim";
constexpr float shrinkSeconds = 0.3f;

// Lists in the table may be shorter than the one they accompany; the missing entries read as the
// given default.
std::string_view EntryOr(std::span<const std::string_view> list, size_t index, std::string_view other) {
  return index < list.size() ? list[index] : other;
}
}

void BattleHeroFollower::Init(BattleHero& hero, int buffSummonId, BattleHero* mainTarget, std::string_view defaultAni) {
  static const TableBuffViewSummon unknown;
  // An unknown id gets a shared empty row, so after Init the row can be read without a null check.
  const auto* row = TableBuffBlo::GetTableBuffViewSummon(buffSummonId);
  dictBuffSummon = row ? row : &unknown;
  ownHero = hero;
  attackMainTarget = mainTarget;
  defaultAniName = defaultAni;
}

void BattleHeroFollower::LoadResource() {
  resLoadEvents.Take(
      [&] { Battlefield::Loads().SendEvent<ModelLoadEvent>(dictBuffSummon->modelId, followerAnimations); });
  loadState = UnitLoadState::Loading;
}

bool BattleHeroFollower::IsLoadResourcecomplete() const {
  // The owner has to be complete first, since placing needs its bones and TakeModel binds to an
  // animator binder on its node.
  if (!ownHero || !ownHero->IsLoadResourceComplete()) return false;
  // Failed requests count as finished too, so a follower can become Loaded with no instModel. That
  // is why later steps test it.
  return isLoaded() || (loadState == UnitLoadState::Loading && resLoadEvents.AreFinished());
}

void BattleHeroFollower::OnFrame() {
  if (!isLoaded() && IsLoadResourcecomplete()) OnLoadResourceComplete();
}

void BattleHeroFollower::OnLoadResourceComplete() {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(dictBuffSummon->modelId);
  // Both scales multiply: 1.5 in the buff's row and 0.8 in the model's give 1.2. Without a model
  // row the second factor is 1.
  modelScale = dictBuffSummon->modelScale * FieldOr(model, &TableSailorModel::ModelScale, 1);
  TakeModel();
  loadState = UnitLoadState::Loaded;
  // A special camera that started during loading found no model to act on, so its remembered state
  // is applied now.
  if (isInSpecialCamera) OnSpecialCameraOn(isInSpecialCamera_self);
}

void BattleHeroFollower::TakeModel() {
  const auto& row = *dictBuffSummon;
  const auto* loaded = Battlefield::Loads().GetLoadEvent<ModelLoadEvent>(row.modelId, followerAnimations);
  auto* units = Battlefield::Units();
  if (!loaded || !units) return;
  // With isStatic above 0, a model already registered for this row and camp is shared instead of
  // spawning another.
  Node* shared = row.isStatic > 0 ? units->GetBattleHeroFollowerModel(row.id, ownHero->camp) : nullptr;
  instModel = shared ? shared : loaded->SpawnModel();
  if (!instModel) return;
  units->AddBattleHeroFollowerModel(*instModel, row.id, ownHero->camp);
  // Places the follower's node, then sets the model below it at zero. The scale goes on the model
  // and not the node, so tweening the node to zero and back to one leaves modelScale untouched.
  ResetFollowerModelTrans();
  Battlefield::Put(*instModel, node, {}, {}, modelScale);
  // A shared model has been initialized by the follower that spawned it and must not make its
  // entrance again.
  if (!shared) Appear(ModelRenderKit::Of(*instModel, row.modelId));

  Animator* animator = instModel->GetBelow<Animator>(true);
  if (!animator) return;
  // Animation goes on even while the model is out of view, which keeps it in step with the owner.
  animator->SetCulling(Animator::Culling::AlwaysAnimate);
  ownHero->node.GetOrAdd<MutiAnimatorBinder>().BindAnimator(
      *animator, row.syncAnimLevel, text::Split(std::string(row.forceSyncAnimConfig), ",", text::Empty::Drop),
      {this, &BattleHeroFollower::OnAnimPlay});
}

void BattleHeroFollower::Appear(ModelRenderKit& kit) {
  const auto& row = *dictBuffSummon;
  kit.Initialize();
  Play(row.apppearAniName.empty() ? defaultAniName : row.apppearAniName);
  // Both lists must have entries for particles to play at all. Given three particles and one bone
  // name, the second and third go to "root"; a missing offset becomes zero.
  if (row.BuffParticleBoneName.empty() || row.BuffOffset.empty()) return;
  for (size_t i = 0; i < row.BuffParticle.size(); ++i) {
    kit.PlayParticle(row.BuffParticle[i], EntryOr(row.BuffParticleBoneName, i, "root"),
                     Battlefield::VectorOf(EntryOr(row.BuffOffset, i, "")));
  }
}

void BattleHeroFollower::Play(std::string_view aniName) {
  if (auto* animation = instModel->Get<SailorAnimation>()) animation->Play(aniName);
}

void BattleHeroFollower::Clear() {
  // The model goes back before its load references are released, as it still uses what they
  // loaded.
  if (instModel) GiveModelBack();
  instModel = nullptr;
  resLoadEvents.Release();
  loadState = UnitLoadState::NotLoaded;
}

void BattleHeroFollower::GiveModelBack() {
  Animator* animator = instModel->GetBelow<Animator>(true);
  // Undoes the binding made in TakeModel, so that the owner's binder keeps no animator of a
  // returned model. The owner itself may be gone by now.
  if (animator && ownHero) ownHero->node.GetOrAdd<MutiAnimatorBinder>().RemoveAnimator(animator);
  if (auto* units = Battlefield::Units(); units && !units->RemoveBattleHeroFollowerModel(*instModel)) {
    // A shared model below this node would be destroyed with it, so it moves to the field's centre
    // node first.
    if (instModel->Parent() == &node) instModel->SetParent(&Battlefield::Centre());  // others still show it
    return;
  }
  if (auto* kit = instModel->Get<ModelRenderKit>()) kit->UnInitialize();
  ModelLoadEvent::UnSpawnModel(instModel);
}

void BattleHeroFollower::ResetFollowerModelTrans() {
  if (!IsLoadResourcecomplete()) return;
  switch (SFStandPosType{dictBuffSummon->standPosType}) {
    case SFStandPosType::ON_TARGET: return StandOnBone(ownHero);
    case SFStandPosType::ON_ATTACK_MAIN_TARGET: return StandOnBone(attackMainTarget);
    case SFStandPosType::RELATIVE_TARGET:
      // Copies the owner's place once, below the field's centre. The two bone cases instead hang
      // the node on a bone, which carries it along.
      return Battlefield::Put(node, Battlefield::Centre(), ownHero->node.LocalPosition(), ownHero->node.LocalEuler());
    case SFStandPosType::TARGET_CAMP: return StandInCamp(ownHero->camp);
    case SFStandPosType::TARGET_ENEMY_CAMP: return StandInCamp(CommonMethod::GetOppoCamp(ownHero->camp));
  }
}

void BattleHeroFollower::StandOnBone(const BattleHero* bearer) {
  auto* kit = bearer ? bearer->GetModelRenderKit() : nullptr;
  if (!kit) return;
  // The argument reads as bone, "#", offset. If it does not split into exactly two parts, both
  // count as empty and the offset becomes zero.
  auto boneAndOffset = text::Split(dictBuffSummon->standPosArgs, "#");
  if (boneAndOffset.size() != 2) boneAndOffset = {"", ""};
  Battlefield::Put(node, *kit->GetBoneByName(boneAndOffset[0]), Battlefield::VectorOf(boneAndOffset[1]));
}

void BattleHeroFollower::StandInCamp(FightCampEnum camp) {
  const Vec3 offset = Battlefield::VectorOf(dictBuffSummon->standPosArgs) * ViewPositionCalc::GetPositionScale();
  Battlefield::Put(node, Battlefield::Centre(), ViewPositionCalc::GetCampCenterPosition(camp, offset),
                   CommonMethod::GetDefaultStandEuler(camp));
}

void BattleHeroFollower::OnAnimPlay(const std::string& aniName) {
  // Any animation missing from HideAniName brings the follower back. The check of isScaleOff keeps
  // a second hiding animation from restarting the tween and its particle.
  if (std::ranges::count(dictBuffSummon->HideAniName, aniName) == 0) return ScaleOn();
  if (!isScaleOff) ScaleOff();
}

void BattleHeroFollower::ScaleOff() {
  isScaleOff = true;
  ScaleTo(Vec3::zero);
}

void BattleHeroFollower::ScaleOn() {
  // Acts only if it was shrunk, since OnAnimPlay calls this for every ordinary animation.
  if (std::exchange(isScaleOff, false)) ScaleTo(Vec3::one);
}

void BattleHeroFollower::ScaleTo(Vec3 scale) {
  UGUITweenScale::Begin(node, shrinkSeconds, scale);
  auto* kit = instModel ? instModel->Get<ModelRenderKit>() : nullptr;
  // The particle accompanies both shrinking and returning; an id below 1 means there is none.
  if (!kit || dictBuffSummon->HideParticle < 1) return;
  const int layer = IsShowInSpecialCamera() ? layers::SceneParticle : layers::FightBuffParticle;
  kit->PlayParticle(dictBuffSummon->HideParticle, "root", {}, {}, layer);
}

void BattleHeroFollower::OnSpecialCameraOn(bool isSelf) {
  // Both flags are kept even without a model, for OnLoadResourceComplete to apply later.
  isInSpecialCamera = true;
  isInSpecialCamera_self = isSelf;
  if (!instModel) return;
  if (isSelf && IsShowInSpecialCamera()) {
    // The close-up shows the model at its plain size; OnSpecialCameraOff puts modelScale back.
    instModel->SetLocalScale(Vec3::one);
  } else {
    instModel->SetActive(false);
  }
}

void BattleHeroFollower::OnSpecialCameraOff() {
  isInSpecialCamera = false;
  if (!instModel) return;
  instModel->SetActive(true);
  instModel->SetLocalScale(Vec3::one * modelScale);
  Play(defaultAniName);
}

bool BattleHeroFollower::IsShowInSpecialCamera() const { return dictBuffSummon->IsShowInSpecialCam > 0; }
bool BattleHeroFollower::IsInvolvedByCameraWhenSkillCast() const { return dictBuffSummon->IsInvolveByCamera > 0; }
int BattleHeroFollower::GetBuffSummonId() const { return dictBuffSummon->id; }

bool BattleHeroFollower::IsBindInModel() const {
  return SFStandPosType{dictBuffSummon->standPosType} == SFStandPosType::ON_TARGET;
}

ModelItem BattleHeroFollower::GetModelItem() const {
  ModelItem item = ownHero->GetModelItem();
  // Gives the follower an id derived from its owner's: uid 7 with row 12 becomes 7 * 10 + 12 = 82.
  // The kit stays none until the model is there.
  item.uid = item.uid * 10 + dictBuffSummon->id;
  item.kit = instModel ? instModel->Get<ModelRenderKit>() : nullptr;
  item.sourceObj = node;
  return item;
}

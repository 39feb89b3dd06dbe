/*
 * Keeps a hero's piece, its entity, its battle model and its panel in step. `Init` links the piece
 * to its logic and must come before `Load`, which loads the entity and opens the panel. The battle
 * model arrives later through `SetHeroIns`; until then what concerns it is skipped. Its place is
 * not taken from the piece by itself, so `SetTransform` copies it over. Each frame turns the piece
 * the way it moved and then runs the hero's state machine.
 */
#include "features/war_chess/units/WCBehaviourHero.h"

#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"
#include "features/war_chess/units/WCUIHero.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableConfig.h"

template ClassInfo& ClassInfo::Of<WCBehaviourHero>();
static Class<WCBehaviourHero> warChessHeroEntry{"WCBehaviourHero"};

void WCBehaviourHero::Init(WCUnitHero& piece) {
  constexpr float walkingSpeed = 10;
  heroLogic = piece;
  aStarAgent->SetData(piece, walkingSpeed);
}

WCEntityHero& WCBehaviourHero::Entity() {
  // Created at first need and then reused, so a change of hero loads into the same entity.
  if (!entityGameObj) entityGameObj = WCEntityManager::CreateEntity<WCEntityHero>(*actorRoot);
  return *entityGameObj;
}

void WCBehaviourHero::LoadEntity() {
  Entity().SetData(heroLogic->heroId, {heroLogic.Get(), &WCUnitHero::OnHeroLoaded});
  Entity().Load();
}

void WCBehaviourHero::Load() {
  LoadEntity();
  OpenPanel();
}

void WCBehaviourHero::OpenPanel() { sceneUI = dynamic_cast<WCUIHero*>(OpenSceneUI("WCUIHero", heroLogic)); }

// Starts from where the piece stands, so the first frame does not take its placing for a step.
void WCBehaviourHero::OnStart() { lastPosition = node.Position(); }

void WCBehaviourHero::OnFrame() {
  if (!heroLogic) return;
  // After the exchange `before` holds the old place and `lastPosition` the new one. From (2, 0, 3)
  // to (2.2, 0, 3) the way is (0.2, 0, 0). A piece that stands still keeps its direction, because
  // a zero way would turn it back to how it was made.
  if (const Vec3 before = std::exchange(lastPosition, node.Position()); before != lastPosition) {
    SetDirection(lastPosition - before);
  }
  // In other states the model is left where it was put, for instance by `SetHeroVisible`.
  if (heroLogic->GetHeroState() == WCHeroState::Move) SetTransform();
  heroLogic->Fsm.UpdateState();
}

void WCBehaviourHero::SetPostion(const Vec3& pos) {
  // The piece has to move first, since `SetTransform` reads its new place.
  WCBehaviourBase::SetPostion(pos);
  SetTransform();
}

void WCBehaviourHero::SetTransform() {
  if (!battleHero) return;
  battleHero->node.SetPosition(node.Position());
  battleHero->node.SetLocalRotation(actorRoot->LocalRotation());
}

void WCBehaviourHero::SetLookRotation(WCDirection direction) {
  // The direction's value is the index, so the order must match `WCDirection`; a value beyond the
  // four leaves the piece as it is.
  constexpr Vec3 ways[] = {{-1, 0, 0}, {1, 0, 0}, {0, 0, 1}, {0, 0, -1}};  // left, right, top, bottom
  const auto way = static_cast<size_t>(direction);
  if (way < std::size(ways)) SetDirection(ways[way]);
}

void WCBehaviourHero::ChangeHero(WCUnitHero& hero) {
  if (!entityGameObj || entityGameObj->GetHeroId() == hero.heroId) return;
  // Has to come before `LoadEntity`, which takes the hero's id and the callback from it.
  heroLogic = hero;
  LoadEntity();
  RefreshUI();
}

void WCBehaviourHero::SetHeroIns(Node& heroIns) {
  battleHero = heroIns.Get<BattleHero>();
  // The entity is told even if the node carries no `BattleHero`; the steps after the check need
  // one.
  Entity().OnHeroLoaded();
  if (!battleHero) return;
  battleHero->heroLevel = heroLogic->level;
  SetTransform();
  OnBuffInit(*battleHero);
}

void WCBehaviourHero::RefreshBattleHero(BattleHero& hero) {
  // The logic takes over the fighter's health and action count first, so the panel is refreshed
  // with the new numbers.
  heroLogic->SetHp(hero);
  heroLogic->SetApCount(hero);
  OpenPanel();
  RefreshUI();
}

void WCBehaviourHero::RefreshUI() {
  if (sceneUI) sceneUI->RefreshUI();
}

void WCBehaviourHero::SetVisible(bool isVisible) {
  // A fallen hero stays hidden even when asked to appear, for example when the whole board is
  // shown again.
  if (heroLogic && heroLogic->HasFallen()) {
    actorRoot.SetActive(false);
    uiRoot.SetActive(false);
    return;
  }
  actorRoot.SetActive(isVisible);
  uiRoot.SetActive(isVisible);
  if (battleHero) battleHero->node.SetActive(isVisible);
}

void WCBehaviourHero::SetHeroVisible(bool isVisible) {
  constexpr Vec3 outOfSight{10000, 10000, 10000};
  if (!battleHero) return;
  battleHero->node.SetActive(isVisible);
  // Hiding also moves the model far away, so showing it has to bring it back to the piece.
  battleHero->node.SetLocalPosition(isVisible ? node.Position() : outOfSight);
}

void WCBehaviourHero::Tint(float brightness) {
  // There may be no model yet, or one without a render kit; the tint is then dropped and not made
  // up for later.
  ModelRenderKit* kit = battleHero ? battleHero->GetModelRenderKit() : nullptr;
  if (kit) kit->ChangeRenderMaterialTintColor({brightness, brightness, brightness, 1});
}

void WCBehaviourHero::ChangeHeroToGray() { Tint(TableConfig::WarChessActorDarkFactor); }
void WCBehaviourHero::RevetHeroFromGray() { Tint(1); }

void WCBehaviourHero::SetApState(bool isShow) {
  if (sceneUI) sceneUI->SetApState(isShow);
}

// Class 1 beats 2, 2 beats 3, and 3 beats 1; class 4 stands apart.
void WCBehaviourHero::SetCounterIcon(bool isShow, int heroType) {
  constexpr int neutral = 4;
  if (!sceneUI || !heroLogic) return;
  const int own = heroLogic->heroType;
  // `heroType` is the other hero's class. If it is 3, then 3 % 3 + 1 = 1, so an own class of 1 is
  // countered; if it is 2, the result is 3, and an own class of 1 has the upper hand.
  const bool isCountered = heroType >= 1 && heroType < neutral && own == heroType % 3 + 1;
  // Equal classes show no icon, and neither does a pair with the neutral class on either side.
  sceneUI->SetCounterIcon(isShow && heroType != neutral && own != neutral && own != heroType, isCountered);
}

void WCBehaviourHero::OnBuffInit(BattleHero& hero) {
  if (sceneUI) sceneUI->OnBuffInit(hero);
}

void WCBehaviourHero::OnBuffChange(BattleBuffBase* buff, bool isAdd) {
  if (!sceneUI) return;
  if (isAdd) return sceneUI->OnBuffOn(buff);
  sceneUI->OnBuffOff(buff);
}

void WCBehaviourHero::SetBeAttackState(bool isShow) {
  if (sceneUI) sceneUI->SetBeAttackState(isShow);
}

// Null until the panel is open, so callers have to check.
WCExpBar* WCBehaviourHero::GetExpBar() { return sceneUI ? sceneUI->ExpBar() : nullptr; }

void WCBehaviourHero::SetSailorAnimation(SailorAnimation* animation) { sailorAnimation = animation; }

void WCBehaviourHero::OnPlayAnimation(std::string_view name) {
  if (sailorAnimation) sailorAnimation->Play(name);
}

void WCBehaviourHero::OnPlayAnimationCrossFade(std::string_view name) {
  // The old animation blends into the new one over this time, where `OnPlayAnimation` switches
  // without a blend time.
  constexpr float fadeSeconds = 0.15f;
  if (sailorAnimation) sailorAnimation->CrossFadeInFixedTime(name, fadeSeconds);
}

float WCBehaviourHero::GetAnimationDuration(std::string_view name) const {
  // Without an animation set the length is 0.
  return sailorAnimation ? sailorAnimation->GetAniLength(name) : 0;
}

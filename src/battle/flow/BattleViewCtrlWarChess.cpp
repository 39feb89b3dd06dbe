/*
 * Plays each skill of the board as a short battle. OnWCReleaseSkill keeps the fight speed, stores
 * the skill's data and starts the entrance; the server's actions are then queued, and
 * SendBattleDisplayEnd tells the board that the show is over. Moves of a piece come by an event of
 * their own and change only its animation, particles and visibility.
 */
#include "battle/flow/BattleViewCtrlWarChess.h"

#include "battle/entrance/EntranceStateWarChess.h"
#include "battle/Events.h"
#include "battle/reconnect/ReconnectStateWarChess.h"
#include "battle/states/BattleRoundBeginState.h"
#include "battle/states/HeroAttackAfterState.h"
#include "battle/states/HeroAttackBeforeState.h"
#include "battle/states/HeroAttackState.h"
#include "battle/states/HeroAttackWaitState.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "battle/states/ResultStateWarChess.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/HeroOnceAction.h"
#include "features/war_chess/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "protocol/war_chess.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"

// Each stage is bound to the class that plays it. None, HeroAttack and HeroAttackAfter use general
// classes, the others have one for the board.
void BattleViewCtrlWarChess::InitState() {
  AddState<BattleNoneState>(BattleStateEnum::None);
  AddState<ResLoadStateWarChess>(BattleStateEnum::ResLoad);
  AddState<EntranceStateWarChess>(BattleStateEnum::Entrance);
  AddState<BattleRoundBeginStateWarChess>(BattleStateEnum::RoundBegin);
  AddState<HeroAttackWaitStateWarChess>(BattleStateEnum::HeroAttackWait);
  AddState<HeroAttackBeforeStateWarChess>(BattleStateEnum::HeroAttackBefore);
  AddState<HeroAttackState>(BattleStateEnum::HeroAttack);
  AddState<HeroAttackAfterState>(BattleStateEnum::HeroAttackAfter);
  AddState<ResultStateWarChess>(BattleStateEnum::Result);
  AddState<ReconnectStateWarChess>(BattleStateEnum::Reconnect);
}

bool BattleViewCtrlWarChess::RegistHandler() {
  BattleViewCtrl::RegistHandler();
  On(CommonEvent::ON_WC_LOGIC_2_VIEW_MOVE, &BattleViewCtrlWarChess::OnHeroMove);
  On(CommonEvent::ON_WC_RELEASE_SKILL, &BattleViewCtrlWarChess::OnWCReleaseSkill);
  return true;
}

void BattleViewCtrlWarChess::OnNotifyHeroAction(const msg::SCFightUnitAction& message) {
  Enqueue(std::make_shared<HeroOnceAction>(message));
}

void BattleViewCtrlWarChess::OnNotifyHeroActionDone(const msg::SCFightUnitActionDone& message) {
  for (HeroOnceAction* action : GetHeroOnceActions(_SingleHero::Of(message.doneHero).uid, message.roundNum)) {
    // Actions already marked as done are passed over, so a repeated message does not reach them
    // again.
    if (!action->isDone) action->SCFightUnitActionDone(message, false);
  }
}

void BattleViewCtrlWarChess::SendBattleDisplayEnd(bool isSinglePk) {
  const FightSpeedType before = fightSpeedTypeBeforeBattle;  // the board may answer with the next skill
  EventManager::TriggerEvent(CommonEvent::ON_WC_BATTLE_DISPLAY_END, isSinglePk);
  // Only a single pk sets the speed back. The field itself may by now hold the speed kept for the
  // next skill.
  if (isSinglePk) EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, before);
}

// A unit that rushes is not seen until it arrives.
static void ShowRush(BattleHero& hero, int particleId, bool hasArrived) {
  if (particleId > 0) hero.PlayParticle(particleId);
  ModelRenderKit* kit = hero.GetModelRenderKit();
  if (!kit) return;
  // The body is made transparent and its particles move to another layer for the length of the
  // rush; the arrival undoes both.
  if (auto* fading = kit->GetModelInVisibleKit()) fading->TransparentValue(hasArrived ? 1 : 0, 0);
  if (auto* effects = kit->GetParticleCtrl()) {
    if (hasArrived) {
      effects->ResetParticleLayer();
    } else {
      effects->ForceParticleLayer(layers::FightBuffParticleHide);
    }
  }
}

void BattleViewCtrlWarChess::OnHeroMove(const WarChessHeroMove& move) {
  BattleHero* hero = unitManager->GetBattleHero(move.heroUid);
  if (!hero) return;
  // A rush takes two calls. With a direction of (1, 0) it plays rushBeginParticle, hides the hero
  // and lets him run; with (0, 0) it plays rushEndParticle, shows him again and blends into
  // moveAni.
  const bool stops = move.moveDir == Vec2{};
  if (move.moveType > 0) ShowRush(*hero, stops ? move.rushEndParticle : move.rushBeginParticle, stops);
  if (!stops) return hero->battleHeroCtrl->PlayRun();
  if (auto* animation = hero->GetAnimationCtrl()) animation->CrossFadeInFixedTime(move.moveAni, 0.3f);
  hero->battleHeroCtrl->Idle();
}

void BattleViewCtrlWarChess::OnWCReleaseSkill(const msg::SCWarChessOperateChess& move, int mapId, Vec3 targetPos) {
  // Only a view at rest starts a battle. Otherwise the running one is sent to its result, its
  // actions are dropped, and the new skill is not stored.
  if (GetCurrentStateType() != BattleStateEnum::None) {
    Result();
    return DropActions();
  }
  // Speed and skill data are both kept before Entrance, since the first has to be the speed from
  // outside the battle and the second has to be there once the states run.
  fightSpeedTypeBeforeBattle = GetFightSpeedType();
  warChessModel.SetData(move, mapId, targetPos);
  Entrance();
}

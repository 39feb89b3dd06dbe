/*
 * Prepares a unit's turn: what comes before the attack is applied and given time to show, with the
 * camera on it where that is worthwhile. Enter works out the waiting time and whether the unit can
 * act, and Update then leads either to the attack or, for a unit with nothing to cast, straight to
 * the end of the turn. The war chess variant first turns the units to face each other.
 */
#include "battle/states/HeroAttackBeforeState.h"

#include "battle/cameras/BattleCameraEvent.h"
#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/HeroOnceAction.h"
#include "battle/units/places/Selector.h"

void HeroAttackBeforeState::Enter() {
  onceAction = viewCtrl.heroOnceAction.front();
  // The export is taken out of the action, so it is applied once; the result is the time it needs
  // to show.
  preferAttackBeforeDuration = viewCtrl.OnNotifySkillCellExport(std::exchange(onceAction->beforeAttackExport, nullptr));
  onceAction->OnHeroOnceActionProcessBegin();
  // Set before Focus, which chooses its targets by this flag and by the duration above.
  isHeroNoAction = !onceAction->IsHaveNextSkillExport();
  attackWaitTime = 0;
  PushCameraEvent(BattleCameraEvent::ClearFocusObj{});
  Focus(*onceAction->actionHero);
}

// On a unit that cannot act and its neighbours, or on one that has something to show first.
void HeroAttackBeforeState::Focus(const BattleHero& actor) const {
  using BattleCameraEvent::AddFocusObj;
  if (isHeroNoAction) {
    const BattleBlockSolt own(actor.fPosition.ToFPId(), actor.camp);
    const auto cross = Selector::SelectMuti(viewCtrl.allBlocks, own, int(TableSelectRuleMutiEnum::CenterCross));
    // If the selector returns nothing, the loop runs over an empty set and no block is focused.
    // The unit's own block is passed with 1, its neighbours with 0.5.
    for (const BattleBlockSolt& block : cross.value_or(Selector::Blocks())) {
      PushCameraEvent(AddFocusObj{block.GetBlockItem(), block == own ? 1 : 0.5f});
    }
  } else if (preferAttackBeforeDuration >= 1) {
    PushCameraEvent(AddFocusObj{actor.GetModelItem()});
    for (const BattleHeroFollower* follower : actor.curFollowers) {
      if (follower && follower->IsBindInModel()) PushCameraEvent(AddFocusObj{follower->GetModelItem()});
    }
  }
}

void HeroAttackBeforeState::Update() {
  onceAction->Tick();
  // Both are needed: a request to skip has no effect here until the battle is over.
  if (viewCtrl.isBattleOver && viewCtrl.isRequestSkip) return viewCtrl.Result();
  attackWaitTime += TheClock().delta;
  if (attackWaitTime < preferAttackBeforeDuration) return;
  if (!isHeroNoAction) return viewCtrl.Attack();
  // A unit that cannot act stays for the longer of the two times, then ends its turn without an
  // attack.
  if (attackWaitTime >= attackBeforeTimeout) HeroAttackEnd();
}

void HeroAttackBeforeState::HeroAttackEnd() {
  viewCtrl.ReportActionDone(*onceAction->actionHero);
  viewCtrl.SwitchState(BattleStateEnum::HeroAttackAfter);
}

static void TurnTo(BattleHero& hero, Vec3 point) {
  // Looking at one's own position gives no direction to turn to.
  if (point != hero.node.Position()) hero.node.LookAt(point);
}

void HeroAttackBeforeStateWarChess::Enter() {
  const WarChessModel& move = Controller<BattleViewCtrlWarChess>().warChessModel;
  BattleHero& actor = *viewCtrl.curHeroOnceAction()->actionHero;
  if (BattleHero* target = viewCtrl.curHeroOnceAction()->mainTargetHero) {
    TurnTo(actor, target->node.Position());
    // The target turns back only for a single skill; otherwise the actor alone turns.
    if (move.IsSingleSkill(move.skillId)) TurnTo(*target, actor.node.Position());
  } else if (move.skillTargetPos != Vec3{}) {
    TurnTo(actor, move.skillTargetPos);
  }
  // Runs last, so the units already face the right way when the exports are applied.
  HeroAttackBeforeState::Enter();
}

/*
 * Opens a round: units are told of it, the server's changes are applied, and the state waits as
 * long as these take to show. RoundOpening does this for all modes, and GoOn decides what comes
 * next. The derived states add the switch to automatic play, the plain speed of a first round, or
 * another way on.
 */
#include "battle/states/BattleRoundBeginState.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraEvent.h"
#include "battle/Events.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/battle.h"

void RoundOpening::Enter() {
  PushCameraEvent(BattleCameraEvent::ClearFocusObj{});
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->battleHeroCtrl->RoundBegin();
  // Must precede the event below, which passes on the round number set here and whether there is
  // anything to wait for.
  roundBeginPreferDuration = OnNotifyNextRoundExport();
  roundBeginPassTime = 0;
  EventManager::TriggerEvent(CommonEvent::ON_ROUND_BEGIN, viewCtrl.roundNum, viewCtrl.maxRoundNum,
                             roundBeginPreferDuration > 0);
}

float RoundOpening::OnNotifyNextRoundExport() {
  // Taking the export out of the controller makes sure that it is applied once. Without one the
  // wait is 0, and the first Update goes on.
  const auto told = std::exchange(viewCtrl.curRoundExport, nullptr);
  if (!told || !told->roundExport) return 0;
  viewCtrl.roundNum = told->roundExport->roundNum;
  return viewCtrl.ApplyExports(ExportsOf(*told->roundExport));
}

void RoundOpening::Update() {
  roundBeginPassTime += TheClock().delta;
  if (roundBeginPassTime >= roundBeginPreferDuration) GoOn();
}

void RoundOpening::GoOn() { viewCtrl.HeroWait(); }

void BattleRoundBeginState::Enter() {
  // Listens before the exports are applied, so a position change that they trigger is not missed.
  On(CommonEvent::ON_POSITION_CHANGE, [](BattleHero* hero) { hero->battleHeroTransform->ResetPosition(); });
  RoundOpening::Enter();
  // Asked after the opening, because roundNum is brought up to date there.
  if (ShouldTurnAutomatic()) viewCtrl.Layer().CSFightAutoSetting(1);
}

bool BattleRoundBeginState::ShouldTurnAutomatic() const {
  const BattleGuideCtrl* guide = viewCtrl.manager.guideCtrl;
  if (guide && guide->GetBattleGuideType() != BattleGuideType::None) return false;  // its skills are to be tapped
  return viewCtrl.roundNum == 2 && !viewCtrl.isFirstRoundOperate && !viewCtrl.IsAuto() &&
         viewCtrl.GetSetAutoType() <= 1 && viewCtrl.GetFightType() != FightType::RogueFight &&
         SwitchManager::Instance().GetSwitchStates("AutoFight");
}

void BattleRoundBeginStateAutoChess::Enter() {
  // Has to look before RoundOpening::Enter, which takes the export away and leaves null in its
  // place.
  const auto& told = viewCtrl.curRoundExport;
  if (told && told->roundExport && told->roundExport->roundNum == 1) {
    // The capture stores the old scale while setting the new one: at a scale of 2, the clock goes
    // to 1 and the stored function later puts back 2.
    Lasting().Add([preTimeScale = std::exchange(TheClock().scale, 1)] { TheClock().scale = preTimeScale; });
  }
  RoundOpening::Enter();
}

void BattleRoundBeginStateWarChess::GoOn() {
  if (viewCtrl.isHaveHeroOnceAction()) {
    viewCtrl.HeroAttack();
  } else {
    viewCtrl.None();
  }
}

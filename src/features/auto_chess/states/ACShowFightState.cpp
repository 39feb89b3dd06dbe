/*
 * Plays a round's fight for the watched player, from the arrival of the enemy ship to the result
 * on the board. Enter starts a chain of coroutines, ShowArrival, ShowBattle, ShowResult,
 * ShowSceneResult and EndShow, and curState records how far it has come. A match without
 * CampState::ALLHAVE skips the battle and its result. Switching to another player stops the chain
 * and joins the new fight at the battle or at its outcome. All of this works on oneMatchRes and
 * oneFightResult, which ResetEnterState must fill first.
 */
#include "features/auto_chess/states/ACShowFightState.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/replays/FightReplayManager.h"
#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/fight/FightEntityCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/auto_chess/views/ShipRenderer.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

namespace {
AutoChessManager& Mode() { return AutoChessManager::Ins(); }
AutoChessCacheData& Data() { return Mode().cacheData; }
// Own means the watched player, who need not be oneself; where that matters, IsSelfPlayer is asked
// as well. Either side can be null.
PlayerEntity* OwnSide() { return EntityManager::Ins().currentPlayer.get(); }
PlayerEntity* OtherSide() { return EntityManager::Ins().enemyPlayer.get(); }
// Needs a live field renderer with its scene config, as neither is checked.
const AutoChessConfig& FightTimes() { return *FieldRootRenderer::Ins()->SceneConfig(); }

void PartClouds(float delay) {
  if (auto* loading = LoadingPanel::Instance()) loading->HiedCloudMask(delay);  // also those that still gather
}

// Taking the move as a member pointer keeps the check for a camera in one place.
void MoveCamera(void (AutoChessCamera::*move)()) {
  if (auto* camera = AutoChessCamera::Ins()) (camera->*move)();
}
void PlaceCamera(CameraState state) {
  if (auto* camera = AutoChessCamera::Ins()) camera->SwitchCamera(state);
}

void CloseResultPage() { PageManager::Instance().ClosePage("ChessResultPage", true); }
}

ACShowFightState::~ACShowFightState() = default;

void ACShowFightState::EndBattle() {
  auto& battles = BattleManager::Instance();
  // Several steps call this without knowing whether a battle runs, so it must leave fights of
  // other modes alone.
  if (!BattleViewManager::enabled() || !battles.IsAutoChessFight()) return;
  battles.End();
  battles.UnloadBattleScene();
  UtilityHelper::PlayBackGround();
}

void ACShowFightState::Enter() {
  On(CommonEvent::SWITCH_AUTO_CHESS_PLAYER, &ACShowFightState::OnSwitchPlayer);
  On(CommonEvent::ON_AUTOCHESS_BEGIN_FIGHT_COUNT_DOWN, &ACShowFightState::OnFightBeginCountDown);
  On(CommonEvent::ON_AUTOCHESS_END_FIGHT_COUNT_DOWN, &ACShowFightState::OnFightEndCountDown);
  EndBattle();  // an earlier one that the player was looking at again
  MoveCamera(&AutoChessCamera::ZoomInCamera);
  fightCtr = Mode().currentField->fightCtr.get();
  fightCtr->onFightPassTimeOut = {this, &ACShowFightState::OnFightPassTimeOut};
  // Must come before ShowArrival, which reads the match, the result and campState set here.
  ResetEnterState(Data().curPlayerData->guid);
  if (OwnSide()) OwnSide()->RefreshHeroNumberState();
  // The coroutine runs on the field renderer, not on this state, so Leave has to stop it.
  show = FieldRootRenderer::Ins()->Run(ShowArrival());
}

void ACShowFightState::Update() {
  if (fightCtr) fightCtr->OnTickFightEntty();
  if (curState == FightState::None) CheckIsGameOver();  // after the last round no other comes to show it
}

// Loads the fight of the given player. The controller is switched first, since CurFightEntity
// answers for whoever was chosen last. The messages come from curPlayerData, which must already be
// that same player.
void ACShowFightState::ResetEnterState(int64_t watched) {
  fightCtr->SwitchFightEntity(watched);
  campState = fightCtr->CurFightEntity()->ThisCampState();
  curState = fightCtr->CurFightEntity()->CurFightState();

  const auto& player = *Data().curPlayerData;
  oneMatchRes = player.oneMatchRes ? *player.oneMatchRes : msg::SCAutoChessMatchRes{};
  oneFightResult = player.oneFightResult ? *player.oneFightResult : msg::SCAutoChessFightRes{};
  // Missing sides become empty ones, so that the later steps can read left and right without
  // checking.
  for (auto* side : {&oneMatchRes.left, &oneMatchRes.right, &oneFightResult.left, &oneFightResult.right}) {
    if (!*side) *side = msg::AutoChessFightResSide{};
  }
}

// Which pieces are passed decides the moment shown: those of the match are the line-up before the
// fight, those of the fight result are what remained after it.
void ACShowFightState::CreateNewEnemy(const Pieces& pieces) {
  DelateCurEnemy();
  const auto enemy = AutoChessCacheData::CreateEnemyPlayer(oneMatchRes, &pieces);
  auto& player = EntityManager::Ins().enemyPlayer;
  player = EntityManager::CreateEnemyEntityPlayer(*enemy);
  enemyShipUnit = EntityManager::CreateShipUnit(enemy->shipId, FightTimes().targetPos->Position(), *player);
}

void ACShowFightState::DelateCurEnemy() {
  // The renderer is disconnected while the unit still exists; after the reset nothing here could
  // reach it.
  if (enemyShipUnit) enemyShipUnit->DisconnectRenderer();
  enemyShipUnit = nullptr;
  EntityManager::Ins().DelateEnemyPlayer(true);
}

Routine ACShowFightState::ShowArrival() {
  curState = FightState::CreateShip;
  CreateNewEnemy(oneMatchRes.right->resultChess);
  // The enemy's pieces stay hidden until their ship has arrived.
  OtherSide()->HideAllEnemy();
  co_await NextFrame();

  curState = FightState::ShipComming;
  enemyShipUnit->AutoPath(UtilityHelper::GetComeCurve(), [this] { curState = FightState::EnemyEnter; });
  // The flight reports its end only through curState, so this waits until the callback has changed
  // it.
  co_await Until{[this] { return curState == FightState::EnemyEnter; }};

  OtherSide()->ShowAllEnemy();
  OtherSide()->OnUpStarBuff(oneMatchRes.levelUpRight);
  OwnSide()->OnUpStarBuff(oneMatchRes.levelUpLeft);
  co_await RealSeconds(FightTimes().showHeroTime);

  // Only here is there a battle to watch. The clouds get battleMaskDelayTime to close before it
  // starts; otherwise win or loss is shown at once.
  if (campState == CampState::ALLHAVE) {
    EventManager::TriggerEvent(CommonEvent::ON_CUR_FIGHT_END);
    curState = FightState::BeginFight;
    if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMask();
    co_await RealSeconds(FightTimes().battleMaskDelayTime);
    co_await ShowBattle();
  } else {
    PartClouds(0.5f);
    EventManager::TriggerEvent(CommonEvent::ON_PLAY_UI_EFFECT, oneFightResult.leftWin
                                                                   ? CommonEffectResId::AC_Fight_UI_Win
                                                                   : CommonEffectResId::AC_Fight_Lose);
    EventManager::TriggerEvent(CommonEvent::ON_CUR_FIGHT_END);
    co_await ShowSceneResult();
  }
}

// EnterFightFlag is up while the battle is wanted. The wait ends when something lowers it, or
// after the time limit if the fight clock has not started.
Routine ACShowFightState::ShowBattle() {
  curState = FightState::WaitForFightEnd;
  Mode().EnterFightFlag = true;
  const auto recording = FightReplayManager::Instance().RequestAutoChessFightReplay(
      oneFightResult.fightId, fightCtr->EnterNormalizeFightTime());
  // This event also reaches OnFightEndCountDown, which clears isCalcFightTime. It is set again
  // when the countdown begins, and that lifts the limit below.
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_END_FIGHT_COUNT_DOWN);
  if (!co_await recording) Mode().EnterFightFlag = false;  // there is nothing to see
  // Unscaled time is used, so the speed of the game does not stretch the limit: a recording that
  // is ready at 100 seconds is given up at 130.
  const double givesUp = TheClock().unscaledTime + 30;     // unless the battle has begun
  co_await Until{[=, this] {
    return !Mode().EnterFightFlag || (!fightCtr->isCalcFightTime && TheClock().unscaledTime >= givesUp);
  }};
  // The flag is still up only if the wait ran out, and then the battle has to be ended here.
  // Lowering it in the same step leaves nothing set for the next round.
  if (std::exchange(Mode().EnterFightFlag, false)) EndBattle();
  EventManager::TriggerEvent(CommonEvent::ON_CUR_FIGHT_END);
  co_await ShowResult();
}

Routine ACShowFightState::ShowResult() {
  curState = FightState::EndFighting;
  PartClouds(0);
  MoveCamera(&AutoChessCamera::ZoomOutFightCamera);
  OtherSide()->HeroDeath(oneFightResult.right->resultChess);
  OwnSide()->HeroDeath(oneFightResult.left->resultChess);
  FieldRootRenderer::Ins()->ActionCtr().StartActionQueue(ActionQueueType::EndFight);
  co_await RealSeconds(FightTimes().fightEndShowResult);

  curState = FightState::ResultPage;
  const auto& summary = Data().fighResult;
  const bool isOwnFight = Data().curPlayerData->IsSeeSelf();
  // The page is for one's own fights only, but the waits around it run for everyone, so the show
  // keeps the same length.
  if (isOwnFight && campState == CampState::ALLHAVE && summary) OpenPage("ChessResultPage", summary);
  co_await RealSeconds(FightTimes().resultPageShowTime);

  curState = FightState::CloseResultPage;
  CloseResultPage();
  co_await RealSeconds(FightTimes().closePage2SceneResult);
  co_await ShowSceneResult();
}

Routine ACShowFightState::ShowSceneResult() {
  curState = FightState::SceneResult;
  EventManager::TriggerEvent(CommonEvent::ON_SHIP_TIRED_EVENT);
  OtherSide()->OffUpStarBuff(oneMatchRes.right->resultChess);
  OwnSide()->OffUpStarBuff(oneMatchRes.left->resultChess);
  ShipUnit* ownShip = OwnSide()->shipUnit.get();
  // Anything but a win of the left side is shown as a loss: the enemy ship fires at the own one.
  if (oneFightResult.leftWin) {
    EventManager::TriggerEvent(CommonEvent::ON_Refresh_Cache_HP);
    if (ownShip && ownShip->shipRenderer) {
      UtilityHelper::PlayEffect(CommonEffectResId::AC_Fight_Scene_Win, &ownShip->shipRenderer->node);
    }
  } else if (ownShip) {
    enemyShipUnit->FireTheHole(ownShip, FightTimes().enemyHitSelf_Curve.Get());
  }
  co_await RealSeconds(FightTimes().sceneShowResultTime);
  EndShow();
}

void ACShowFightState::EndShow() {
  // From now on Update looks for the end of the match on each tick.
  curState = FightState::None;
  AutoChessManager::SendCSAutoChessFightFinish();
  fightCtr->AllFightEntityFinished();
  fightCtr->CurFightEntity()->ComplateFightFinished();  // so who comes back to it does not see it again
  CheckIsGameOver();
}

void ACShowFightState::OnSwitchPlayer(int64_t guid) {
  // The old chain must stop before the data changes, or it would wake up amid another player's
  // fight.
  show.Stop();
  Mode().EnterFightFlag = false;
  CloseResultPage();
  ResetEnterState(guid);
  EventManager::TriggerEvent(CommonEvent::ON_Refresh_Ship_HP_UI, guid);
  // The comparison relies on the order in which FightState is declared: states up to
  // WaitForFightEnd still have the battle ahead of them or running.
  const bool isBattleOn = campState == CampState::ALLHAVE && curState <= FightState::WaitForFightEnd;
  if (!isBattleOn) return ShowWhatIsLeft();
  CreateNewEnemy(oneMatchRes.right->resultChess);
  PlaceCamera(CameraState::LowerFightState);
  show = FieldRootRenderer::Ins()->Run(ShowBattle());
}

// Puts the end of the fight on the board at once, without the waits and effects of the full show.
void ACShowFightState::ShowWhatIsLeft() {
  CreateNewEnemy(oneFightResult.right->resultChess);
  if (OwnSide()) OwnSide()->HeroDeath(oneFightResult.left->resultChess);
  EventManager::TriggerEvent(CommonEvent::ON_CUR_FIGHT_END);
  curState = FightState::None;
  PlaceCamera(CameraState::HighterFightState);
  CheckIsGameOver();
  PartClouds(0.6f);
}

void ACShowFightState::OnFightPassTimeOut() {
  EventManager::TriggerEvent(CommonEvent::ON_ON_FIGHT_REPLAY_TIMEOUT);
  // Time is up for all fights of the round, not just the one being watched.
  fightCtr->AllFightEntityFinished();
  FieldRootRenderer::Ins()->ActionCtr().StartActionQueue(ActionQueueType::EndFight);
}

void ACShowFightState::OnFightBeginCountDown() {
  fightCtr->isCalcFightTime = true;
  MoveCamera(&AutoChessCamera::ZoomInFightCamera);
}

void ACShowFightState::OnFightEndCountDown() { fightCtr->isCalcFightTime = false; }

// The player's own match may be over while others go on. They are told so once.
void ACShowFightState::CheckIsGameOver() {
  // Called from many places and on ticks, so isGameOverOpen keeps the page from opening again.
  if (!Data().overScoreData || Data().isGameOverOpen) return;
  if (OwnSide() && OwnSide()->IsSelfPlayer()) OwnSide()->ClearAllHero();
  EventManager::TriggerEvent(CommonEvent::ON_SET_SHIP_GRID_PANEL, false);
  FieldRootRenderer::Ins()->OpenDuanPage();
  Data().isGameOverOpen = true;
}

void ACShowFightState::Leave() {
  // Stopped first, since the steps of the show use fightCtr and the enemy, which are both taken
  // away below.
  show.Stop();
  EndBattle();
  fightCtr->OnDestroyAllFightEntity();
  // The callback points into this state, so it is removed while fightCtr can still be reached.
  fightCtr->onFightPassTimeOut = {};
  EnemyLeave();
  if (OwnSide()) OwnSide()->HeroRelife();
  CloseResultPage();
  Data().fighResult = nullptr;
  Mode().EnterFightFlag = false;
  PartClouds(0);
  CheckIsGameOver();
  // Update may still be called and skips the controller once this is null.
  fightCtr = nullptr;
}

void ACShowFightState::EnemyLeave() {
  if (enemyShipUnit) {
    // The ship flies off after Leave has returned, so this state must outlive the flight. The
    // callback checks the unit again because DelateCurEnemy may have dropped it meanwhile.
    enemyShipUnit->AutoPath(UtilityHelper::GetLeaveCurve(), [this] {
      if (enemyShipUnit) enemyShipUnit->DisconnectRenderer();
      enemyShipUnit = nullptr;
    });
  }
  MoveCamera(&AutoChessCamera::ZoomOutCamera);
  EntityManager::Ins().DelateEnemyPlayer(true);
}

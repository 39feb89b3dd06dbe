/*
 * Closes a battle on screen, with the result screen of its mode or with the panel's own two-step
 * defeat display. ShowBattleResult prepares the panel and runs Dispatch, which sorts the fight
 * type into an Ending and either stops, loads a screen or runs ShowFailure. The player's choice
 * goes back through nextAction, which a loaded screen receives as well. Begin lowers the music,
 * and Hide undoes that along with all else that was shown.
 */
#include "battle/results/BattleResultPanel.h"

#include "base/EnumText.h"
#include "battle/BattleManager.h"
#include "battle/resolves/BattleResolveBase.h"
#include "battle/results/PopIn.h"
#include "common/Walks.h"
#include "engine/templates/Class.h"
#include "framework/switches/SwitchManager.h"
#include "scene/NetSceneReference.h"
#include "ui/widgets/Spawn.h"

static Class<BattleResultPanel> battleResultPanelEntry{"BattleResultPanel",
                                                       {{"FailedNext", &BattleResultPanel::FailedNext}}};

namespace {
enum class Ending { ByItsMode, ScreenIfWon, Screen, ScreenShowsItself };

// Types found in none of the lists get ByItsMode, and the panel then shows no result for them. A
// new mode that wants a screen must therefore be added to a list: in ifWon a defeat gets the
// panel's own display, in always the screen appears either way, and in itself the screen must make
// itself visible.
Ending EndingOf(FightType type) {
  using enum FightType;
  static constexpr FightType ifWon[] = {
      None,        Copy_ReSweep,      Raid_Run_Copy,   SailLog,      FieldPveCopy,  ActivityCopy,
      BloodyFight, TaskFight,         ChallengeWarden, DiscussFight, yearActivity,  TheRoadOfTheStrong,
      CrawlTower,  UltimateChallenge, PvpTest,         PveTest,      PersonCanival, PersonCanivalNewTrial};
  static constexpr FightType always[] = {SecretPlaceFight, ExploreSystemFight, KRAHangUp};
  static constexpr FightType itself[] = {Challenge,      FieldPvP,          LadderArena, GreatGod,         RescueFight,
                                         BountyHuntBoss, LadderCompetition, AutoChess,   TreasureSeaFight, WatchReplay};
  return std::ranges::count(ifWon, type)    ? Ending::ScreenIfWon
         : std::ranges::count(always, type) ? Ending::Screen
         : std::ranges::count(itself, type) ? Ending::ScreenShowsItself
                                            : Ending::ByItsMode;
}
}

void BattleResultPanel::Begin(FightCampEnum winCamp) {
  BattleResultBase::SetMusicVolume(0.7f);
  isMusicLow = true;
  faidGameObjFirst.SetActive(false);
  faildGameObjSecond.SetActive(false);
  isWin = winCamp == FightCampEnum::Left;
  node.SetActive(true);
}

void BattleResultPanel::ShowBattleResult(FightCampEnum winCamp) {
  Begin(winCamp);
  Run(Dispatch());
}

void BattleResultPanel::ShowDefeat() {
  Begin(FightCampEnum::Right);
  // Skips Dispatch, so curFightType keeps the value of the last dispatched battle, or None if
  // there was none.
  Run(ShowFailure());
}

Routine BattleResultPanel::Dispatch() {
  co_await NextFrame();
  // Asked after the frame's wait, since LoadResult uses the current resolve without checking it.
  if (!BattleManager::Instance().GetCurResolve()) co_return;
  curFightType = BattleManager::Instance().GetFightType();
  if (!isWin) CommonMethod::StopTaskAutomation();
  const Ending ending = EndingOf(curFightType);
  if (ending == Ending::ByItsMode) co_return;
  if (ending == Ending::ScreenIfWon && !isWin) co_return co_await ShowFailure();

  const Handle<BattleResultBase> screen = LoadResult();
  if (!screen) co_return;
  screen->SetResultAction(nextAction);
  screen->ShowResult(isWin);
  // ShowResult may already have led to the screen's destruction, so the handle is tested again
  // before its node is used.
  if (screen && ending != Ending::ScreenShowsItself) screen->node.SetActive(true);
}

BattleResultBase* BattleResultPanel::LoadResult() {
  resultObj = BattleManager::Instance().GetCurResolve()->GetResultPrefabCache();
  if (!resultObj) {
    Log::Warning("{} fightType Not Exist ! ", text::Of(curFightType));
    // An empty path means that the mode wants no screen. Any other path whose cached object is
    // missing falls back to the plain result, so the player still has a way on.
    if (GetResultPrefabPath().empty()) return nullptr;  // a board goes on by itself
    resultObj = Spawn(fmt::format("restobundle/{}", BattleResolveBase::plainResult), node);
  }
  if (!resultObj) return nullptr;
  resultObj->SetParent(&node, Keep::Local);
  resultObj->SetLocalScale(Vec3::one);
  resultObj->GetOrAdd<Rect>().Stretch();
  return resultObj->Get<BattleResultBase>();
}

Routine BattleResultPanel::ShowFailure() {
  // Without its second block the panel has nothing to offer after the banner, so it does not
  // start.
  if (!faildGameObjSecond) co_return;
  const bool mayRecruit = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Recruit);
  btn4.SetActive(mayRecruit);
  btn3.SetActive(!mayRecruit);
  if (faidGameObjFirst) StampIn(*faidGameObjFirst);

  const bool isInField = curFightType == FightType::FieldPveCopy;
  advice.SetActive(!isInField && curFightType != FightType::DiscussFight);  // those go on where they began
  // The banner stands alone first, then gives way to the second block. A field copy goes on by
  // itself: 2 seconds of banner, 2 of the block, then the town. Elsewhere the block stays until
  // the player picks something.
  co_await Seconds(isInField ? 2 : 2.5f);
  faidGameObjFirst.SetActive(false);
  PopIn(*faildGameObjSecond);
  if (!isInField) co_return;
  co_await Seconds(2);
  // The action run by FailedNext may destroy this panel, so a handle taken beforehand tells
  // whether Hide can still be called.
  const Handle self(this);
  FailedNext(std::to_underlying(BattleSkipType::Town));
  if (self) Hide();
}

void BattleResultPanel::FailedNext(int failedFly) {
  // Once the action has been taken, further clicks do nothing until SetNextAction supplies
  // another.
  BattleResultBase::HandBack(nextAction, isWin, BattleSkipType{failedFly});
}

void BattleResultPanel::Hide() {
  if (std::exchange(isMusicLow, false)) BattleResultBase::SetMusicVolume(1);  // nobody may have moved on from it
  // Stops a waiting Dispatch or ShowFailure, which could otherwise bring its blocks back after the
  // panel is hidden.
  StopAll();
  Destroy(std::exchange(resultObj, {}));
  faidGameObjFirst.SetActive(false);
  faildGameObjSecond.SetActive(false);
  node.SetActive(false);
}

std::string BattleResultPanel::GetResultPrefabPath() {
  const IBattleTypeResolve* resolve = BattleManager::Instance().GetCurResolve();
  return resolve ? resolve->GetResultPanelPath() : BattleResolveBase::plainResult;
}

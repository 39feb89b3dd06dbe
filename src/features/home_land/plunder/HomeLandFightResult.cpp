/*
 * Shows how a raid ended, seen from the attacker or from the defender. DoOpen clears the former
 * result, has ShowAttack or ShowDefence read the matching message, and then switches the panels by
 * isAttack and isWin. The name and the fights stay in fields for the playback button. Closing
 * resets the view of the home and may send the player back to their own.
 */
#include "features/home_land/plunder/HomeLandFightResult.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/plunder/HomeBattlePlaybackArgs.h"
#include "local_servers/state/Raids.h"

static PageClass<HomeLandFightResult> homeLandFightResultEntry{"HomeLandFightResult", PopUp};

HomeLandFightResult::Parameter HomeLandFightResult::Sample() {
  return {.fightSettle = sample::WonRaid(), .oldWarValue = 1200, .oldCanFightTimes = 3};
}

void HomeLandFightResult::DoOpen() {
  QXPage::DoOpen();
  const auto args = Param<Parameter>();
  isAttack = args.isAttack;
  // Cleared first because neither method below runs when its message is absent. The page then
  // shows a defeat without fights, not the outcome of an earlier raid.
  isWin = false;
  enermyName.clear();
  oneResults.clear();
  if (isAttack && args.fightSettle) ShowAttack(args);
  if (!isAttack && args.defenderSettle) ShowDefence(args);
  // Side and outcome together pick exactly one of these four nodes.
  attackWin.SetActive(isAttack && isWin);
  attackFail.SetActive(isAttack && !isWin);
  defenderWin.SetActive(!isAttack && isWin);
  defenderFail.SetActive(!isAttack && !isWin);
  winRoot.SetActive(isWin);
  failRoot.SetActive(!isWin);
}

void HomeLandFightResult::ShowAttack(const Parameter& args) {
  const auto& settle = *args.fightSettle;
  oneResults = settle.fightResult;
  enermyName = settle.defenderName;
  isWin = settle.result == 1;
  // The values before and after, and the reward, are filled only for a won raid.
  if (!isWin) return;
  fightValue = args.oldWarValue;
  newFightValue = settle.wv;
  plunderTime = args.oldCanFightTimes;
  newPlunderTime = settle.canFightTimes;
  // Only the first reward has an icon; with none, the icon is not set.
  if (!settle.get.empty()) getItem = *settle.get.front();
}

void HomeLandFightResult::ShowDefence(const Parameter& args) {
  const auto& settle = *args.defenderSettle;
  oneResults = settle.fightResult;
  enermyName = settle.attackerName;
  // The reverse of ShowAttack: there 1 is the player's win, here it is 0. The details below are
  // likewise for the lost case, when something was taken.
  isWin = settle.result == 0;
  if (isWin) return;
  dFightValue = args.oldWarValue;
  dNewFightValue = settle.wv;
  // The message gives the loss as a bare amount, so an item is built around it for the icon.
  lostItem = msg::ItemBase{.type = msg::ItemBaseType::HOMELAND_CREAM, .num = settle.cream};
}

void HomeLandFightResult::OnClickClosePage() {
  constexpr int pageClosed = 1;
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_FIGHT_ANIM, pageClosed);
  auto& home = HomeLandData::Instance();
  home.OnChangeHomelandView(false);
  home.ResetHomelandOverviewCameraToStartPosition(false);
  // All four conditions must hold. After a defeat, a defence or a visit that did not start from
  // the plunder page, the player is not sent home.
  if (home.Camp == HomelandCamp::Enemy && home.FromPlunderPage && isAttack && isWin) {
    EventManager::TriggerEvent(CommonEvent::HOME_LAND_GO_HOME);
  }
  Close();
}

void HomeLandFightResult::OnClickFightPlayback() {
  using enum msg::HomeLogType;
  // The kind of raid goes along with the name, since the playback page needs it to decide which
  // side that name stands on.
  OpenPage("HomeBattlePlayback",
           HomeBattlePlaybackArgs{
               .fightType = isAttack ? AttackRob : DefendRob, .enermyName = enermyName, .results = oneResults});
}

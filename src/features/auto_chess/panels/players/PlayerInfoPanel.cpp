/*
 * Shows the watched player's level, experience, gold, rank and health. RefreshAllPlayerInfo
 * compares the player with the guid, level and experience it saw last: another player is drawn at
 * once by SetLevelDirector, while a change in the same one goes to RefreshExp, which lets the bar
 * grow. Both stop the running growth first, so that two never move the same bar. The health is
 * drawn apart, by RefreshPlayerHP.
 */
#include "features/auto_chess/panels/players/PlayerInfoPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/UtilityHelper.h"
#include "framework/events/EventManager.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<PlayerInfoPanel> playerInfoPanelEntry{"PlayerInfoPanel"};

static bool IsHighestLevel(const ACPlayerData& player) { return player.shipLevel >= AutoChessBlo::GetMaxChessLevel(); }

// Gives 0 for a level without a row; FillOf then shows a full bar.
static int ExpToNextLevel(const ACPlayerData& player) {
  return FieldOr(AutoChessBlo::GetChessLevelTable(player.shipLevel), &TableautoChessLevel::upGradeExp, 0);
}

void PlayerInfoPanel::RefreshAllPlayerInfo(const ACPlayerData& player) {
  // The pair of -1 marks a player not drawn yet, so the difference between two players is never
  // shown as growth.
  if (std::exchange(lastPlayerGuid, player.guid) != player.guid) lastLevel = lastExp = -1;
  levelUpExp = T("AutoChessLevelExp", TableConfig::autoChessUpgradeAddExp);
  playerIcon = UtilityHelper::GetShipIcon(player);
  playerRunk = T("ChessRunk", player.rank);
  curLevel = fmt::format("Lv:{}", player.shipLevel);
  RefreshFightHeroNumber(player);
  gold = player.gold;
  ShowPrice(player);
  if (lastLevel == -1 && lastExp == -1) {
    SetLevelDirector(player);
  } else if (lastLevel != player.shipLevel || lastExp != player.shipExp) {
    RefreshExp(player);
  }
  // Comes after the drawing, which may have started or stopped a growth. While one runs the button
  // stays off, and Grow turns it on at its end.
  levelBtn->SetInteractable(player.IsSeeSelf() && growth.Done());
}

void PlayerInfoPanel::ShowPrice(const ACPlayerData& player) {
  const int price = TableConfig::autoChessUpgradeCostGold;
  const bool isEnough = player.gold >= price;
  levelUpGold.SetActive(isEnough);
  levelUpGoldNotEnough.SetActive(!isEnough);
  (isEnough ? levelUpGold : levelUpGoldNotEnough) = fmt::format("x {}", price);
}

void PlayerInfoPanel::RefreshFightHeroNumber(const ACPlayerData& player) {
  const int count = static_cast<int>(player.herosFight.size());
  // The count is stored either way, but only a rise is heard: from 4 to 5 sounds, from 5 to 4 does
  // not.
  if (count > std::exchange(lastFightNum, count)) UtilityHelper::PlayUIAudio("AC_addChess");
  const auto* color = count > player.fightLimit ? "red" : "#fdec08";
  fightNum = fmt::format("<color={}>{}</color>/{}", color, count, player.fightLimit);
}

void PlayerInfoPanel::RefreshPlayerHP(const ACPlayerData& player) {
  constexpr int full = 100;
  hpSlider = static_cast<float>(player.hp) / full;
  hpText = fmt::format("<color=#FFF800>{}</color>/{}", player.hp, full);
}

float PlayerInfoPanel::FillOf(const ACPlayerData& player) const {
  const int needed = ExpToNextLevel(player);
  // Also keeps the division below from meeting a zero.
  const bool isFull = IsHighestLevel(player) || needed <= 0;
  // The bar uses only the stretch between the two settings: 5 of 20 points stand a quarter of the
  // way along it.
  return Lerp(*fillAmountStart, *fillAmountEnd, isFull ? 1 : static_cast<float>(player.shipExp) / needed);
}

void PlayerInfoPanel::SetLevelDirector(const ACPlayerData& player) {
  growth.Stop();
  lastLevel = player.shipLevel;
  lastExp = player.shipExp;
  curExp = IsHighestLevel(player) ? "Max" : fmt::format("{}/{}", player.shipExp, ExpToNextLevel(player));
  // A tween still at work would write over the fill set below.
  if (auto* growing = levelSlider->node.Get<UGUITweenFillAmount>()) growing->SetEnabled(false);
  levelSlider->SetFill(FillOf(player));
}

void PlayerInfoPanel::RefreshExp(const ACPlayerData& player) {
  const bool isHighest = IsHighestLevel(player), isNewLevel = player.shipLevel != lastLevel;
  if (!isHighest) {
    EventManager::TriggerEvent(CommonEvent::ON_SHIP_LEVEL_UPGRADES, false);
    curExp = fmt::format("{}/{}", player.shipExp, ExpToNextLevel(player));
  }
  // At the highest level any change counts as a level gained, so the event and the flying label
  // come then too.
  if (isHighest || isNewLevel) {
    EventManager::TriggerEvent(CommonEvent::ON_SHIP_LEVEL_UPGRADES, true);
    FlyLevelUpLabel();
  }
  growth.Stop();
  // At the highest level the bar goes straight to its fill, without the detour through an empty
  // one.
  growth = Run(Grow(FillOf(player), isNewLevel && !isHighest));
  UtilityHelper::PlayUIAudio("AC_addChessExp");
  lastLevel = player.shipLevel;
  lastExp = player.shipExp;
}

// A new level fills the old one first. The button rests meanwhile.
Routine PlayerInfoPanel::Grow(float fill, bool isNewLevel) {
  // Both ways take 0.6 seconds: in one go, or 0.3 to the top and 0.3 from the bottom.
  constexpr float whole = 0.6f, half = 0.3f;
  if (isNewLevel) {
    co_await UGUITweenFillAmount::Begin(levelSlider->node, half, 1).Ended();
    levelSlider->SetFill(0);
  }
  co_await UGUITweenFillAmount::Begin(levelSlider->node, isNewLevel ? half : whole, fill).Ended();
  // Asked for anew, since another player may be watched by the time the bar has grown.
  const auto& watched = AutoChessManager::Ins().cacheData.curPlayerData;
  // RefreshExp leaves the text alone at the highest level, so it changes only once the bar is
  // full.
  if (watched && IsHighestLevel(*watched)) curExp = "Max";
  levelBtn->SetInteractable(watched && watched->IsSeeSelf());
}

void PlayerInfoPanel::FlyLevelUpLabel() {
  constexpr float flight = 0.4f, height = 60;
  // A copy flies, so the original stays in place and quick upgrades can each have their own; each
  // copy goes when its flight ends.
  Node& label = Copy(levelUpExp->node, levelUpLableRoot);
  label.SetActive(true);
  label.SetIndex(-1);
  UGUITweenPosition::Begin(label, flight, {0, height, 0});
  DestroyAfter(&label, flight);
}

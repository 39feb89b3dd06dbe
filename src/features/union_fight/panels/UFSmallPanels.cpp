/*
 * Runs four small panels tied to a fortress or a ship. Each takes its object from the opening
 * arguments and closes itself when there is none. The friend count changes only when Refresh is
 * called, the promotion panel recalculates every frame, and the player panel turns a click into a
 * move order.
 */
#include "features/union_fight/panels/UFSmallPanels.h"

#include "engine/templates/Class.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableUSFPromotion.h"

static Class<UFFortressFriendNumUI> fortressFriendNumEntry{"UFFortressFriendNumUI"};
static Class<UFFortressUI> fortressUiEntry{"UFFortressUI"};
static Class<UIFortressPromotionUI> fortressPromotionEntry{"UIFortressPromotionUI"};
static Class<UFPlayerContextUI> playerContextEntry{"UFPlayerContextUI"};

void UFFortressFriendNumUI::DoOpen(const Any& args) {
  // Arguments of another type yield an empty default, which leads to Close just as a missing
  // fortress does.
  fortress = args.GetOr(UFFortressFriendArgs()).fortress;
  SetSelfPosEffectVisible(false);
  if (fortress) {
    Refresh();
  } else {
    Close();
  }
}

void UFFortressFriendNumUI::Refresh() {
  if (!fortress) return;
  const auto& fight = UnionFightBattleCtrl::Instance();
  // Without a unit manager the count is 0, which hides the number below.
  const int count =
      fight.unitManager ? static_cast<int>(fight.unitManager->GetFortressPlayers(fortress->uid).size()) : 0;
  friendNum.SetActive(fortress->camp == fight.SelfCamp && count > 0);
  // Neither the red nor the blue part fits a neutral fortress, so both stay as they were.
  if (fortress->camp == msg::USFCampType::USF_CAMP_NEUTRAL) return;
  const bool isRed = fortress->camp == msg::USFCampType::USF_CAMP_RED;
  redFriend.SetActive(isRed);
  blueFriend.SetActive(!isRed);
  (isRed ? redFriendNum : blueFriendNum) = count;
}

void UFFortressUI::DoOpen(const Any& args) {
  selfPosEffect.SetActive(false);
  if (!args.GetOr(UFFortressUIArgs()).logicObj || !UnionFightBattleCtrl::Instance().SelfPlayer) Close();
}

void UFFortressUI::SetSelfPosEffectVisible(bool show) {
  // In the ready state the call is ignored, whether it asks to show or to hide.
  if (UnionFightBattleCtrl::Instance().GetCurrentStateType() != UFState::Ready) selfPosEffect.SetActive(show);
}

void UIFortressPromotionUI::DoOpen(const Any& args) {
  if (!(_fortress = args.GetOr(UFFortressUIArgs()).logicObj)) Close();
}

void UIFortressPromotionUI::OnFrame() {
  const auto* promotion = _fortress ? tableUSFPromotionDao.GetById(_fortress->promotionId) : nullptr;
  if (!promotion) return;
  const int64_t left = _fortress->promotionEndTime - ServerTimerTool::CurrentUTCJavaTime();
  // With a cost of 60000 and 15000 left the bar stands at 0.75. A cost of 0 counts as finished,
  // which also avoids dividing by it.
  progress->SetFill(promotion->costTime > 0 ? Clamp01(1 - static_cast<float>(left) / promotion->costTime) : 1);
  // 125000 milliseconds give "02:05". Minutes are not wrapped into hours, so a full hour reads
  // "60:00".
  leftTimeLabel = left > 0 ? fmt::format("{:02}:{:02}", left / 60000, left / 1000 % 60) : "";
}

void UFPlayerContextUI::DoOpen(const Any& args) {
  if (!args.GetOr(UFPlayerContextUIArgs()).logicObj) Close();
}

void UFPlayerContextUI::OnStopButtonClick() {
  Close();
  auto& fight = UnionFightBattleCtrl::Instance();
  const auto& ship = fight.SelfPlayer;
  // The ship may have arrived while the panel was open, and then there is nothing to stop.
  if (!ship || !fight.unitManager || ship->State() != msg::USFUnitStateType::USF_UNIT_STATE_MOVING) return;
  const auto* goal = fight.unitManager->GetItem<UnionFightFortress>(ship->currentFortressUid);
  if (!goal) return;
  // The order takes the fortress's dictId, while the ship holds its uid, hence the lookup above.
  fight.SendPlayerMove(goal->dictId, false);
  EventManager::TriggerEvent(CommonEvent::UF_PlayerReadyStop);
}

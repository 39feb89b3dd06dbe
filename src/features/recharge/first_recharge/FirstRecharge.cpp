#include "features/recharge/first_recharge/FirstRecharge.h"

#include "common/PageShortcuts.h"
#include "data/Events.h"
#include "features/recharge/first_recharge/FirstRechargeState.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/recharge.h"
#include "tables/TableConfig.h"

static PageClass<FirstRecharge> firstRechargeEntry{"FirstRecharge", PopUp};

static ItemList Rewards() { return CommonMethod::ParseItemBase(TableConfig::firstRechargeRewards); }

void FirstRecharge::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ACTIVITY_GOTFIRSTRECHARGE, &FirstRecharge::GetFRRewards);
  On(CommonEvent::ACTIVITY_FIRESTRECHAGECHANGE, &FirstRecharge::SetRewardsState);
  content = Rewards();
  SetRewardsState();
}

void FirstRecharge::SetRewardsState() {
  enum { ToPay = 1, ToClaim };
  const int state = Data<FirstRechargeState>().FRState();
  if (state != ToPay && state != ToClaim) return;
  firstRechargeBtn.SetActive(state == ToPay);
  getRewardsBtn.SetActive(state == ToClaim);
}

void FirstRecharge::GetFRRewards() {
  ShowReceived(Rewards());
  Close();
}

void FirstRecharge::OnClickGoRecharge() { CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge); }
void FirstRecharge::OnClickGetRewards() { Tell(msg::CSReceiveFirstRechargeReward{}); }

#include "features/recharge/first_recharge/FirstChargePage.h"

#include "base/Find.h"
#include "common/PageShortcuts.h"
#include "data/settings/GameUserData.h"
#include "features/rewards/ShowReceived.h"
#include "tables/TableFirstRecharge.h"

using enum ChargeBtnState;

static PageClass<FirstChargePage> firstChargePageEntry{"FirstChargePage", PopUp};

static NewFirstRechargeState& Offer() { return Data<NewFirstRechargeState>(); }

void FirstChargePage::DoOpen() {
  QXPage::DoOpen();
  On(&FirstChargePage::OnSCReceiveNewFirstRecharge);
  ClassicImageObj.SetActive(Account().isClassicServer);
  NormalImageObj.SetActive(!Account().isClassicServer);
  RefreshUI();
}

void FirstChargePage::RefreshUI() {
  TabItem.Show(Offer().GetStates(), [this](FirstDayItem& day, const auto&, int index) {
    day.Init(index, [this, index] { OnClickRightTab(index); });
  });
  if (!Offer().GetStates().empty()) OnClickRightTab(Offer().GetRewardIndex());
}

void FirstChargePage::OnClickRightTab(int index) {
  const auto days = TabItem.Shown();
  for (int i = 0; i < std::ssize(days); ++i) days[static_cast<size_t>(i)]->IsSelect(i == index);
  rewardId = Offer().GetStateID(index);
  state = Offer().GetBtnState(rewardId);

  static constexpr const char* words[] = {"Btn_GotoRecharge", "unionBuildNotOpen", "Unreceived", "Received"};
  if (state >= ToRecharge && state <= AlreadyReceive) RechargeText = T(words[std::to_underlying(state)]);
  RechargeBtn.SetActive(state != AlreadyReceive);
  RechargeBtn->SetInteractable(state == ToRecharge || state == CanReceive);
  RefreshCenterItemUI();
}

void FirstChargePage::RefreshCenterItemUI() {
  constexpr size_t inFirstRow = 3;
  const auto rewards =
      CommonMethod::StringToItemBase(FieldOr(tableFirstRechargeDao.GetById(rewardId), &TableFirstRecharge::reward, ""));
  const auto fill = [this](FirstIconItem& icon, const auto& item) { icon.RefreshUI(*item, state == AlreadyReceive); };
  UpRewardItem.Show(rewards | std::views::take(inFirstRow), fill);
  DownRewardItem.Show(rewards | std::views::drop(inFirstRow), fill);
  DownRewardItemGroup.SetActive(rewards.size() > inFirstRow);
}

void FirstChargePage::PressRechargeBtn() {
  if (state == ToRecharge) CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge);
  if (state == CanReceive) Ask(msg::CSReceiveNewFirstRecharge{.rewardId = rewardId});
}

void FirstChargePage::OnSCReceiveNewFirstRecharge(const msg::SCReceiveNewFirstRecharge& received) {
  Offer().RefreshData(false, received.states);  // until the server says again that it is to be shown
  ShowReceived(received.reward);
  RefreshUI();
}

/*
 * Runs two alike activities that give a gift a day once the player has paid. Register picks the
 * messages by activity type, and both kinds end in the same handlers: RefreshData for the state,
 * Receive for a gift just taken. Both finish in Show, which sets the button, the red point and the
 * day marks from one state, and BtnClick acts on that state.
 */
#include "features/welfare/logins/NewOpenServerActivity.h"

#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/widgets/ViewTheRewardParams.h"
#include "features/welfare/logins/TableOpenServerActivityRewardBlo.h"
#include "features/welfare/WelfareTab.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/open_server.h"
#include "tables/ItemStrings.h"
#include "ui/boxes/Confirm.h"

static Class<NewOpenServerActivityRewardItem> newOpenServerActivityRewardItemEntry{"NewOpenServerActivityRewardItem"};
static Class<NewOpenServerActivity> newOpenServerActivityEntry{"NewOpenServerActivity"};

void NewOpenServerActivity::Register() {
  if (IsSailGift()) {
    // The two messages name their payment field differently, so it is turned into a bool here and
    // RefreshData can read the rest alike.
    On([this](const msg::SCGetOpenServerSailGiftLoginRewardInfo& info) { RefreshData(info, info.sailGiftPay != 0); });
    On([this](const msg::SCGetOpenServerSailGiftLoginReward& reply) { Receive(reply.resources, reply.day); });
  } else {
    On([this](const msg::SCGetOpenServerPayLoginRewardInfo& info) { RefreshData(info, info.firstPay != 0); });
    On([this](const msg::SCGetOpenServerPayLoginReward& reply) { Receive(reply.resources, reply.day); });
  }
}

template <class Info>
void NewOpenServerActivity::RefreshData(const Info& info, bool isPay) {
  constexpr int most = 31;
  day = info.day;
  // The lower bound matters for the range in Show: 0 gives iota(1, 1), which is empty, while a
  // negative number would put its end before its start.
  dayNum = std::clamp<int>(info.dayNum, 0, most);
  rewardList = info.resources;
  const auto dateOf = [](int64_t time) { return ServerTimerTool::Java2CSTime(time).Text("yyyy/MM/dd"); };
  // The dates are optional in the layout.
  if (startDateTime) startDateTime->SetText(dateOf(info.startTime));
  if (endDateTime) endDateTime->SetText(dateOf(info.endTime));
  // Payment is checked first, so isGet counts only for who has paid.
  Show(!isPay ? Today::NotBought : info.isGet != 0 ? Today::Got : Today::CanGet);
}

void NewOpenServerActivity::Receive(const std::vector<msg::Ref<msg::ItemBase>>& resources, int rewardDay) {
  ShowReceived(resources);
  // Set before Show, which ticks the days up to this one.
  day = rewardDay;
  Show(Today::Got);
}

void NewOpenServerActivity::Show(Today state) {
  // In the order of the Today enum, whose value is the index.
  constexpr const char* captions[] = {"NewOpenServerActivityGoToBuy", "NewOpenServerActivityGet",
                                      "NewOpenServerActivityHaveGet"};
  today = state;
  btn = T(captions[static_cast<int>(state)]);
  // The red point is only ever cleared here, not lit.
  if (state != Today::CanGet) ShowRedPoint(WelfareTab::RedPointOf(welfareType), false);
  // Today's gift is ticked once taken. On day 3 that makes 3 ticks after taking it, 2 while it
  // waits, and none if nothing was bought.
  const int ticked = state == Today::Got ? day : state == Today::CanGet ? day - 1 : 0;
  rewardFlag.Show(std::views::iota(1, dayNum + 1), [&](NewOpenServerActivityRewardItem& mark, int which) {
    mark.SetData(which, which <= ticked);
    mark.onPress = [this, which] { OnClickDay(which); };
  });
}

void NewOpenServerActivity::BtnClick() {
  if (today == Today::NotBought)
    return CommonMethod::OpenRechargePageNew(IsSailGift() ? RechargeEnum::Gift : RechargeEnum::Recharge);
  if (today == Today::Got) return Tip(T("NewOpenServerActivityGetSailGift"));
  if (IsSailGift()) {
    Ask(msg::CSGetOpenServerSailGiftLoginReward{.day = day});
  } else {
    Ask(msg::CSGetOpenServerPayLoginReward{.day = day});
  }
}

void NewOpenServerActivity::OnClickDay(int which) const {
  // Days count from 1 and the table's rows from 0, so day 1 reads row 0; a day without a row opens
  // nothing.
  const auto* row = At(TableOpenServerActivityRewardBlo::GetOpenServerActivityByTpyeId(welfareType), which - 1);
  if (!row) return;
  OpenPage("ViewTheReward",
           ViewTheRewardParams{.items = CommonMethod::ParseItemBase(row->reward), .normalPanel = true});
}

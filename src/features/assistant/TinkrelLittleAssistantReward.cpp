/*
 * Shows the results of the chores as cards that appear one after the other. DoOpen fills all cards
 * at once but hides them, then starts two routines side by side: one holds back the whole content
 * for a moment, the other turns on card after card and scrolls towards the newest. A card shows
 * its rewards with a corner that depends on the chore, or the server's message if there are none.
 */
#include "features/assistant/TinkrelLittleAssistantReward.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "common/ItemCommonMethod.h"
#include "features/assistant/TinkrelLittleAssistantKinds.h"
#include "local_servers/state/Things.h"
#include "tables/TableUnionStoreroomDonate.h"

static Class<TinkrelLittleAssistantRewardItem> assistantRewardItemEntry{"TinkrelLittleAssistantRewardItem"};
static PageClass<TinkrelLittleAssistantReward> assistantRewardEntry{"AssistantRewardPage", PopUp};

void TinkrelLittleAssistantRewardItem::Show(const RewardParam& result) {
  NameText = result.name;
  ItemList rewards;
  ItemCommonMethod::ItemCombine(result.data->rewards, rewards, true);
  rewardRoot = rewards;
  scrollView.SetActive(!rewards.empty());
  messageText.SetActive(rewards.empty());
  messageText = result.data->errorcode;
  // Both corners are off to begin with, because SetRightUpMsg turns on at most one and leaves
  // early when it has nothing to show.
  donateCost.SetActive(false);
  commonLabel.SetActive(false);
  if (!rewards.empty()) SetRightUpMsg(result.data->itemid, result.customMsg);
}

void TinkrelLittleAssistantRewardItem::SetRightUpMsg(int taskType, const std::string& customMsg) {
  // Empty parts are dropped, so an empty text gives no numbers and returns before numbers[0] is
  // read.
  const auto numbers = text::Split(customMsg, ",", text::Empty::Drop);
  if (numbers.empty()) return;
  // Chores outside these cases keep an empty corner.
  switch (AssistantChore(taskType)) {
    case AssistantChore::Donate: {
      // Here the number is the id of a table row, not an amount; the donation chore put it there.
      const auto* row = tableUnionStoreroomDonateDao.GetById(text::ParseOr(numbers[0], -1));
      if (!row) return;
      costText = fmt::format("{} {}", T("cost"), CommonMethod::ParseItemBaseOne(row->donateCost).num);
      costIcon = row->donateIcon;
      return donateCost.SetActive(true);
    }
    case AssistantChore::DailyAssignment:
      commonLabel = fmt::format("{} {}", T("DispatchTimes_Assistant"), numbers[0]);
      return commonLabel.SetActive(true);
    case AssistantChore::ArenaQuickCombat:
      // "4,1" fills in 4 and 1, while "4" alone gets 0 as its second number.
      commonLabel = T("CombatCondition_Assistant", numbers[0], numbers.size() > 1 ? numbers[1] : "0");
      return commonLabel.SetActive(true);
  }
}

std::vector<RewardParam> TinkrelLittleAssistantReward::Sample() {
  const auto result = [](int id, const char* name, int rewards, const char* custom, const char* error = "") {
    return RewardParam{
        msg::EastCollapseRewards{.itemid = id, .errorcode = error, .rewards = sample::Rewards(id, rewards)}, name,
        custom};
  };
  // Covers each kind of corner and a card that has a message instead of rewards.
  return {result(5, "Daily errands", 4, "3"), result(6, "Arena", 3, "4,1"), result(2, "Gift to the union", 2, "1"),
          result(3, "Bloody fight", 0, "", "The arena is closed today")};
}

void TinkrelLittleAssistantReward::DoOpen() {
  QXPage::DoOpen();
  itemDemo.Show(Param<Parameter>(), [](TinkrelLittleAssistantRewardItem& card, const RewardParam& result) {
    card.Show(result);
    card.node.SetActive(false);
  });
  Run(ShowPageCoroutine());
  Run(ShowItems());
}

Routine TinkrelLittleAssistantReward::ShowPageCoroutine() {
  contentRoot.SetActive(false);
  co_await Seconds(showPageDelay);
  contentRoot.SetActive(true);
}

Routine TinkrelLittleAssistantReward::ShowItems() {
  // Goes through a copy, since the shown cards may change during the waits; one that is gone by
  // its turn is skipped.
  for (const auto& card : std::vector(itemDemo.Shown().begin(), itemDemo.Shown().end())) {
    co_await Seconds(intervalTime);
    if (card) card->node.SetActive(true);
    // Ends the scroll for the card before, or two routines would move the same view at once.
    sliding.Stop();
    sliding = Run(OnUpdateScroll());
  }
}

// Towards the newest card.
Routine TinkrelLittleAssistantReward::OnUpdateScroll() {
  constexpr float there = 0.01f;
  co_await NextFrame();
  while (scrollView->Position().y >= there) {
    co_await NextFrame();
    // Lowers the position by slideSpeed each frame, towards 0 at the bottom: from 0.5 with a speed
    // of 0.3 it goes to 0.2, then to 0, as max stops it from falling below.
    scrollView->SetPosition(Axis::Vertical, std::max(scrollView->Position().y - slideSpeed, 0.f));
  }
}

/*
 * Tells of a daily task and its rewards, then sends the player on their way. DoOpen takes the
 * activity from the page's parameters and CreateItems builds the reward row, with the derived
 * pages choosing the festival drop, the counts and the way to go.
 */
#include "features/tasks/pages/daily/ActivityDailyTaskEntryPage.h"

#include "common/Journeys.h"
#include "data/common/Texts.h"
#include "features/tasks/pages/crusade/DailyTaskTerms.h"

static PageClass<ActivityDailyTaskPersonPage> activityDailyTaskPersonPageEntry{"ActivityDailyTaskPersonPage", PopUp};
static PageClass<ActivityDailyTaskTeamPage> activityDailyTaskTeamPageEntry{"ActivityDailyTaskTeamPage", PopUp};

msg::Ref<msg::DailyActivityInfo> ActivityDailyTaskEntryPage::Sample() {
  // The description holds a backslash and an n instead of a line break, as DoOpen turns such
  // escapes into characters.
  return msg::DailyActivityInfo{.reward = "4,0,3000;1001,212001,2;1001,211002,1",
                                .playDesc = "Somebody always needs a hand.\\nTake their note, and be paid by the step.",
                                .isOpen = 1};
}

void ActivityDailyTaskEntryPage::DoOpen() {
  // The type is checked before the parameter is read; a null reference closes the page too.
  if (!Params().Is<msg::Ref<msg::DailyActivityInfo>>()) return Close();
  const auto activity = Param<msg::Ref<msg::DailyActivityInfo>>();
  if (!activity) return Close();
  desc = CommonMethod::ConvertEscapeChars(activity->playDesc);
  CreateItems(activity->reward);
}

void ActivityDailyTaskEntryPage::CreateItems(const std::string& rewards) {
  ItemList items = CommonMethod::ParseItemBase(rewards);
  // Counted before the festival drop is added, to tell the task's own rewards apart later.
  const size_t own = items.size();
  if (!items.empty()) std::ranges::copy(DailyTaskTerms::FestivalDrop(FestivalType()), std::back_inserter(items));
  // Reversing puts the festival's items first and the own ones in the last places.
  std::ranges::reverse(items);
  rewardScrollView = items;
  if (ShowsCounts()) return;
  // With 3 own and 2 festival items, the icons 2 to 4 lose their number. This relies on one icon
  // per item, in the same order.
  for (size_t i = items.size() - own; i < items.size(); ++i) rewardScrollView->Icons()[i]->SetNumText("");
}

void ActivityDailyTaskPersonPage::OnGoButtonClick() {
  Close();
  auto& pages = PageManager::Instance();
  // Read after Close, so that it gives the page beneath and not this one.
  Page* below = pages.CurrentPage();
  if (below && below == pages.FindPage("NewActivityPage")) below->Close();
  CommonMethod::GoToPersonTasks();
}

void ActivityDailyTaskTeamPage::OnGoButtonClick() {
  Close();
  CommonMethod::GoToCrusadeFight();
}

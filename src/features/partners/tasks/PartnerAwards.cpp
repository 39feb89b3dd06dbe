/*
 * Shows what a partner task gives, first as a preview from the task table, then as the award
 * received. The second form opens the reward page with the items, adds icons for experience and
 * tacit with the amounts from the server's reply, and leaves the bar's event to the closing of
 * that page.
 */
#include "features/partners/tasks/PartnerAwards.h"

#include "data/common/Qualities.h"
#include "features/partners/Events.h"
#include "features/rewards/GetPage.h"
#include "framework/events/EventManager.h"
#include "protocol/partner.h"
#include "tables/ItemStrings.h"
#include "tables/TablePartnerTask.h"

static void ShowTacit(CommonIcon& icon, const std::string& number) {
  constexpr int rare = 4;
  icon.SetData("UI_moqizhi_1", TextureType::ITEM, std::string(CommonMethod::GetFrameNameByItemQuality(rare)), number);
}

void ShowPartnerAwards(Cell<CommonIcon>& icons, const TablePartnerTask& task, bool all) {
  // The null entry keeps the first place for the tacit icon, which the callback below draws
  // wherever it finds no item.
  ItemList given{nullptr};  // the first is no thing
  for (const auto items : {task.clientAward, task.reward}) {
    ItemList parsed = CommonMethod::ParseItemBase(items);
    // Each source is cut on its own: two client awards and three rewards leave one of each, so
    // three icons with the tacit.
    if (!all && parsed.size() > 1) parsed.resize(1);
    given.insert(given.end(), parsed.begin(), parsed.end());
  }
  const bool isForEachStep = task.type == msg::PartnerTaskType::ACCUMULATE;
  icons.Show(given, [&](CommonIcon& icon, const msg::Ref<msg::ItemBase>& item) {
    if (item) {
      icon.SetMain(*item);
    } else {
      ShowTacit(icon, fmt::format("{}{}", task.tacit, isForEachStep ? "+" : ""));
    }
  });
}

void ShowPartnerAwards(const TablePartnerTask& task, const msg::SCGetPartnerTaskReward& got) {
  constexpr const char* pageName = "ActivityGetPage";
  auto& pages = PageManager::Instance();
  // The numbers are captured by value, because the page may close long after the reply is gone.
  const auto fillBar = [level = int(got.partnerLev), tacit = int(got.partnerTacit)] {
    EventManager::TriggerEvent(CommonEvent::PARTNER_TASK_REFRESH_SLIDER, level, tacit);
  };
  // No page of ours will close in this case, so the bar has to fill at once.
  if (pages.IsOpen(pageName)) return fillBar();  // other gifts are being shown
  OpenPage(pageName, GetPageParam{.type = GetPageType::PartnerTaskGetAward,
                                  .rewardList = CommonMethod::ParseItemBase(task.reward),
                                  .combineItems = false,
                                  .onCloseEvent = fillBar});
  // The extra icons need the page itself. Without it they are left out, while the closing callback
  // has already been handed over.
  auto* page = dynamic_cast<GetPage*>(pages.FindPage(pageName));
  if (!page) return;
  const auto addIcon = [page]() -> CommonIcon& {
    CommonIcon& icon = page->rewardIconPrefab.Copy(&page->scrollView->Content().node);
    icon.node.SetLocalScale({page->rewadIconScale, page->rewadIconScale, 1});
    return icon;
  };
  const ItemList experience = CommonMethod::ParseItemBase(task.clientAward);
  // The table names the item, but the amount is the one the server granted.
  if (!experience.empty()) addIcon().Refresh(*experience.front(), got.rewardExp, true);
  if (got.rewardTacit >= 1) ShowTacit(addIcon(), text::Of(int(got.rewardTacit)));
}

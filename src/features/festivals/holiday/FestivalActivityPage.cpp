/*
 * Shows the current festival as a page of tabs. DoOpen asks the server, and ReciveSCEnterHoliday
 * sets the countdown and the tabs from the reply. A chosen tab goes through OnTabSelect to
 * SwitchSubContent, which closes the old content and shows the new one, kept in `cacheSubPage` for
 * the next time. `keys` ties the tabs to the activities: tab n, counted from 1, stands for keys[n
 * - 1].
 */
#include "features/festivals/holiday/FestivalActivityPage.h"

#include "data/common/Times.h"
#include "data/Events.h"
#include "data/player/StaticData.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/holiday.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/red_points/RedPointComponent.h"

using Kind = msg::HolidayActivityType;

static PageClass<FestivalActivityPage> festivalActivityPageEntry{"FestivalActivityPage"};

static int lastTab = -1;  // that the player chose, also in an earlier opening

// `HolidayType` is text, and what cannot be read as a number is looked up as type 0. The result
// may be null, for which DoOpen falls back to an empty title.
static const TableHolidayType* Festival() {
  return HolidayBlo::GetHolidayType(text::ParseOr(Root().login.HolidayType, 0));
}

// Pins a red point to the tab if its activity has one in the list; other tabs stay without.
static void CreateTab(Node& tab, int key) {
  using enum msg::RedPointType;
  static constexpr std::pair<int, int> points[] = {{Kind::HOLIDAY_DAILY_LOGIN, HOLIDAY_DAILY_LOGIN_RED_POINT},
                                                   {Kind::HOLIDAY_CONTINUOUS_PAY, HOLIDAY_CONTINUOUS_PAY_RED_POINT},
                                                   {Kind::HOLIDAY_DIAMOND_COST, HOLIDAY_DIAMOND_COST_RED_POINT},
                                                   {Kind::HOLIDAY_EXTRA_DROP, HOLIDAY_EXTRA_DROP_RED_POINT},
                                                   {Kind::HOLIDAY_ENERGY_GIVE, HOLIDAY_ADD_ENERGY_RED_POINT}};
  if (const auto* point = Find(points, &std::pair<int, int>::first, key)) PinRedPoint(tab, point->second);
}

void FestivalActivityPage::Sample() { Root().login.HolidayType = "1"; }

void FestivalActivityPage::DoOpen() {
  QXPage::DoOpen();
  // The handlers are registered before the request goes out, so that the reply finds them.
  On(&FestivalActivityPage::ReciveSCEnterHoliday);
  On(CommonEvent::Activity_Holiday_Close, &FestivalActivityPage::OnActivity_Holiday_Close);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_FestivalPage_Title, titleParticleTrans.Get());
  titleKit = FieldOr(Festival(), &TableHolidayType::holidayTitleName, "");
  Ask(msg::CSEnterHoliday{});
}

void FestivalActivityPage::ReciveSCEnterHoliday(const msg::SCEnterHoliday& reply) {
  // Both times are the server's own, in milliseconds, so their difference does not depend on the
  // clock here: 12700 left becomes 12000.
  const int64_t left = (reply.stopTime - reply.curServerTime) / 1000 * 1000;  // a begun second does not count
  closeTime->CountTo(ServerTimerTool::CurrentUTCJavaTime() + left, &CommonMethod::DayClock);
  keys = reply.openActivityType;
  // Must happen before the titles are fetched, since titles and tabs follow the order of `keys`.
  std::ranges::reverse(keys);
  if (keys.empty()) return Close();
  std::vector<std::string> titles;
  for (const auto title : HolidayBlo::GetHolidayTabTitle(keys)) titles.emplace_back(title);
  if (!tab->IsInit()) {
    tab->InitTab(std::move(titles), {this, &FestivalActivityPage::OnTabSelect});
    for (int i = 0; i < std::ssize(keys); ++i) CreateTab(tab->GetTabItem(i + 1)->node, keys[static_cast<size_t>(i)]);
  }
  // With keys {4, 2, 7} and a `lastTab` of 7 this selects tab 3. A `lastTab` that is not among the
  // keys selects tab 1.
  const auto last = std::ranges::find(keys, lastTab);
  tab->SwitchTab(last == keys.end() ? 1 : static_cast<int>(last - keys.begin()) + 1);
}

// The event alone does not close the page; `HolidayOpen` must be off as well. The shop's buy page
// is a page of its own and is therefore closed by name.
void FestivalActivityPage::OnActivity_Holiday_Close() {
  if (Root().login.HolidayOpen) return;
  ClosePage("FestivalLucyShopBuyPage");
  Close();
}

void FestivalActivityPage::OnTabSelect(int index) {
  if (const int* key = At(keys, index - 1)) SwitchSubContent(*key);
}

// Choosing the current tab again shows its content anew without closing it first. If a key has no
// content, the old one is still closed and `curContent` becomes null.
void FestivalActivityPage::SwitchSubContent(int key) {
  FestivalSubContent* content = GetSubContent(key);
  if (curContent && curContent != content) curContent->CloseTab();
  curContent = content;
  lastTab = key;
  if (content) content->ShowTab(std::vector<Any>{key});
}

// The lookup leaves an empty entry for a new key, so content that could not be made is tried again
// at the next call.
FestivalSubContent* FestivalActivityPage::GetSubContent(int key) {
  auto& content = cacheSubPage[key];
  const auto* row = HolidayBlo::GetHolidayTabTableByType(key);
  if (!content && row) content = MakeTabContent(*this, fmt::format("restobundle/{}", row->resPath), subPageRoot);
  return content ? content->Get<FestivalSubContent>() : nullptr;
}

void FestivalActivityPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  if (curContent) curContent->OnOpenCoverPage();
}

void FestivalActivityPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  if (curContent) curContent->OnRemoveCoverPage();
}

void FestivalActivityPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  if (curContent) curContent->OnPageClose();
  curContent = nullptr;
}

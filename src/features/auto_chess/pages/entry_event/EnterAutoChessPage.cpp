/*
 * Shows the event's period, its rewards and the state of its overall reward, and leads on to the
 * tasks, the shop and the module to play. DoOpen registers the handlers and then asks the server;
 * the answers fill the page through ShowTime and ShowSlider. Fixed texts and ids come from rows of
 * the config table.
 */
#include "features/auto_chess/pages/entry_event/EnterAutoChessPage.h"

#include "common/PageShortcuts.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/system.h"
#include "tables/TableEnterAutoChessConfig.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<EnterAutoChessPage> enterAutoChessPageEntry{"EnterAutoChessPage", {.sleeps = true}};

// The numbers are row ids of the config table, so they have to match it.
enum EnterAutoChessSetting { REWARD = 3, JUMP_ID = 4, TIME_TEXT = 5, SHOP_TITLE = 6 };

static std::string_view SettingOf(EnterAutoChessSetting id) {
  return FieldOr(tableEnterAutoChessConfigDao.GetById(id), &TableEnterAutoChessConfig::value, "");
}

void EnterAutoChessPage::DoOpen() {
  QXPage::DoOpen();
  rewardFather = CommonMethod::ParseItemBase(SettingOf(REWARD));
  On(&EnterAutoChessPage::ShowTime);
  On([this](const msg::SCOpenEnterAutoChess& list) {
    // The task page sends the same request when it opens, so while it is open the answer is left
    // to that page.
    if (!PageManager::Instance().IsOpen("EnterAutoChessTaskPage")) ShowSlider(list.sliderState);
  });
  On([this](const msg::SCGetEnterAutoChessTaskReward& claimed) { ShowSlider(claimed.sliderState); });
  On([this](const msg::SCGetEnterAutoChessSliderReward& claimed) { ShowSlider(claimed.sliderState); });
  On([this](const msg::ErrorMessage& error) {
    // With this code both pages close, the task page first; other errors are ignored here.
    constexpr int eventIsOver = 92341;
    if (error.code != eventIsOver) return;
    ClosePage("EnterAutoChessTaskPage");
    Close();
  });
  // Opening asks for the same data as coming back, and only after the handlers above are in place.
  DoReturn();
}

void EnterAutoChessPage::DoReturn() {
  Ask(msg::CSOpenEnterAutoChessMain{});
  Ask(msg::CSOpenEnterAutoChess{});
}

void EnterAutoChessPage::ShowTime(const msg::SCOpenEnterAutoChessMain& event) {
  const Date from = ServerTimerTool::Java2CSTimeLocale(event.startTime);
  const Date to = ServerTimerTool::Java2CSTimeLocale(event.endTime);
  // The configured text takes eight values in this order: month, day, hour and minute of the
  // start, then the same of the end.
  time = text::Format(SettingOf(TIME_TEXT), from.Month(), from.Day(), from.Text("HH"), from.Text("mm"), to.Month(),
                      to.Day(), to.Text("HH"), to.Text("mm"));
}

void EnterAutoChessPage::ShowSlider(int state) {
  const bool isTaken = EnterAutoChessRewards(state) == RewardState::Taken;
  sliderRewardGotImage.SetActive(isTaken);
  sliderRewardUnGotRedPoint.SetActive(!isTaken);
}

void EnterAutoChessPage::OnClickJump() {
  // If the setting isn't a number, the press does nothing.
  if (const auto target = text::Parse<int>(SettingOf(JUMP_ID))) ModuleEnterUtility::EnterModule(*target, true);
}

void EnterAutoChessPage::OnClickQuestion() { CommonMethod::OpenExplainPage(ExplainType::EnterAutoChess); }

void EnterAutoChessPage::OnClickShop() {
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {msg::ShopType::AUTO_CHESS_SHOP},
                                           .pageNames = {std::string(SettingOf(SHOP_TITLE))}});
}

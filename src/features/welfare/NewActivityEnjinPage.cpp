/*
 * Switches one content area between the entries of a menu table. Opening the page finds the row of
 * the wanted type, and both this and a pressed toggle lead to ChangeMenuCommon, which closes the
 * old content, checks the feature's switch and has LoadActivityUI make the new one. If the content
 * is a hub, the activity chosen there is written back into the page's parameters. The hub of the
 * open-server entry can also report that nothing is on, which hides that entry.
 */
#include "features/welfare/NewActivityEnjinPage.h"

#include "data/player/StaticData.h"
#include "data/settings/GameConfigData.h"
#include "features/town/buttons/TownAction.h"
#include "features/welfare/WelfareHub.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<NewActivityEnjinPage> newActivityEnjinPageEntry{"NewActivityEnjinPage"};
static const TownAction hotWelfareAction{
    "WelfareHot", {.feature = "Welfare"}, [] {
      OpenPage("NewActivityEnjinPage", NewActivityEnjinParam{.type = ActivityEnjinType::OpenServerActivity});
    }};

using MenuType = ActivityEnjinType;

// One entry of the menu. The toggle is a pointer to member, so that a static table can name a
// widget that each page has for itself.
struct NewActivityEnjinPage::Menu {
  ActivityEnjinType type;
  Ui<UGUIToggle> NewActivityEnjinPage::* toggle;  // none: it stands alone
  int family = msg::SortType::NONE;
  std::string_view feature = {};
  const char* view = "restobundle/Pages/ActivityWelfareEnjinPage";
};

// A row without a toggle hides the left side and the hub's tabs; an empty feature skips the switch
// check.
const NewActivityEnjinPage::Menu NewActivityEnjinPage::menus[] = {
    {MenuType::Welfare, &NewActivityEnjinPage::welfareBtn, msg::SortType::WELFARE_CENTER, "Welfare"},
    {MenuType::Hot, &NewActivityEnjinPage::HotBtn, msg::SortType::HOT_ACTIVITY, "WelfareHot"},
    {MenuType::OpenServerActivity, &NewActivityEnjinPage::OpenServerActivityBtn, msg::SortType::NEW_WELFARE,
     "WelfareHot"},
    {MenuType::Announce, &NewActivityEnjinPage::AnnounceBtn, 0, "", "restobundle/UI/AnnounceEnjinWindow"},
    {MenuType::OnlyMonthLogin, nullptr, msg::SortType::WELFARE_CENTER, "Welfare"},
    {MenuType::PhoneBinding, nullptr, msg::SortType::WELFARE_CENTER},
    {MenuType::InviteFriend, nullptr, msg::SortType::WELFARE_CENTER},
};

void NewActivityEnjinPage::DoOpen() {
  QXPage::DoOpen();
  param = Param<NewActivityEnjinParam>();
  AnnounceToggle.SetActive(TableConfig::AnnounceToggleSetting == 1);
  OpenServerActivityBtn.SetActive(Root().login.isOpenServerBtnShow);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Activity_beijing1, bgEffectPostion);
  Run(PlayTopEffect());
  const auto* menu = Find(menus, &Menu::type, param.type);
  rootLeft.SetActive(!menu || menu->toggle);
  if (!menu) return;
  // If this already reaches OnMenu, the call below finds the type unchanged and returns.
  if (menu->toggle) (this->*menu->toggle)->SetOn(true);
  ChangeMenuCommon(*menu);  // a toggle that was on already tells nothing
}

Routine NewActivityEnjinPage::PlayTopEffect() {
  while (true) {
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Activity_beijing2, topEffectPostion);
    co_await Seconds(3);
  }
}

void NewActivityEnjinPage::OnMenu(UGUIToggle& toggle, bool isOn) {
  for (const Menu& menu : menus) {
    // Toggles going off are ignored, and so are changes while the page is not open.
    if (isOn && IsOpen() && menu.toggle && (this->*menu.toggle).Get() == &toggle) return ChangeMenuCommon(menu);
  }
}

void NewActivityEnjinPage::ChangeMenuCommon(const Menu& menu) {
  if (activityEnjinType == menu.type) return;
  // Recorded before the switch is checked: an entry that is switched off still counts as the
  // current one, with no content.
  activityEnjinType = menu.type;
  CloseSubPage();
  const auto& switches = SwitchManager::Instance();
  if (!menu.feature.empty() && !switches.GetSwitchStates(menu.feature))
    return switches.CreateMessagePropTips(menu.feature);
  LoadActivityUI(menu);
}

void NewActivityEnjinPage::CloseSubPage() {
  // Closing comes first, while the node still exists. The cast is needed because the handle holds
  // a Component, and closing belongs to ActivityEnjinCtr.
  if (auto* shown = dynamic_cast<ActivityEnjinCtr*>(curSubPage.Get())) shown->DoCloseManual();
  if (curSubPage) Destroy(&curSubPage->node);
  curSubPage = nullptr;
}

Any NewActivityEnjinPage::ParameterFor(const Menu& menu) const {
  if (menu.type == MenuType::Announce) return GameConfigData::gameInnerUrl;
  // OnlyMonthLogin starts at the monthly sign-in whatever activityType says; the other hub entries
  // pass activityType on.
  return ActivityWelfareParam{
      .welfareType = menu.family,
      .openType = menu.type == MenuType::OnlyMonthLogin ? int{msg::ActivityType::MonthlySignIn} : param.activityType,
      .hideTabs = !menu.toggle,
      .exceptTypes = param.exceptTypes,
      .arg01 = param.arg01,
      .arg02 = param.arg02};
}

void NewActivityEnjinPage::LoadActivityUI(const Menu& menu) {
  Node* view = MakeTabContent(*this, menu.view, contentRoot);
  auto* page = view ? view->Get<ActivityEnjinCtr>() : nullptr;
  if (!page) return;
  curSubPage = dynamic_cast<Component*>(page);
  if (auto* hub = view->Get<WelfareHub>()) {
    // The callbacks are in place before the hub opens and asks the server for its list.
    hub->onChosen = {this, &NewActivityEnjinPage::RememberActivity};
    if (menu.type == MenuType::OpenServerActivity)
      hub->onNoneOpen = {this, &NewActivityEnjinPage::LeaveOpenServerActivities};
  }
  page->SetParamManual(ParameterFor(menu));
  page->DoOpenManual();
}

void NewActivityEnjinPage::LeaveOpenServerActivities() {
  Root().login.isOpenServerBtnShow = false;
  OpenServerActivityBtn.SetActive(false);
  // Goes through OnMenu and so replaces the hub that is making this call.
  HotBtn->SetOn(true);
}

// So that the page comes back as it was left.
void NewActivityEnjinPage::RememberActivity() {
  const auto* hub = dynamic_cast<WelfareHub*>(curSubPage.Get());
  if (!hub) return;
  param.type = activityEnjinType;
  param.activityType = hub->ShownActivity();
  SetParams(param);
}

void NewActivityEnjinPage::RefreshSecondPagePara(int arg01, int arg02) {
  param.arg01 = arg01;
  param.arg02 = arg02;
  SetParams(param);
}

void NewActivityEnjinPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  CloseSubPage();
  // Without this, reopening on the same entry would return early in ChangeMenuCommon and show
  // nothing.
  activityEnjinType = MenuType::None;
  UIEffectManager::ClearUIEffectByResId(UIEffectResId::EffectId_Activity_beijing1, bgEffectPostion);
}

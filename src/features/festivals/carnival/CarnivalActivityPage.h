/*
 * Declares a page that leads from a list of days to the contents of one day, along with the two
 * small components it repeats, one per day and one per tab. Neither component knows the page: a
 * day hands its press out through onEnter and a tab through tabAction. A tab is named by a type
 * and a group id, the same pair OpenContent takes to choose among the welfare, tasks and gift
 * panels.
 */
#pragma once
#include "features/festivals/carnival/CarnivalDayContents.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"

class CarnivalDayCell : public Component {
 public:
  void SetData(int day, int currentDay, bool isRed);
  Callback<void(int day)> onEnter;

 private:
  void OnClickGoOn();

  Ui<Button> enter{this, "enter", &CarnivalDayCell::OnClickGoOn};
  Ui<TextureKit> dayIcon{this, "dayIcon"};
  Ui<Text> dayText{this, "dayText"};
  Ui<Node> myLock{this, "myLock"}, redPoint{this, "redPoint"};
  int myDay = 0;
};

// DailyWelfare stands first, so it is what the empty braces of tabType and current give. Another
// order would change where both begin.
enum class CarnivalTabType { DailyWelfare, Tasks, Gift };

class CarnivalTasksTab : public Component {
 public:
  void SetData(CarnivalTabType type, int groupId, bool isChosen);
  bool SetTabRedPiont();  // and answers whether there is one
  void SetChosen(bool isChosen) { toggle->SetQuiet(isChosen); }
  CarnivalTabType TabType() const { return tabType; }
  int GroupId() const { return groupId; }
  Callback<void()> tabAction;

 private:
  // The toggle reports being switched off as well. Only the switch to on is passed along, so
  // moving from one tab to another runs a single action, that of the tab arrived at.
  void OnValueChanged(bool isOn) {
    if (isOn) tabAction();
  }
  Ui<Toggle> toggle{this, "toggle", &CarnivalTasksTab::OnValueChanged};
  Ui<Text> tabName{this, "tabName"};
  Ui<Node> redPoint{this, "redPoint"};
  CarnivalTabType tabType{};
  int groupId = 0;
};

// The carnival of a server's first days: its days, and what each of them brings. Enough tasks earn a hero.
class CarnivalActivityPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReturn() override;
  void DoClose(bool immediately) override;

 private:
  // What its data tell.
  void SetUltRewardState(bool isGet, int finish, int target);
  void OpenAllDayEnter();
  void EnterSomeday();
  // An overload rather than a default argument, since a default does not make the other one usable
  // where a function without parameters is asked for.
  void PlayHeroAnimation() { PlayHeroAnimation(true); }
  void RefreshContentData();

  void PlayHeroAnimation(bool isForTask);
  Routine Animate(bool isForTask);
  Routine MoveNowAndThen();
  void ShowHero();
  void ShowDays();
  // Being const, it cannot keep the day in a plain member here. The panels read theirs from
  // enterDay of CarnivalActData.
  void EnterDay(int day) const;
  void OpenContent(CarnivalTabType type, int groupId);
  void ShowContent();

  void OnClickCloseSomeDay();
  void OnClickGetUltRewards();
  void OnClickExplain();

  Ui<Node> DaysPart{this, "DaysPart"}, TasksPart{this, "TasksPart"};
  Cell<CarnivalDayCell> dayCell{this, "dayCell"};
  Ui<Text> remainTime{this, "remainTime"}, taskValue{this, "taskValue"};
  Ui<UIModelKit> heroModel{this, "heroModel"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Button> getBtn{this, "getBtn", &CarnivalActivityPage::OnClickGetUltRewards};
  Ui<Node> gotIcon{this, "gotIcon"}, taskProgress{this, "taskProgress"};
  Ui<Button> explain{this, "explain", &CarnivalActivityPage::OnClickExplain};
  Ui<Button> back{this, "back", &CarnivalActivityPage::OnClickCloseSomeDay};
  Cell<CarnivalTasksTab> tabCell{this, "tabCell"};
  Ui<CarnivalDailyWelfare> welfare{this, "welfare"};
  Ui<CarnivalTasks> tasks{this, "tasks"};
  Ui<CarnivalRecruitGift> gift{this, "gift"};

  CarnivalTabType current{};
  Running animation;
};

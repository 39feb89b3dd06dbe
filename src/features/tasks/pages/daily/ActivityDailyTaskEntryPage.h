/*
 * Declares the page that introduces a daily task, with one variant for a single player and one for
 * a team. The base class shows the text and the rewards, and the variants fill in what differs.
 */
#pragma once
#include "data/activities/FestivalDropData.h"
#include "protocol/daily.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// Tells of a daily task before the player sets out for it. Opened with its msg::Ref<msg::DailyActivityInfo>.
class ActivityDailyTaskEntryPage : public QXPage {
 public:
  // An open activity made up in code, in the form that DoOpen expects as its parameter.
  static msg::Ref<msg::DailyActivityInfo> Sample();
  void DoOpen() override;

 protected:
  virtual FestivalDropType FestivalType() const = 0;
  virtual bool ShowsCounts() const { return true; }  // of what is not the festival's
  virtual void OnGoButtonClick() = 0;

 private:
  void CreateItems(const std::string& rewards);

  Ui<Text> desc{this, "desc"};
  Ui<CommonIconCreateTools> rewardScrollView{this, "rewardScrollView"};
  Ui<Button> goButton{this, "goButton", &ActivityDailyTaskEntryPage::OnGoButtonClick};
};

// Keeps the default ShowsCounts, so its rewards are shown with their numbers.
class ActivityDailyTaskPersonPage : public ActivityDailyTaskEntryPage {
  FestivalDropType FestivalType() const override { return FestivalDropType::PERSONAL_TASK; }
  void OnGoButtonClick() override;
};

// Hides the numbers of the task's own rewards; those of the festival's items stay.
class ActivityDailyTaskTeamPage : public ActivityDailyTaskEntryPage {
  FestivalDropType FestivalType() const override { return FestivalDropType::TEAM_TASK; }
  bool ShowsCounts() const override { return false; }
  void OnGoButtonClick() override;
};

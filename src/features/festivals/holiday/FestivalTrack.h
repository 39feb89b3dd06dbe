#pragma once
#include "engine/widgets/Toggle.h"
#include "features/festivals/holiday/FestivalSubContent.h"
#include "protocol/holiday.h"
#include "ui/icons/CommonIconCreateTools.h"

// A step of a festival's track, as all tracks show theirs.
struct FestivalStep {
  enum State { Waits = 1, Ready = 2, Taken = 4 };
  int id = 0;  // by which it is claimed
  int state = Waits;
  bool isMissed = false;
  std::string label{}, heading{}, target{};
  std::string_view icon{};
  std::vector<msg::Ref<msg::ItemBase>> rewards{};
};

class FestivalStepItem : public Component {
 public:
  void InitData(const FestivalStep& step, Callback<void()> clickCall);
  void SetChosen(bool isChosen) { chosen.SetActive(isChosen); }

 private:
  void ClickBtn() { onClick(); }

  Ui<Button> button{this, "button", &FestivalStepItem::ClickBtn};
  Ui<TextureKit> iconKit{this, "iconKit"};
  Ui<Text> dayText{this, "dayText"};
  Ui<Node> Effect{this, "Effect"}, haveGet{this, "haveGet"}, grey{this, "grey"}, chosen{this, "chosen"};
  Callback<void()> onClick;
};

// Steps in a row, and what the chosen one gives. A press on one that is ready claims it.
class FestivalTrack : public FestivalSubContent {
 public:
  void OnCreate() override;
  void Open() override;

 protected:
  virtual int RedPoint() const = 0;
  virtual void Ask() const = 0;  // for the steps
  virtual void Claim(int id) const = 0;
  // `usual`: of the step to look at where none is ready; -1: the first.
  void ShowSteps(std::vector<FestivalStep> told, int usual = -1);
  void ShowRewards(const std::vector<msg::Ref<msg::ItemBase>>& rewards);

  Maybe<Text> curPay{this, "curPay"};  // how far the player is

 private:
  void ClickItem(int index);
  void RefreshTopContent(int index);
  void OpenPayPage();

  Cell<FestivalStepItem> itemPrefb{this, "itemPrefb"};
  Ui<CommonIconCreateTools> showItemRoot{this, "showItemRoot"};
  Maybe<Text> dayText{this, "dayText"}, targetPay{this, "targetPay"};
  Maybe<Button> payBtn{this, "payBtn"};

  std::vector<FestivalStep> steps;
  int shown = -1;  // -1: the next list chooses
};

class FestivalDailyLogin : public FestivalTrack {
 public:
  void Open() override;

 private:
  void ReciveSCGetHolidayLoginInfo(const msg::SCGetHolidayLoginInfo& reply);
  int RedPoint() const override;
  void Ask() const override;
  void Claim(int id) const override;
};

class FestivalContinuousPay : public FestivalTrack {
 public:
  void Open() override;

 private:
  void ReciveSCGetContinuousPayInfo(const msg::SCGetContinuousPayInfo& reply);
  int RedPoint() const override;
  void Ask() const override;
  void Claim(int id) const override;

  Ui<Text> curPayText{this, "curPayText"};
};

class FestivalPayFeedback : public FestivalTrack {
 public:
  void Open() override;

 private:
  void SCGetDiamondCostInfo(const msg::SCGetDiamondCostInfo& reply);
  int RedPoint() const override;
  void Ask() const override;
  void Claim(int id) const override;
};

#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/carnival/CarnivalActData.h"
#include "queries/TableOpenCelebrationBlo.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/TextureKit.h"
#include "ui/rewards/CommonTaskItem.h"

// What a day gives for coming, and for paying.
class CarnivalDailyWelfare : public Component {
 public:
  void Refresh();

 private:
  void ShowPayReward(int target);
  void OnFrame() override;
  void OnClickGetLoginAward();
  void OnClickGetRechargeAward();
  void OnClickRecharge();

  Ui<CommonIconCreateTools> getContent{this, "getContent"}, rechargeContent{this, "rechargeContent"};
  Ui<Button> getBtn{this, "getBtn", &CarnivalDailyWelfare::OnClickGetLoginAward};
  Ui<Node> gotIcon{this, "gotIcon"}, dailyNotTime{this, "dailyNotTime"};
  Ui<Button> rechargeBtn{this, "rechargeBtn", &CarnivalDailyWelfare::OnClickRecharge};
  Ui<Button> recGetBtn{this, "recGetBtn", &CarnivalDailyWelfare::OnClickGetRechargeAward};
  Ui<Node> recGotIcon{this, "recGotIcon"}, timeOut{this, "timeOut"}, notTime{this, "notTime"};
  Ui<Text> payTarget{this, "payTarget"}, remainTime{this, "remainTime"};
};

// The tasks of one of the day's groups. Of tasks that continue each other only the one that is next shows.
class CarnivalTasks : public Component {
 public:
  void InitSubData(int id);

 private:
  void OnEnable() override;
  static void Claim(int taskId);
  Ui<TaskInfinityScrollView> list{this, "list"};
};

// What the day sells, cheaper or dearer with each purchase.
class CarnivalRecruitGift : public Component {
 public:
  void Refresh();

 private:
  void ShowPrice(const TableOpenCelebrationDailyGiftPrice& row);
  void OnClickGetGiftAward();
  Routine Buy(msg::ItemBase price);

  Ui<TextureKit> giftIcon{this, "giftIcon"};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<Text> reducedRate{this, "reducedRate"}, nowValue{this, "nowValue"}, oldValue{this, "oldValue"};
  Ui<Button> buyBtn{this, "buyBtn", &CarnivalRecruitGift::OnClickGetGiftAward};
  Ui<Node> doneIcon{this, "doneIcon"}, notTime{this, "notTime"};
};

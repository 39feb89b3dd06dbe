#pragma once
#include "engine/text/Text.h"
#include "protocol/kra.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class KraReputationTaskItem : public Component {
 public:
  void SetData(const msg::KraTaskInfo& task, bool isAccepted);
  void Appear();
  void StampMark();  // as it comes onto the card
  void HighLight(bool isRead) { highlight.SetActive(isRead); }
  int TaskId() const { return taskId; }
  Callback<void(int taskId)> onClick;

 private:
  void Click() { onClick(taskId); }

  Ui<Button> card{this, "card", &KraReputationTaskItem::Click};
  Ui<TextureKit> taskTex{this, "taskTex"};
  Ui<Text> title{this, "title"}, rarity{this, "rarity"};
  Ui<Node> finishObj{this, "finishObj"}, getObj{this, "getObj"}, highlight{this, "highlight"};
  int taskId = 0;
};

class KraReputationLvItem : public Component {
 public:
  Ui<Text> lvTxt{this, "lvTxt"}, lvDesc{this, "lvDesc"};
};

// The tasks that a region of the open sea offers to whom it knows. Those that the player takes are tasks like any
// other.
class KraReputationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Tasks = std::vector<msg::Ref<msg::KraTaskInfo>>;

  void AskAgain();
  void Take(const Tasks& offer, const msg::Ref<msg::ItemBase>& cost);
  void RefreshTaskItems();
  Routine RefreshOneByOne();
  void OnItemSelect(int taskId);
  Routine OpenTaskWindow();
  Routine FoldTaskWindow();
  void HighLight(int taskId);
  void RefreshCurDisplayTaskInfo();
  void RefreshReputationData();
  void ShowLevels();

  void OnRefreshBtn() { Run(RefreshOffer()); }
  int BeginDeed();  // with the task that is read
  void OnAcceptBtn();
  void OnFinishTaskBtn();
  void OnGiveUpTaskBtn() { Run(GiveUp()); }
  void OnTipBtn();
  Routine RefreshOffer();
  Routine GiveUp();

  Ui<Text> lvTxt{this, "lvTxt"}, expTxt{this, "expTxt"}, taskNum{this, "taskNum"};
  Ui<Image> expSlider{this, "expSlider"};
  UiList<Text> lvRate{this, "lvRate", 4};
  Cell<KraReputationLvItem> level{this, "level"};
  Cell<KraReputationTaskItem> taskItem{this, "taskItem"};
  Ui<Button> refreshBtn{this, "refreshBtn", &KraReputationPage::OnRefreshBtn};
  Ui<Button> tipBtn{this, "tipBtn", &KraReputationPage::OnTipBtn};

  Ui<Node> taskWindow{this, "taskWindow"};
  Ui<TextureKit> taskTex{this, "taskTex"};
  Ui<Text> taskName{this, "taskName"}, taskDesc{this, "taskDesc"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> acceptBtn{this, "acceptBtn", &KraReputationPage::OnAcceptBtn};
  Ui<Button> finishBtn{this, "finishBtn", &KraReputationPage::OnFinishTaskBtn};
  Ui<Button> giveUpBtn{this, "giveUpBtn", &KraReputationPage::OnGiveUpTaskBtn};

  Tasks infos;
  std::vector<Handle<KraReputationTaskItem>> items;
  msg::Ref<msg::ItemBase> refreshCost;
  int curTaskId = -1, lastDoneTaskId = -1;  // the one taken, handed in or given up by the last press
  bool asksWithNextList = false;
  Running appearing, unfolding;  // of the cards, and of the task that is read
};

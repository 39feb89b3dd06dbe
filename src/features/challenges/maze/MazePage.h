#pragma once
#include "engine/widgets/Choices.h"
#include "protocol/maze.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// A layer of the maze.
class MazeLayerCell : public Component {
 public:
  void SetData(const msg::MazePlayerLayerInfo& layer, Callback<void()> chosen);
  void SetOn() { toggle->SetQuiet(true); }

 private:
  void OnTriggerEvent(bool isOn);

  Ui<Text> layerName{this, "layerName"};
  Ui<Node> passed{this, "passed"}, locked{this, "locked"};
  Ui<Toggle> toggle{this, "toggle", &MazeLayerCell::OnTriggerEvent};
  Callback<void()> mAction;
};
extern template ClassInfo& ClassInfo::Of<MazeLayerCell>();

// How deep somebody of the group has come.
class MazeMemberInfoCell : public Component {
 public:
  void SetMemberInfo(const msg::MazeMemberInfo& member);

 private:
  Ui<Text> playerNmae{this, "playerNmae"}, passLayer{this, "passLayer"};
};
extern template ClassInfo& ClassInfo::Of<MazeMemberInfoCell>();

// The layers of the maze, what the way into each costs, and how deep the others have come.
class MazePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ReceiveMazeData(const msg::SCMazeGetTranserInfo& told);
  void ClickTab(const msg::MazePlayerLayerInfo& layer);
  void EnterMazeScene() { Run(Descend()); }
  Routine Descend();
  void LookAtRewards();
  void Leave() { Run(LeaveIfSure()); }
  Routine LeaveIfSure();

  Cell<MazeLayerCell> mazeLayerItem{this, "mazeLayerItem"};
  UiList<MazeMemberInfoCell> members{this, "members", 5};
  Ui<CommonIcon> costPanel{this, "costPanel"};
  Ui<TextureKit> bgIcon{this, "bgIcon"};
  Ui<Text> layerTitle{this, "layerTitle"};
  Ui<Button> enterButton{this, "enterButton", &MazePage::EnterMazeScene};
  Ui<Button> rewardsBtn{this, "rewardsBtn", &MazePage::LookAtRewards}, quitBtn{this, "quitBtn", &MazePage::Leave};
  int curLayerId = 1;
  ItemList passRewards;  // of that layer
  bool isInside = false;
};

// What to do while the group rests.
class CampPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void SetSellectedMazeAction(msg::MazeCampingActionEnum action);
  void OnSellectButtonClick();

  Choices<Toggle> campTpggleGroup{this, "campTpggleGroup", 7, &CampPage::SetSellectedMazeAction,
                                  msg::MazeCampingActionEnum::MAZE_ACTION_EAT};  // for each action from the first on
  Ui<Text> introduceText{this, "introduceText"};
  Ui<Button> confirmButton{this, "confirmButton", &CampPage::OnSellectButtonClick};
  msg::MazeCampingActionEnum sellectedToggle = msg::MazeCampingActionEnum::MAZE_ACTION_EAT;
};

// What the layer gives, and what the group has gained so far.
class MazeRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Show(const msg::SCMazeGetRewards& rewards);

  Ui<CommonIconCreateTools> curLayerRewards{this, "curLayerRewards"}, gotRewards{this, "gotRewards"};
};

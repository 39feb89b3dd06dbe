#pragma once
#include "features/challenges/limit/UIBF2Panel.h"
#include "features/challenges/limit/UIBF2RewardsPanel.h"
#include "ui/pages/QXPage.h"

// A level in the ladder.
class UIBF2Tollgate : public Component {
 public:
  void SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old);
  void SetSelected(bool isSelected) { selectImg.SetActive(isSelected); }
  void SetEffect();  // stamps a level that was just passed
  int Level() const { return level; }
  Callback<void(int level)> onClick;

 private:
  void OnClickLevel() { onClick(level); }

  Ui<Button> clickBtn{this, "clickBtn", &UIBF2Tollgate::OnClickLevel};
  Ui<Text> idTxt{this, "idTxt"};
  Ui<Node> fightEffObj{this, "fightEffObj"}, clearImg{this, "clearImg"}, selectImg{this, "selectImg"};
  Ui<Node> blackObj{this, "blackObj"}, boss{this, "boss"};
  UiList<Node> starImgs{this, "starImgs", 3};
  int level = 0;
  bool _playClearEffect = false;
};
extern template ClassInfo& ClassInfo::Of<UIBF2Tollgate>();

// The limit challenge: its ladder, the level that the player looks at, and what can be done.
class BloodyFight2Page : public QXPage {
 public:
  static constexpr auto Intended = "fight:clickBtn";  // it comes back to the level that is fought next
  void DoOpen() override;

 private:
  void ResetData();
  Routine Refresh();
  void ResetResetCostUI();
  void ResetRewardUI();
  void OnSelectTollgate(int level);
  Routine TurnPage(int from);
  void OpenFormation();
  void CloseDominatePage();
  void SwitchRewardPanel();
  void OnFight();
  void OnReset();
  void OnSwipe();

  Cell<UIBF2Tollgate> uiTollgates{this, "uiTollgates"};
  Ui<ScrollView> ladder{this, "ladder"};
  Ui<UIBF2Panel> curPanel{this, "curPanel"}, lastPanel{this, "lastPanel"};
  Ui<UIBF2RewardsPanel> rewardsPanel{this, "rewardsPanel"};
  Ui<Node> fireEff{this, "fireEff"};  // over a boss
  Ui<Node> maskImg{this, "maskImg"};  // holds the player back while something moves
  Ui<Node> rewardEffect{this, "rewardEffect"};
  Ui<Text> costNumTxt{this, "costNumTxt"};
  Ui<Button> fightBtn{this, "fightBtn", &BloodyFight2Page::OnFight};
  Ui<Button> formationBtn{this, "formationBtn", &BloodyFight2Page::OpenFormation};
  Ui<Button> resetBtn{this, "resetBtn", &BloodyFight2Page::OnReset};
  Ui<Button> swipeBtn{this, "swipeBtn", &BloodyFight2Page::OnSwipe};
  Ui<Button> rewardsBtn{this, "rewardsBtn", &BloodyFight2Page::SwitchRewardPanel};
  Ui<Button> closeBtn{this, "closeBtn", &BloodyFight2Page::CloseDominatePage};

  int lastLv = 0;  // the level that is shown; 0: none yet
  Running refreshing, turning;
};

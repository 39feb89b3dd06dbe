/*
 * Holds the state of the war declaration page and ties its controls to their handlers. Server
 * replies and presses change the state, and the lists are drawn from it. One set of rows serves
 * all three tabs, so choseTab and choseListId tell what the rows now hold.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/union_fight/pages/war/DeclareWarItem.h"
#include "ui/pages/QXPage.h"

// Where the union declares war on another, for a time of its choice.
class DeclareWarPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  // The values are the tabs' indices, so their order must match the controls and their count the 3
  // given to tabs.
  enum Tab { Targets, Ranking, Enemies };

  void ReceivedDeclareWarInfo(const msg::SCDeclareWarInfo& info);
  void ReceivedDeclareWarListInfo(const msg::SCDeclareWarListInfo& reply);
  void ReceivedDeclareRankListInfo(const msg::SCDeclareRankListInfo& reply);
  void ReceivedDeclareEnemyListInfo(const msg::SCDeclareEnemyListInfo& reply);
  void ReceivedDeclareWarConfirm(const msg::SCDeclareWarConfirm& reply);

  void OnClickTab(int index);
  void AskForList(int tab);
  void BeginList(Tab tab, int listId);
  void SetDeclareEnemyList();
  Routine Reveal();
  // True from the start of a reveal until its routine ends.
  bool IsRefreshing() const { return !refreshing.Done(); }
  void ShowNoneTip(bool isEmpty, const char* key);
  void ShowDeclared(bool isDeclared);
  void ForgetPicked();

  void OnClickOpenChoseTime();
  void ClickChoseTimeAct(int timeId);
  void OnClickChoseTarget(const DeclareWarItem::Picked& target);
  void OnClickDeclareWar() { Run(DeclareWar()); }
  Routine DeclareWar();
  void OnClickDeclareWarListUpdate();
  void OnClickEnemyPageSwitch(int num);
  void ShowPreviousPage() { OnClickEnemyPageSwitch(-1); }
  void ShowNextPage() { OnClickEnemyPageSwitch(1); }

  Ui<Text> LeftTimeTitle{this, "LeftTimeTitle"}, currentTime{this, "currentTime"}, details{this, "details"};
  Ui<Button> chooseTimeBtn{this, "chooseTimeBtn", &DeclareWarPage::OnClickOpenChoseTime};
  Ui<Node> timePart{this, "timePart"};
  Cell<DeclareWarTimeItem> timeItem{this, "timeItem"};
  Choices<Toggle> tabs{this, "tabs", 3, &DeclareWarPage::OnClickTab};
  Ui<Text> RateOrNum{this, "RateOrNum"}, ListIsNoneText{this, "ListIsNoneText"}, CurrentPages{this, "CurrentPages"};
  Cell<DeclareWarItem> declareWarItem{this, "declareWarItem"};
  Ui<Node> ListIsNone{this, "ListIsNone"}, bottom{this, "bottom"}, UnWarBtn{this, "UnWarBtn"};
  Ui<Button> refreshBut{this, "refreshBut", &DeclareWarPage::OnClickDeclareWarListUpdate};
  Ui<Button> declareBtn{this, "declareBtn", &DeclareWarPage::OnClickDeclareWar};
  Ui<Button> previousBtn{this, "previousBtn", &DeclareWarPage::ShowPreviousPage};
  Ui<Button> nextBtn{this, "nextBtn", &DeclareWarPage::ShowNextPage};

  int state = 0;  // 1: the union has declared its war
  // beenDeclareTime is the slot that ClickChoseTimeAct refuses; choseTime goes with the target
  // requests and the declaration.
  int choseTime = 0, beenDeclareTime = -1;
  int choseTab = Targets, choseListId = 0;
  DeclareWarItem::Picked picked;
  // Kept whole so that turning a page needs no new request; with firstIsTarget set, its first
  // entry is the declared target.
  std::vector<msg::Ref<msg::EnemyUnionInfo>> enemyList;
  bool firstIsTarget = false;
  // Pages count from 1, and totalPage is at least 1 even for an empty list.
  int currentPage = 1, totalPage = 1;
  Running refreshing;
};

/*
 * Declares the page with its two camps, each of which bundles rows, sort order and union id.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/union_fight/pages/players/UFSortHeader.h"
#include "ui/pages/QXPage.h"

// How all players of the running sea fight do, a list for each camp.
class UFBattleInfoPage : public QXPage {
 public:
  static void Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  struct Camp {
    std::vector<UFSortInfo> infos;
    // Clicks pile up here and outlast a new reply: Kill, then Power, gives Power, Kill, Self,
    // Alive, Assist, Death.
    USInfoSorter::Priority priority = USInfoSorter::DefaultPriority();
    int64_t unionId = 0;
  };
  void OnSCUSFGetFightInfo(const msg::SCUSFGetFightInfo& reply);
  void ShowLists();
  void Show(const Camp& camp, InfiniteList& list);

  Ui<Text> blueUnionNameText{this, "blueUnionNameText"}, redUnionNameText{this, "redUnionNameText"};
  Ui<UFSortHeader> blueHeader{this, "blueHeader"}, redHeader{this, "redHeader"};
  Ui<InfiniteList> blueScroll{this, "blueScroll"}, redScroll{this, "redScroll"};
  Camp blue, red;
};

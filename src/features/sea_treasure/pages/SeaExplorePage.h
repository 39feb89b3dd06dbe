#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct TableMissionDispatch;

// What a mission may bring home; the entries that can be read of "type,id,count,weight;...".
std::vector<msg::ItemBase> MissionRewards(const TableMissionDispatch& row);

class SeaExploreItem : public Component {
 public:
  void SetData(const TableMissionDispatch& row);

 private:
  void OnClickMissionDispatch();

  Ui<Text> needTime{this, "needTime"}, dispatchName{this, "dispatchName"};
  Cell<CommonIcon> rewardIns{this, "rewardIns"};
  Ui<Button> dispatchBtn{this, "dispatchBtn", &SeaExploreItem::OnClickMissionDispatch};
  int explorType = 0;  // also how many hours it takes
};

// The missions that a crew can be sent on while the search goes on.
class SeaExplorePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<SeaExploreItem> exploreItem{this, "exploreItem"};
};

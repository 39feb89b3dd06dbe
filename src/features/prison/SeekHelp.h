#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/prison/SeekHelpCell.h"
#include "ui/buttons/UIButtonCD.h"
#include "ui/pages/QXPage.h"

// Whom a caught player may call to the rescue: friends who are there, or the whole union.
class SeekHelp : public QXPage {
 public:
  void DoOpen() override;
  void DoReopen() override { GetFriendsList(); }

 private:
  void GetFriendsList();
  void Invite(std::vector<int64_t> friendIds);
  void OnClickAllRequest();
  void TradeUnionsYelling();

  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> noBodyTips{this, "noBodyTips"};
  Ui<Button> allBtn{this, "allBtn", &SeekHelp::OnClickAllRequest};
  Ui<UIButtonCD> cdBtn{this, "cdBtn"};
  Ui<Button> unionBtn{this, "unionBtn", &SeekHelp::TradeUnionsYelling};
  std::vector<msg::Ref<msg::FriendInfo>> friendsList;
  std::set<int64_t> asked;
};

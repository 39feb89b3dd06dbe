/*
 * Declares a page that keeps three target lists behind three tabs and remembers the open one in
 * shownTab, so that a refused tap can be undone.
 */
#pragma once
#include "features/bounty/lists/AcceptedTargetList.h"
#include "features/bounty/lists/CaptainTargetList.h"
#include "features/bounty/lists/PlayerTargetList.h"
#include "ui/pages/QXPage.h"

class BountyTab : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Maybe<Node> lock{this, "lock"}, redPoint{this, "redPoint"};
};

// The hunt for wanted players and captains.
class BountyHuntPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void OpenChildPage(int pageNum);

 private:
  // Index of the captains' tab; it must agree with the place of captainList in OpenChildPage.
  static constexpr int captains = 2;
  void OnClickTab(int tab);

  UiList<BountyTab> tabs{this, "tabs", 3};
  Ui<PlayerTargetList> wanted{this, "wanted"};
  Ui<AcceptedTargetList> accepted{this, "accepted"};
  Ui<CaptainTargetList> captainList{this, "captainList"};
  int shownTab = 0;
};

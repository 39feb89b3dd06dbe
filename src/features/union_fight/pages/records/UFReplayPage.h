/*
 * Declares the replay list and its rows. A row reports itself through a callback, and the page
 * reads the address and camp from it.
 */
#pragma once
#include "battle/replays/files/CDNFileTool.h"
#include "engine/lists/InfiniteList.h"
#include "protocol/union_sea_fight.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// A past sea fight of the union, which can be watched again. The own side stands left.
class UFReplayItem : public Component {
 public:
  void SetItem(const msg::USFReplayItem& item, Callback<void(const UFReplayItem&)> click);
  const std::string& ReplayUrl() const { return replayUrl; }
  msg::USFCampType Camp() const { return camp; }

 private:
  // Relies on SetItem() having stored the callback.
  void Choose() { onClick(*this); }

  Ui<Button> card{this, "card", &UFReplayItem::Choose};
  Ui<Text> fightTime{this, "fightTime"}, leftName{this, "leftName"}, rightName{this, "rightName"};
  Ui<GroupSpriteKit> leftCamp{this, "leftCamp"}, rightCamp{this, "rightCamp"};
  Ui<Node> leftWin{this, "leftWin"}, leftLose{this, "leftLose"}, rightWin{this, "rightWin"},
      rightLose{this, "rightLose"};
  std::string replayUrl;
  msg::USFCampType camp{};
  Callback<void(const UFReplayItem&)> onClick;
};

class UFReplayPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ShowList(const msg::SCLookUSFReplayList& reply);
  // Takes what it needs from the row at once, before the routine first waits.
  void Watch(const UFReplayItem& item) { Run(Watch(item.ReplayUrl(), item.Camp())); }
  // Takes its arguments by value: the routine keeps copies across its wait, while the row may be
  // given another fight.
  Routine Watch(std::string url, msg::USFCampType camp);

  Ui<InfiniteList> layout{this, "layout"};
  Ui<Node> noReplay{this, "noReplay"};
  // Belongs to the page, so a later click can find the failed download of an earlier one.
  CDNFileTool downloads;
};

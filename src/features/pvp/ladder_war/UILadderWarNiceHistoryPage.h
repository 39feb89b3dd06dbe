/*
 * A popup page that requests a history and shows it in a scroll list. Its private Show takes the
 * server's answer and passes each entry on to the Show of a row.
 */
#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

namespace msg {
// Forward declarations are enough here, as the messages are only taken by reference.
struct LadderWarNicePlayerInfo;
struct SCLadderWarGetNicePointHistory;
}

// Show sets every field of the row, so a row can be filled again with another entry.
class UII_LadderWarNiceHistoryListItem : public Component {
 public:
  void Show(const msg::LadderWarNicePlayerInfo& entry);

 private:
  Ui<Text> RegionName{this, "RegionName"}, DateTime{this, "DateTime"};
  Ui<Node> SuccIcon{this, "SuccIcon"}, FailIcon{this, "FailIcon"};
  Ui<CommonIcon> PlayerHeadIcon{this, "PlayerHeadIcon"};
  Ui<Text> PlayerLevel{this, "PlayerLevel"}, PlayerName{this, "PlayerName"}, ServerName{this, "ServerName"};
};

// Who has done well in earlier wars.
class UILadderWarNiceHistoryPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Show(const msg::SCLadderWarGetNicePointHistory& history);

  Ui<Text> title{this, "title"};
  Ui<UGUIScrollView> scrollView{this, "scrollView"};
  Ui<Node> bgImg{this, "bgImg"};  // nobody yet
};

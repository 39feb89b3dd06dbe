/*
 * Declares a pop-up that takes finished log lines as its parameter, and the row that holds one of
 * them.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

class DonateLogLine : public Component {
 public:
  Ui<Text> line{this, "line"};
};

// Who has given what, a line each.
class DonateLogPage : public QXPage {
 public:
  using Parameter = std::vector<std::string>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void UpdateList(const std::vector<std::string>& logList);

  Cell<DonateLogLine> pref{this, "pref"};
  Ui<Node> emptyText{this, "emptyText"};
};

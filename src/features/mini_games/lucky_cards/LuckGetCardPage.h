/*
 * Declares the popup that lists ways to get lucky cards, and the row that shows one way and leads
 * to it.
 */
#pragma once
#include "protocol/lucky_draws.h"
#include "ui/pages/QXPage.h"

// A way to lucky cards.
class LuckGetCardItem : public Component {
 public:
  void SetData(const msg::LuckyCardProgressInfo& way);

 private:
  void OnClickGoToBtn();

  Ui<Text> title{this, "title"}, progressValue{this, "progressValue"};
  Ui<Node> completed{this, "completed"};
  Ui<Button> goToBtn{this, "goToBtn", &LuckGetCardItem::OnClickGoToBtn};
  // A copy, since the click comes long after SetData and needs the switch and page names.
  msg::LuckyCardProgressInfo info;
};

// Where to get lucky cards.
class LuckGetCardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void InitData(const msg::SCGetLuckyCardProgress& reply);

  Cell<LuckGetCardItem> itemPerfab{this, "itemPerfab"};
};

/*
 * Declares the page of the members' prayers. Its clicks send requests or open other pages, while
 * the handlers of the replies change the rows and the counters.
 */
#pragma once
#include "features/union/prayer/SupplicationCell.h"
#include "ui/pages/QXPage.h"

// Members ask each other for fragments of their heroes.
class UFSupplicationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Prayers = std::vector<msg::Ref<msg::UnionPrayItem>>;
  void ReceivedEnterUnionPray(const msg::SCEnterUnionPray& reply);
  void ReceivedUnionPray(const msg::SCUnionPray& reply);
  void ReceivedUnionPrayGive(const msg::SCUnionPrayGive& reply);
  void ReceivedGetUnionPrayRecord(const msg::SCGetUnionPrayRecord& reply);
  // Takes the whole list to show, not a change to it, and finds supplicationItem anew each time.
  void RefreshData(const Prayers& prayModels, bool prayCall);

  void OnClickDonatePage();
  void OnClickDonateLogPage();

  Ui<Text> donateTimes{this, "donateTimes"};
  Cell<SupplicationCell> cell{this, "cell"};
  Ui<Node> emptyImage{this, "emptyImage"};
  Ui<Button> prayBtn{this, "prayBtn", &UFSupplicationPage::OnClickDonatePage};
  Ui<Button> logBtn{this, "logBtn", &UFSupplicationPage::OnClickDonateLogPage};

  msg::Ref<msg::UnionPrayItem> supplicationItem;  // the player's own
  // Both are 0 until the reply to entering sets them.
  int supplicationTimes = 0, donateRemainTimes = 0;
};

#pragma once
#include "features/union/storeroom/UnionDonateItem.h"
#include "ui/pages/QXPage.h"

// The union's storeroom: a member may give something once a day.
class UnionWarehousePage : public QXPage {
 public:
  void DoOpen() override;
  bool IsDonated() const { return donateId > 0; }
  void OnDonate(int id) { Run(Donate(id)); }

 private:
  Routine Load();
  Routine Donate(int id);
  void ShowState();
  void SeeDonateLog();

  Ui<Text> myContribution{this, "myContribution"};
  UiList<UnionDonateItem> donateItems{this, "donateItems", 3};
  Ui<Button> log{this, "log", &UnionWarehousePage::SeeDonateLog};
  int donateId = 0;                                                        // what was given today; 0: nothing yet
  std::vector<msg::Ref<msg::UnionStoreroomDonateShowInfo>> donateLogList;  // the newest first
};

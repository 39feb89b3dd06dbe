#pragma once
#include "features/welfare/find_back/ResFindBackItem.h"
#include "ui/pages/QXPage.h"

// What the player was too busy for, to be had back at a price.
class ResFindBackPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnList(const msg::SCGetResourceBackList& reply);
  void OnBack(const msg::SCGetResourceBack& reply);
  void OnBtnClick(int playId, bool isAllBack);
  void ShowRows();

  Cell<ResFindBackItem> pref{this, "pref"};
  Ui<Node> empty{this, "empty"};
  std::vector<msg::Ref<msg::SinglePlayDetail>> details;
};

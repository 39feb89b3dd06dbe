#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct ShopItemGetPageParam {
  msg::Ref<msg::ItemBase> item = {};
  int count = 1;  // how many a use takes
  bool showUse = true;
};

// What the player has just bought, and the way to where it is of use.
class ShopItemGetPage : public QXPage {
 public:
  using Parameter = ShopItemGetPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { InitGetPage(); }

 private:
  void InitGetPage();
  void OnClickUse();

  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> nameText{this, "nameText"};
  Ui<Button> useButton{this, "useButton", &ShopItemGetPage::OnClickUse};
  Callback<void()> m_useLogic;
};

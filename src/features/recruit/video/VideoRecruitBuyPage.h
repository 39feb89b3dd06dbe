#pragma once
#include "engine/layout/Groups.h"
#include "features/recharge/RechargeGiftItemNew.h"
#include "ui/pages/QXPage.h"

// The gift packs that go with recruiting by video; it is opened with a list of them.
class VideoRecruitBuyPage : public QXPage {
 public:
  using Gifts = std::vector<msg::Ref<msg::ActivityGiftInfo>>;

  static Gifts Sample();
  void DoOpen() override;
  void OnClickClose() { Close(); }

 private:
  Ui<RowLayout> father{this, "father"};
  Cell<RechargeGiftItemNew> itemDemo{this, "itemDemo"};
  Ui<Button> close{this, "close", &VideoRecruitBuyPage::OnClickClose};
  std::vector<Handle<RechargeGiftItemNew>> cells;
};

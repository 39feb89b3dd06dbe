#pragma once
#include "engine/widgets/Toggle.h"
#include "features/social_zone/NumberUtil.h"
#include "features/social_zone/visits/SocialZoneFlowerItem.h"
#include "ui/pages/QXPage.h"

struct TableItem;

// A kind of flower to choose, with how many the player has.
class SocialZoneSendFlowerIcon : public SocialZoneFlowerIcon {
 public:
  Callback<void()> onChosen;
  void ShowHeld(int itemId, int64_t count);
  void Choose();

 private:
  void OnToggle(bool isOn);
  Ui<Toggle> bgToggle{this, "bgToggle", &SocialZoneSendFlowerIcon::OnToggle};
};

// Where the player chooses flowers for the owner of the zone that is shown.
class SocialZoneSendFlowerPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void RefreshList();
  void RefreshDetail(int itemId);
  void OnClickSend();
  void OnClickGetMore();
  void OnSent(const msg::Ref<msg::CSFlowerSendFlower>&) { Close(); }

  Cell<SocialZoneSendFlowerIcon> flower{this, "flower"};
  Ui<SocialZoneFlowerIcon> sendFlowerIcon{this, "sendFlowerIcon"};
  Ui<Text> detailNameText{this, "detailNameText"}, detailDescText{this, "detailDescText"};
  Ui<NumberUtil> numberUtil{this, "numberUtil"};
  Ui<Button> confirmButton{this, "confirmButton", &SocialZoneSendFlowerPage::OnClickSend};
  Ui<Button> getMoreButton{this, "getMoreButton", &SocialZoneSendFlowerPage::OnClickGetMore};
  int selectFlower = 0;
};

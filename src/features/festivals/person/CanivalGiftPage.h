#pragma once
#include "features/recharge/gifts/EventGiftItem.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCCheckDiscountTicket;
struct SCGetGiftActivityInfo;
}

struct PersonCanivalGiftData {
  std::string bg = {};  // pictures: the ground, and the title
  int giftGroupID = 0;
  std::string txtBg = {};
  int flag = 0;  // 0: of one hero's season, 1: of a young server
};

// A gift of a carnival. Some can be had only from a certain day on.
class PersonCarnivalGiftItem : public EventGiftItem {
 public:
  void Init(const Gift& payment);
  void OnClickMask();

 private:
  void PayWithMoney() override;

  Ui<Text> tabTxt{this, "tabTxt"}, maskTxt{this, "maskTxt"};
  Ui<Node> tabObj{this, "tabObj"}, buyObj{this, "buyObj"}, buyOut{this, "buyOut"};
  Ui<Button> maskObj{this, "maskObj", &PersonCarnivalGiftItem::OnClickMask};
};

// The gifts of a carnival, "PersonCanival/CanivalGriftPage".
class CanivalGiftPage : public QXPage {
 public:
  static constexpr auto Intended = "overlap:maskTxt";  // it lies over the whole gift
  using Parameter = PersonCanivalGiftData;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void AskGifts() const;
  void ShowGifts(const msg::SCGetGiftActivityInfo& list);
  void OnCheckDiscountTicket(const msg::Ref<msg::ActivityGiftInfo>& gift);
  void OnSCCheckDiscountTicket(const msg::SCCheckDiscountTicket& found);

  UiList<Node> objs{this, "objs", 2};  // by the carnival
  UiList<GroupSpriteKit> bg{this, "bg", 2}, txtBg{this, "txtBg", 2};
  Cell<PersonCarnivalGiftItem> obj{this, "obj"};

  int giftGroupID = 0;
  msg::Ref<msg::ActivityGiftInfo> curClickGiftInfo;
};

#pragma once
#include "features/welfare/logins/LoginAwardCell.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

// A day as a card on a page: the first things that it gives, and all of them at a press.
class LoginAwardItem : public LoginAwardCell {
 public:
  void InitData(const msg::ActivityAward& day, int activityType) override;
  void SetFocus(bool isFocused);
  void SetLowered(bool isLowered) { lowered.SetActive(isLowered); }
  bool IsNeedLight() const { return isNeedLight; }  // something can be done now
  Callback<void()> onClick;

 private:
  void OnClickItem() { onClick(); }
  static void ShowRow(const Ui<CommonIcon>& icon, const ItemList& row);

  Ui<Button> card{this, "card", &LoginAwardItem::OnClickItem};
  Ui<CommonIcon> itemTop{this, "itemTop"}, itemBottom{this, "itemBottom"};
  Ui<Node> tween{this, "tween"}, frame{this, "frame"}, lowered{this, "lowered"};
  bool isNeedLight = false;
};

#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// A part of ships: how many the player has, of how many where some are needed.
class ShipPartInfoItem : public Component {
 public:
  using OnClick = Callback<void(ShipPartInfoItem&)>;
  void SetItem(const msg::ItemBase& item, OnClick onClick = {});  // without one it has neither count nor marks
  void SyncItemNum();
  void CheckEffect();  // whether it can be made, or taken apart
  void Refresh();      // both
  void IsSelect(bool isSelect) { select.SetActive(isSelect); }
  int GetItemId() const { return data.id; }

 private:
  void OnClickItem() { clickItemFunc(*this); }

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> shipPartName{this, "shipPartName"};
  Ui<Node> select{this, "select"};
  UiList<Node> effects{this, "effects", 2};  // can be made, can be taken apart
  Ui<Button> button{this, "button", &ShipPartInfoItem::OnClickItem};
  msg::ItemBase data;
  OnClick clickItemFunc;
};
extern template ClassInfo& ClassInfo::Of<ShipPartInfoItem>();

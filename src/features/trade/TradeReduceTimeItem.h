#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// An item that shortens a wait, with how many of it the player has.
class TradeReduceTimeItem : public Component {
 public:
  Callback<void()> onClick;

  void Init(int itemId);
  void Refresh();
  void Select() { select.SetActive(true); }
  void UnSelect() { select.SetActive(false); }
  int GetItemId() const { return itemId; }

 private:
  void Click() { onClick(); }

  Ui<Button> card{this, "card", &TradeReduceTimeItem::Click};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"};
  Ui<Node> select{this, "select"};
  int itemId = 0;
};

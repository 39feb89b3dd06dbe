/*
 * A cell that reports presses but decides nothing: it hands its item id to the callback from Init,
 * and its owner answers by calling Select or UnSelect.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// A kind of book, and how many of it the player has.
class SkillAdditionItem : public Component {
 public:
  void Init(int id, int64_t num, Callback<void(int itemId)> clickAction, bool isSelect);
  void Select() { selectSingal.SetActive(true); }
  void UnSelect() { selectSingal.SetActive(false); }
  int GetItemId() const { return itemId; }
  // The reference shows another name after the next Init, so copy it to keep it.
  const std::string& GetItemName() const { return itemNameStr; }

 private:
  void Click() { clicked(itemId); }

  Ui<Button> cellBtn{this, "cellBtn", &SkillAdditionItem::Click};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, numLabel{this, "numLabel"};
  Ui<Node> selectSingal{this, "selectSingal"};
  Callback<void(int itemId)> clicked;
  std::string itemNameStr;
  int itemId = 0;
};

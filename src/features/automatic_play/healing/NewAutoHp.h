#pragma once
#include "engine/widgets/Slider.h"
#include "features/automatic_play/healing/AutoHpItem.h"
#include "ui/selectors/UGUISwitcher.h"

// Whether the player drinks by itself, below which part of its life, and which potion. The server does it; it hears of
// the choice as this closes.
class NewAutoHp : public Component {
 public:
  Callback<void()> OnSetOff;  // the player walks to the shop

  void DoOpen();
  void DoClose();
  static void ShowPotion(int itemId);
  void OnClickGoNPC();

 private:
  void SetOpenAutoHp(bool isOn) { openAutoHp = isOn; }
  void OnSliderValueChange(float part);
  void SetHpItems();
  void ChooseBtnClickAction(int itemId);
  void OnCommonIconClick() { ShowPotion(choosedItemId); }
  void SendSystemSettings() const;

  Ui<UGUISwitcher> openSwitcher{this, "openSwitcher", &NewAutoHp::SetOpenAutoHp};
  Ui<Text> autoHpText{this, "autoHpText"};
  Ui<Slider> autoHpSlider{this, "autoHpSlider", &NewAutoHp::OnSliderValueChange};
  Ui<CommonIcon> selectedIcon{this, "selectedIcon"};
  Ui<Node> addItemIcon{this, "addItemIcon"}, noneHpItem{this, "noneHpItem"};
  Cell<AutoHpItem> itemPref{this, "itemPref"};
  Ui<Button> shopBtn{this, "shopBtn", &NewAutoHp::OnClickGoNPC};
  bool openAutoHp = false;
  int autoHpPer = 0, choosedItemId = 0;  // 0: none
};

#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeLandDress;

// One decoration that could stand on the chosen plot.
class UIHomeLandDressIcon : public Component {
 public:
  void SetItem(const TableHomeLandDress& dress, Callback<void(int dressId)> onChosen);
  void SetDressState();  // anew, after it was bought
  void Select();         // without choosing it
  void Choose() { toggle->SetOn(true); }
  int DressId() const { return dressId; }

 private:
  void OnClickItem(bool isOn);
  void OnClickBuy();

  Ui<Toggle> toggle{this, "toggle", &UIHomeLandDressIcon::OnClickItem};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> dressName{this, "dressName"};
  Ui<Button> buyBtn{this, "buyBtn", &UIHomeLandDressIcon::OnClickBuy};

  int dressId = 0;
  Callback<void(int)> onClick;
};

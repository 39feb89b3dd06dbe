#pragma once
#include "data/heroes/EquipData.h"
#include "ui/pages/QXPage.h"

// Chooses whole groups of equipment to melt. The forge's furnace, below this page, hears of it.
class RefineQuickMelting : public QXPage {
 public:
  static constexpr auto Intended = "fight:normalToggle fight:heroToggle";  // what is given away for good is chosen anew
  void DoOpen() override;

 private:
  void OnClickNormal(bool isOn) { Choose(*normalToggle, EquipQuality::Normal, isOn); }
  void OnClickHero(bool isOn) { Choose(*heroToggle, EquipQuality::Hero, isOn); }
  void Choose(Toggle& toggle, EquipQuality quality, bool isOn);
  void OnClickMelting();

  Ui<Toggle> normalToggle{this, "normalToggle", &RefineQuickMelting::OnClickNormal};
  Ui<Toggle> heroToggle{this, "heroToggle", &RefineQuickMelting::OnClickHero};
  Ui<Button> meltBtn{this, "meltBtn", &RefineQuickMelting::OnClickMelting};
};

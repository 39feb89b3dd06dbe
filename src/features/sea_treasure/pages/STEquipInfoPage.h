/*
 * Declares the equipment pop-up and its parameter. The parameter says which piece to show and who
 * wears it, and that choice decides which of the two buttons appears.
 */
#pragma once
#include "features/equipment/properties/EquipPropKeyValue.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct STEquipInfoParam {
  int heroId = -1;  // who wears it; -1: nobody
  int64_t equipGuid = -1;
  int equipId = -1;
};

// A piece of the pool in full.
class STEquipInfoPage : public QXPage {
 public:
  using Parameter = STEquipInfoParam;
  static STEquipInfoParam Sample();
  void DoOpen() override;
  // Static and public, so that the same rounding can be used without an open page.
  static double GetPropValue(bool isPercent, int propId, double value);

 private:
  // Takes pairs of property id and value, "id,value;id,value", and shows one row for each.
  void CreateProps(std::string_view addProps);
  void OnClickFitOut();

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> equipName{this, "equipName"}, equipScore{this, "equipScore"};
  Cell<EquipPropKeyValue> keyValuePref0{this, "keyValuePref0"};
  Cell<Text> effectLablePref{this, "effectLablePref"};
  Ui<Button> canFitOutBtn{this, "canFitOutBtn", &STEquipInfoPage::OnClickFitOut};
  Ui<Button> confirmBtn{this, "confirmBtn", &STEquipInfoPage::Close};
};

#pragma once
#include "features/ships/reform/ShipMaterialItemSelector.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumSliderCtrl.h"

// Uses things that give a ship points. At each of her levels every kind helps only so often.
class ShipMaterialAddPointPage : public QXPage {
 public:
  using Parameter = std::shared_ptr<ShipData>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  struct Uses {
    int used = 0, limit = 0;
    int Left() const { return limit - used; }
  };
  Uses UsesOf(int itemId) const;
  static std::optional<int> PointsOf(int itemId);  // that one gives

  void OnSelectItemChange(int itemId);
  void OnUseNumSliderChange(int count);
  void OnUseButtonClick();
  Routine Use(int itemId, int count);

  Ui<ShipMaterialItemSelector> itemSelector{this, "itemSelector"};
  Ui<SelectNumSliderCtrl> selectNumCtrl{this, "selectNumCtrl", &ShipMaterialAddPointPage::OnUseNumSliderChange};
  Ui<Text> curNumLabel{this, "curNumLabel"}, rewardLabel{this, "rewardLabel"}, limitLabel{this, "limitLabel"};
  Ui<Button> useBtn{this, "useBtn", &ShipMaterialAddPointPage::OnUseButtonClick};
  std::shared_ptr<ShipData> shipData;
  int curItemId = 0;
};

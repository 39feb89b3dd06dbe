#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/info/HeroPropertyRow.h"

class HeroData;

// What a hero has gained for good, by medicines and gems.
class HeroExtraProperty : public Component {
 public:
  void RefreshData(std::shared_ptr<HeroData> hero);
  static int64_t CalculatePropValue(const HeroData& hero, int propertyId);  // in percent

 private:
  void OnClickDragButton();

  Ui<Button> DragButton{this, "DragButton", &HeroExtraProperty::OnClickDragButton};
  Cell<HeroPropertyRow> item{this, "item"};
  std::shared_ptr<HeroData> m_curHeroData;
};

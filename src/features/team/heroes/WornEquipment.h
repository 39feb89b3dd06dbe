#pragma once
#include "engine/templates/Ui.h"
#include "ui/icons/CommonIcon.h"

class HeroData;

// What a hero wears, piece by piece; free places stay.
class WornEquipment : public Component {
 public:
  Callback<void(int index)> pressed;
  void Show(const HeroData& hero);

 private:
  UiList<CommonIcon> equips{this, "equips", 6};
};
extern template ClassInfo& ClassInfo::Of<WornEquipment>();

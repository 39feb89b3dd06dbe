/*
 * Lists a hero's main properties and marks those that low morale reduces, with a line above for
 * the loss itself.
 */
#include "features/heroes/info/DetailProperty.h"

#include "data/heroes/HeroData.h"
#include "data/player/MoraleData.h"
#include "tables/TableTextBlo.h"

static Class<DetailProperty> detailPropertyEntry{"DetailProperty"};

void DetailProperty::InitPropertyData(const HeroData& hero) {
  using enum msg::HeroPropEnum;
  static constexpr int shown[] = {maxHp,     atk,   def, speed, cri,       anticri,
                                  antiblock, block, hit, dodge, cridamage, anticridamage};
  // Both limits count from the front of shown, so its order matters: the first four are written as
  // plain numbers, and the first three can be marked as lowered.
  constexpr int wholeNumbers = 4, loweredByMorale = 3;
  const int lost = MoraleData::Instance().proDecr;
  moraleAttNum->node.SetActive(lost != 0);
  moraleAttNum = T("Hero_MoraleLoss", lost);
  property.Show(shown, [&](HeroPropertyRow& row, int which, int index) {
    const double value = hero.GetTransPropNum(which);
    if (index < wholeNumbers) {
      row.Show(which, value);
    } else {
      // The value is a fraction here: 0.125 is written as "12.5%".
      row.Show(which, fmt::format("{:.1f}%", value * 100));
    }
    row.SetLowered(lost >= 1 && index < loweredByMorale);
  });
}

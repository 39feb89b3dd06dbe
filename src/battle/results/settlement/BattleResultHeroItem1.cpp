/*
 * Shows a hero's health and anger as they were and lets both bars glide to their new values frame
 * by frame.
 */
#include "battle/results/settlement/BattleResultHeroItem1.h"

#include "engine/templates/Class.h"
#include "protocol/bloody_fight.h"

static Class<BattleResultHeroItem1> heroStateItemEntry{"BattleResultHeroItem1"};

// Moves by at most half a bar a second, so 0.2 to 0.7 takes one second.
static void Approach(Slider& bar, float end) { bar.SetValue(MoveTowards(bar.Value(), end, TheClock().delta * 0.5f)); }

void BattleResultHeroItem1::SetData(const msg::BloodyFightHeroSettleData& data) {
  ShowHero(data.heroId);
  heroHpSlider = data.hp;
  heroAngerSlider = data.anger / 100;
  endHpValue = data.curHp;
  endAngerValue = data.curAnger / 100;
}

void BattleResultHeroItem1::OnFrame() {
  Approach(*heroHpSlider, endHpValue);
  Approach(*heroAngerSlider, endAngerValue);
}

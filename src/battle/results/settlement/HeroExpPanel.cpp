/*
 * Fills one panel in either of two ways: with the experience of player and heroes, or with the
 * heroes' health and anger. Rows follow one another at 0.2 seconds.
 */
#include "battle/results/settlement/HeroExpPanel.h"

#include "battle/results/PopIn.h"
#include "protocol/bloody_fight.h"

std::string HeroExpPanel::LevelText(int level) const { return fmt::format("{} {}", T("battlePlayerTip"), level); }

void HeroExpPanel::SetData(const msg::Ref<msg::RaidSettleInfo>& commonData) {
  expBg.SetActive(true);
  PopIn(node);
  SetPlayer(*commonData);
  Run(ShowGains(commonData));
}

// Both routines take their data by value, since they go on long after SetData has returned and a
// reference could dangle by then.
Routine HeroExpPanel::ShowGains(msg::Ref<msg::RaidSettleInfo> commonData) {
  co_await Seconds(0.2f);
  SetExpCallback();
  SetLevelCallback();
  co_await Seconds(0.3f);
  co_await BattleResultHeroItem0::ShowAll(heroExpItem, commonData);
}

void HeroExpPanel::SetData(const HeroStates& extraData) {
  stateBg.SetActive(true);
  PopIn(node);
  Run(ShowStates(extraData));
}

Routine HeroExpPanel::ShowStates(HeroStates extraData) {
  for (const auto& hero : extraData) {
    BattleResultHeroItem1& row = heroStateItem.Copy();
    row.SetData(*hero);
    PopIn(row.node);
    co_await Seconds(0.2f);
  }
}

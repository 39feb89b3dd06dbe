/*
 * Fills a settlement block at once with the player's old level and the stars, then rolls up the
 * coins, the experience gained and the level in turn. The rolling itself is PlayerExpPanel's.
 */
#include "battle/results/settlement/DetailPanel.h"

#include "engine/templates/Class.h"
#include "protocol/raid.h"
#include "tables/TableConfig.h"
#include "ui/texts/LabelNumRoll.h"

static Class<DetailPanel> detailPanelEntry{"DetailPanel"};

std::string DetailPanel::LevelText(int level) const { return fmt::format("{}{}", T("level1"), level); }

float DetailPanel::BarSpeed(const SliderValue& segment) const {
  return static_cast<float>(segment.arenAddValue) / LabelNumRoll::usualSteps;
}

void DetailPanel::SetData(const msg::RaidSettleInfo& result, std::optional<RaidStarContion> starContion) {
  node.SetActive(true);
  SetPlayer(result);
  noStarMask.SetActive(!starContion);
  haveStar.SetActive(bool(starContion));
  if (starContion) {
    // The conditions came in by value, so swapping the star reward for the configured one and
    // dropping the first pass rewards does not touch the caller's settlement.
    const ItemList coins = CommonMethod::ParseItemBase(TableConfig::SailLogStarReward);
    starContion->starConditionReward = coins.empty() ? nullptr : coins.front();
    starContion->firstPassReward.clear();
    haveStar->SetData(*starContion);
  }
  Run(Roll(result.coin));
}

Routine DetailPanel::Roll(int coin) {
  LabelNumRoll::Of(*rollCoin).RollUpTo(coin);
  co_await Seconds(0.1f);
  // Must come before SetLevelCallback, whose rolls remove the segments that this one reads.
  SetExpCallback();
  co_await Seconds(0.1f);
  SetLevelCallback();
}

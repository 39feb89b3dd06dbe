/*
 * Shows a price in gold and skill points and colours what the payer cannot cover. SetData keeps
 * the price, so that others can read back what is on display. The tip about money used for gold
 * follows the same judgement as the colour, and Hide removes it together with the node.
 */
#include "features/heroes/skills/SkillDetailCost.h"

#include "common/ShopDataMethod.h"
#include "data/player/PlayerCoinData.h"

static Class<SkillDetailCost> skillDetailCostEntry{"SkillDetailCost"};

namespace {
enum class Lack { Nothing, Gold, All };  // money may stand in for gold

// The inks of what is short, on the dark ground of a price.
std::string Marked(int64_t number, Lack lack) {
  if (lack == Lack::Nothing) return text::Of(number);
  return fmt::format("<color={}>{}</color>", lack == Lack::Gold ? "#FFC46B" : "#FF8A78", number);
}
}

void SkillDetailCost::Hide() {
  node.SetActive(false);
  ShopDataMethod::HideGoldExchangeTip(coinTip);
}

void SkillDetailCost::SetData(const SkillPrice& value, const HeroData* payer) {
  price = value;
  // Without a payer the gold equals the price, so nothing is marked. Otherwise the hero's own gold
  // counts too: for a price of 500, 300 + 100 gold is short, 150 money makes it 550 and gives
  // Lack::Gold, while 50 money makes only 450 and gives Lack::All.
  const int64_t gold = payer ? Coins().GetGold() + payer->bindHeroCoinNum : price.coins;
  const Lack lack = gold >= price.coins                        ? Lack::Nothing
                    : gold + Coins().GetMoney() >= price.coins ? Lack::Gold
                                                               : Lack::All;
  const bool lacksPoints = payer && payer->skillPoint + payer->addSkillPoint < price.points;
  costCoinLabel = Marked(price.coins, lack);
  costSkillPointLabel = Marked(price.points, lacksPoints ? Lack::All : Lack::Nothing);
  if (lack == Lack::Gold) {
    ShopDataMethod::ShowGoldExchangeTip(coinTip, node, -48, 50);
  } else {
    // Clears a tip that an earlier price may have left.
    ShopDataMethod::HideGoldExchangeTip(coinTip);
  }
}

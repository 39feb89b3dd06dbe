#include "features/heroes/skills/SkillDetailCost.h"

#include "common/ShopDataMethod.h"
#include "data/player/PlayerCoinData.h"

static Class<SkillDetailCost> skillDetailCostEntry{"SkillDetailCost"};

// The ink of what is short, on the dark ground of a price.
static std::string Marked(int64_t number, bool isShort) {
  return isShort ? fmt::format("<color=#FF8A78>{}</color>", number) : text::Of(number);
}

void SkillDetailCost::Hide() {
  node.SetActive(false);
  ShopDataMethod::HideGoldExchangeTip(coinTip);
}

void SkillDetailCost::SetData(const SkillPrice& value, const HeroData* payer) {
  price = value;
  const int64_t gold = payer ? Coins().GetGold() + payer->bindHeroCoinNum : price.coins;
  const bool needsMoney = gold < price.coins;
  costCoinLabel = Marked(price.coins, needsMoney);
  costSkillPointLabel = Marked(price.points, payer && payer->skillPoint + payer->addSkillPoint < price.points);
  if (needsMoney && gold + Coins().GetMoney() >= price.coins) {
    ShopDataMethod::ShowGoldExchangeTip(coinTip, node, -48, 50);
  } else {
    ShopDataMethod::HideGoldExchangeTip(coinTip);
  }
}

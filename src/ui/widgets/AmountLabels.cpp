#include "ui/widgets/AmountLabels.h"

#include "data/player/PlayerCoinData.h"
#include "protocol/Enumerations.h"

static Class<CoinUpdate> coin{"CoinUpdate"};
static Class<StrengthUpdate> strength{"StrengthUpdate"};
static Class<DiamondUpdate> diamond{"DiamondUpdate"};
static Class<FightPowerLable> fightPower{"FightPowerLable"};
static Class<PayDiamondUpdate> payDiamond{"PayDiamondUpdate"};

void AmountLabel::OnFrame() {
  const int64_t amount = Amount();
  if (amount != shown) label = shown = amount;
}

int64_t CoinUpdate::Amount() const { return Coins().GetCoinValue(msg::ItemBaseType::COIN2); }
int64_t StrengthUpdate::Amount() const { return Coins().GetCoinValue(msg::ItemBaseType::DIAMOND); }
int64_t FightPowerLable::Amount() const { return Coins().GetCoin(CoinType::FightPower); }

template ClassInfo& ClassInfo::Of<CoinUpdate>();
template ClassInfo& ClassInfo::Of<DiamondUpdate>();
template ClassInfo& ClassInfo::Of<FightPowerLable>();
template ClassInfo& ClassInfo::Of<PayDiamondUpdate>();
template ClassInfo& ClassInfo::Of<StrengthUpdate>();

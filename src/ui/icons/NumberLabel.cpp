#include "ui/icons/NumberLabel.h"

#include "base/Clock.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "engine/templates/Class.h"
#include "protocol/Enumerations.h"

static Class<NumberLabel> numberLabelEntry{"NumberLabel"};
static Class<ItemNumberLabel> itemEntry{"ItemNumberLabel"};

void NumberLabel::OnStart() { Show(); }

void NumberLabel::OnFrame() {
  if (coinType == CoinType::DollarCoin || TheClock().frame % 5 == 0) Show();
}

void NumberLabel::Show() {
  const bool isByKind = intTypeFlag < 1 || coinType == CoinType::DollarCoin;
  const int64_t amount = isByKind ? Coins().GetCoin(*coinType) : Coins().GetCoinValue(intTypeFlag);
  if (std::exchange(m_lastCount, amount) == amount) return;
  text = coinType == CoinType::DollarCoin ? std::to_string(amount) : CommonMethod::ParseCoinNumber(amount);
}

void ItemNumberLabel::Show() { text = Root().GetItemCountById(itemID, msg::ItemBaseType::ITEM); }

template ClassInfo& ClassInfo::Of<ItemNumberLabel>();
template ClassInfo& ClassInfo::Of<NumberLabel>();

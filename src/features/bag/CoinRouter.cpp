#include "features/bag/CoinRouter.h"

#include "common/PageShortcuts.h"
#include "data/settings/GameUserData.h"
#include "engine/widgets/Button.h"
#include "features/bag/JumpToResource.h"
#include "protocol/Enumerations.h"

static Class<CoinRouter> coinRouterEntry{"CoinRouter",
                                         {{"OnClick", static_cast<void (CoinRouter::*)()>(&CoinRouter::OnClick)}}};

// Only classic servers tell where currencies come from.
void CoinRouter::OnEnable() {
  const bool isClassic = Account().isClassicServer;
  for (Button* button : node.GetAllBelow<Button>(false)) {
    if (!isClassic && coinType != CoinType::DollarCoin) button->node.SetActive(false);
  }
  if (isClassic && coinType == CoinType::COIN) node.SetActive(false);
}

void CoinRouter::OnClick() {
  using enum msg::ItemBaseType;
  static constexpr int sources[] = {COIN3,        COIN1,           DIAMOND,       COIN2,      HERO_SOUL,
                                    UR_SOUL,      UNIONBOUNTYCOIN, IDOLVOTE_COIN, REPUTATION, NEWWORLD_PERSONBOSS_COIN,
                                    INTEGRALCOIN, UNION_WAR_COIN,  20012};
  if (coinType == CoinType::DollarCoin) return CommonMethod::OpenRechargePageNew(RechargeEnum::InApp);
  CommonMethod::OpenItemGetWay({GetWayParam::COIN, sources[std::to_underlying(*coinType)]});
}

template ClassInfo& ClassInfo::Of<CoinRouter>();

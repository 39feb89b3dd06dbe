/*
 * Shows one possible gift with its price and leads the player through giving it. Donate checks the
 * day's gift, asks for confirmation and sees to payment, then leaves the request to the warehouse
 * page, which marks the given item through SetDonateState.
 */
#include "features/union/storeroom/UnionDonateItem.h"

#include "common/Purchase.h"
#include "common/ShopDataMethod.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "engine/widgets/Theme.h"
#include "features/union/storeroom/UnionWarehousePage.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionStoreroomDonate.h"

static Class<UnionDonateItem> unionDonateItemEntry{"UnionDonateItem"};

void UnionDonateItem::SetItem(UnionWarehousePage& owner, const TableUnionStoreroomDonate& row) {
  page = owner;
  item = &row;
  const auto cost = CommonMethod::ParseItemBaseOne(row.donateCost);
  donateName = std::string(row.donateName);
  contribution = row.getContribution;
  donateNum = cost.num;
  spriteKit = row.donateIcon;
  // The price turns to the warning colour for COIN3 alone; other currencies keep the normal ink
  // even when short.
  const bool lacksGold = cost.type == msg::ItemBaseType::COIN3 && !ShopDataMethod::IsGoldEnough(cost.num);
  donateNum->SetColor(lacksGold ? theme::Bad : theme::Ink);
  ShopDataMethod::CreateTipWhenNeeded(goldTip, cost.type, cost.num, -125, -152, node);
}

void UnionDonateItem::SetDonateState(int donateId) { donatedObj.SetActive(item && donateId == item->id); }

Routine UnionDonateItem::Donate() {
  if (!item) co_return;
  if (page->IsDonated()) co_return Tip(T("donateOnlyOnce"));
  const auto cost = CommonMethod::ParseItemBaseOne(item->donateCost);
  const MessageBox question{.title = T("Tip"),
                            .content = T("donateTips", cost.num, CommonMethod::GetCommonName(cost.id, cost.type)),
                            .boxType = BoxType::TwoButtom};
  if (!co_await Confirm(question)) co_return;
  // The balance is read after the question, as it may have changed while the player was deciding.
  // If it falls short, Pay must succeed before the gift goes out.
  const bool isEnough = Coins().GetCoinValue(cost.type) >= cost.num;
  if (isEnough || co_await Pay(cost.type, cost.num)) page->OnDonate(item->id);
}

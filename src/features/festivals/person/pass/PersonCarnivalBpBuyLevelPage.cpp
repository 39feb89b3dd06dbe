/*
 * Lists the packs of pass levels and sends the purchase of the one that is clicked. The page reads
 * the player's level and pass flag from its parameter and hands them to each item, which works out
 * the level reached, the rewards gained and the price. An item remembers its pack's id and cost
 * for the click, and the page closes when the server confirms a purchase.
 */
#include "features/festivals/person/pass/PersonCarnivalBpBuyLevelPage.h"

#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "features/festivals/person/pass/PersonCarnivalPass.h"
#include "tables/ItemStrings.h"
#include "tables/TableCelebrationPersonPassLev.h"
#include "tables/TableCelebrationPersonPassPay.h"

static Class<PersonCarnivalBpBuyLevelItem> personCarnivalLevelItemEntry{"PersonCarnivalBpBuyLevelItem"};
static PageClass<PersonCarnivalBpBuyLevelPage> personCarnivalLevelEntry{"PersonCanival/PersonCarnivalBpBuyLevelPage",
                                                                        PopUp};

// Counts reward entries, not their amounts, for the levels above the present one up to and
// including toLevel. From 4 to 6, with two ordinary entries and one pass entry per level, it gives
// 4, or 6 with the high pass.
int PersonCarnivalBpBuyLevelItem::GetRewardNum(const PersonCarnivalBuyLevelParam& pass, int toLevel) {
  size_t rewards = 0;
  for (const auto* row : tableCelebrationPersonPassLevDao) {
    if (row->level <= pass.level || row->level > toLevel) continue;
    rewards += CommonMethod::ParseItemBase(row->reward).size();
    if (pass.hasHighPass) rewards += CommonMethod::ParseItemBase(row->passReward).size();
  }
  return static_cast<int>(rewards);
}

void PersonCarnivalBpBuyLevelItem::Refresh(const TableCelebrationPersonPassPay& pack,
                                           const PersonCarnivalBuyLevelParam& pass, bool isLast) {
  id = pack.id;
  // Capped at the top of the table: with 30 levels, a pack of 5 bought at level 28 leads to 30.
  const int target = std::min(pass.level + pack.passLev, PersonCarnivalPass::TopLevel());
  level = T("PersonCanival_BuyBattlePassLevelUpCount", pack.passLev);
  targetLevel = T("PersonCanival_BuyBattlePassLevelTarget", target);
  rewardTxt = T("PersonCanival_BuyBattlePassLevelUpReward", GetRewardNum(pass, target));
  const bool isForMoney = pack.isBuyRMB == 1;
  chargeNum.SetActive(isForMoney);
  chargeNum = fmt::format("${}", pack.price);
  itemObj.SetActive(!isForMoney);
  // A pack for money gets a zero cost, which is how OnClickBuy tells the two kinds apart.
  cost = isForMoney ? msg::ItemBase() : CommonMethod::ParseItemBaseOne(pack.buyCost);
  if (!isForMoney) itemIcon = CommonMethod::GetIconName(cost.type, cost.id);
  itemNumText = int{cost.num};
  tip.SetActive(isLast);
}

void PersonCarnivalBpBuyLevelItem::OnClickBuy() {
  // Checked before the request, so a player who is short of the item gets a tip and nothing is
  // sent.
  if (cost.num > 0 && !CommonMethod::IsCostEnough(cost)) return Tip(T("itemNotEngough"));
  const msg::CSBuyCelebrationPersonPassLev request{.id = id};
  if (cost.num <= 0) return Tell(request);  // what money buys comes when it has been paid
  Ask(request);
}

void PersonCarnivalBpBuyLevelPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCBuyCelebrationPersonPassLev&) { Close(); });
  const auto pass = Params().GetOr(Parameter());
  curLevel = fmt::format("Lv.{}", pass.level);
  const auto packs =
      All(tableCelebrationPersonPassPayDao, &TableCelebrationPersonPassPay::paymentType, "CelebrationPersonPassLev");
  obj.Show(packs, [&](PersonCarnivalBpBuyLevelItem& item, const auto* pack, int index) {
    // The index starts at 0, so of three packs the one with index 2 shows the tip.
    item.Refresh(*pack, pass, index + 1 == std::ssize(packs));
  });
}

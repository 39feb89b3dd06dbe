/*
 * Shows one decoration with its skills and price, and offers the ways to get it. DoOpen reads the
 * table row, picks the part that fits what the player owns, and has SetCostInfo fill costItem and
 * costCoin, from which the buttons later work. The purchase itself goes to HomeLandData, and the
 * unlock message closes the page.
 */
#include "features/home_land/decorations/HomeMaterialsPage.h"

#include "common/Purchase.h"
#include "data/common/Currencies.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "features/recharge/Events.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/CellFaults.h"

static PageClass<HomeMaterialsPage> homeMaterialsPageEntry{"HomeMaterialsPage", PopUp};

int HomeMaterialsPage::Sample() {
  sample::ShowHome();
  return 202;
}

void HomeMaterialsPage::DoOpen() {
  QXPage::DoOpen();
  dressId = Params().GetOr(0);
  const auto* dress = TableHomeLandBlo::GetDressInfo(dressId);
  if (!dress) return Close();
  // Subscribed only once the row is known, as an unknown id has closed the page by then.
  On(&HomeMaterialsPage::OnUnlocked);
  On(CommonEvent::On_RefreshRechargePage, &HomeMaterialsPage::RefreshCostItemState);
  dressName = std::string(dress->name);
  bigIcon = dress->smallIcon;
  prosperity = fmt::format("+{}", dress->prosperity);
  stars.Show(std::views::iota(0, HowMany(dress->star)), [](Node&, int) {});
  SetEffect(*dress);

  const auto& home = HomeLandData::Instance();
  const bool isOwned = home.IsHaveDress(dressId);
  // A beforeDressId of 0 means that nothing must be bought first. An owned decoration shows
  // neither of the two parts below.
  const bool isOffered = dress->beforeDressId == 0 || home.IsHaveDress(dress->beforeDressId);
  beforeContent.SetActive(!isOwned && !isOffered);
  buyContent.SetActive(!isOwned && isOffered);
  const auto* before = TableHomeLandBlo::GetDressInfo(dress->beforeDressId);
  if (before) beforeText = T("needBuyItem", before->name);
  SetCostInfo(*dress);
}

void HomeMaterialsPage::SetEffect(const TableHomeLandDress& dress) {
  skillEffect.SetActive(false);
  effectObj.SetActive(!dress.dressSkill.empty());
  skillPref.Show(dress.dressSkill, [this](HomeDressSkillButton& button, int skillId) {
    // The buttons share one panel, so choosing another skill replaces the text there.
    button.SetSkill(skillId, {skillEffect.Get(), &HomeDressSkillContent::SetSkill});
  });
}

// What it costs.

void HomeMaterialsPage::SetCostInfo(const TableHomeLandDress& dress) {
  // Both are emptied first, because a type of 0 is what hides a way to pay further down.
  costItem = costCoin = {};
  for (const auto piece : text::Split(dress.unlockCost, "&")) {
    // A positive id makes the piece an item, anything else a currency. Of two pieces of the same
    // kind the later one stays.
    const auto cost = CommonMethod::ParseItemBaseOne(piece);
    (cost.id > 0 ? costItem : costCoin) = cost;
  }
  coinCost.SetActive(costCoin.type != 0);
  coinCostText = T("costNameWithNum", CommonMethod::GetMoneyIconSprite(0, costCoin.type), costCoin.num);
  itemCost.SetActive(costItem.type != 0);
  if (costItem.type != 0)
    ItemCostText = T("costNameWithNum", CommonMethod::GetCommonName(costItem.id, costItem.type), costItem.num);
  RefreshCostItemState();
}

// Runs again when the recharge page event comes, since the player may have gained the item
// meanwhile. Exactly one of the two buttons is shown.
void HomeMaterialsPage::RefreshCostItemState() {
  const bool isEnough = CommonMethod::IsCostEnough(costItem);
  itemActiveBtn.SetActive(isEnough);
  rmbBuyBtn.SetActive(!isEnough);
}

void HomeMaterialsPage::OnBuyWithItem() { HomeLandData::Instance().OnUnLockDress(dressId, costItem.type); }

Routine HomeMaterialsPage::BuyWithCoin() {
  const auto price = fmt::format("{}{}", CommonMethod::GetMoneyIconSprite(0, costCoin.type), costCoin.num);
  const MessageBox question{.title = T("Tip"), .content = T("buyDressTips", price), .boxType = BoxType::TwoButtom};
  // Payment is not started unless the question was confirmed, and the unlock is not requested
  // unless the payment succeeded.
  if (co_await Confirm(question) && co_await Pay(costCoin.type, costCoin.num))
    HomeLandData::Instance().OnUnLockDress(dressId, costCoin.type);
}

void HomeMaterialsPage::OnClickRechargeGift() { OpenPage("HomeBuyDressPage", dressId); }

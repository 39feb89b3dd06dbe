/*
 * Runs the page on which cards are drawn. OnClickCard sends CSBlessLottery, after a purchase if
 * card items are missing, and the answer both raises the luck and starts TurnCards, which opens
 * the reward page. Each of the three answers about luck goes through RefreshPageInfo into
 * ShowLuck, which moves the bar and has ShowBox work out the state of the last box.
 * ShowMaxRewardBox acts on that state, and SCGetBlessFinalReward marks the box as taken.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingPrizePage.h"

#include "base/Clock.h"
#include "common/BuyMissing.h"
#include "common/PageShortcuts.h"
#include "common/Sounds.h"
#include "data/common/Currencies.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/pages/BlessRewardPageParams.h"
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/shop.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<SpringFestivalBlessingPrizePage> springFestivalBlessingPrizePageEntry{
    "SpringFestivalBlessingPrizePage", {.showScene = true}};

static constexpr const char* noRewards = "There are no rewards at the moment";

void SpringFestivalBlessingPrizePage::DoOpen() {
  BlessPage::DoOpen();
  BeginBefore(BlessPanelType::FromBlessCard);
  BlessNetDataManager::Instance().OpenCartSceneEffect();
  On(&SpringFestivalBlessingPrizePage::SCBlessLotteryInfo);
  On(&SpringFestivalBlessingPrizePage::SCBlessLottery);
  On([this](const msg::SCBuyItem&) { RefreshItemCost(); });
  On(&SpringFestivalBlessingPrizePage::SCGetBlessFinalReward);
  // Both are parsed before RefreshItemCost, which counts the player's stock of item.
  item = CommonMethod::ParseItemBaseOne(TableConfig::blessLotteryCost);
  itemShopCost = CommonMethod::ParseItemBaseOne(TableConfig::blessCardItemByCost);
  icon = CommonMethod::GetCoinUIIcon(item.type, item.id);
  drawMask.SetActive(false);
  boxCanGetTween->SetEnabled(false);
  RefreshItemCost();
  Ask(msg::CSBlessLotteryInfo{});
}

void SpringFestivalBlessingPrizePage::DoClose(bool immediately) {
  if (const auto effect = std::exchange(boxEffect, nullptr)) effect->Clear();
  BlessPage::DoClose(immediately);
}

void SpringFestivalBlessingPrizePage::RefreshItemCost() {
  // The number shown is how many card items the player has, not a price.
  costNum = CommonMethod::ParseCoinNumber(CommonMethod::GetItemNumByItemBase(item));
}

void SpringFestivalBlessingPrizePage::SCBlessLotteryInfo(const msg::SCBlessLotteryInfo& info) {
  lastCacheLucky = info.lucky;
  isFinalAwardGot = info.finalRewardState == 1;
  RefreshPageInfo(info.lucky, false);
}

void SpringFestivalBlessingPrizePage::SCBlessLottery(const msg::SCBlessLottery& drawn) {
  RefreshPageInfo(drawn.lucky, true);
  dealing.Stop();
  dealing = Run(TurnCards(drawn.rewards));
}

void SpringFestivalBlessingPrizePage::SCGetBlessFinalReward(const msg::SCGetBlessFinalReward& reward) {
  // Set before the refresh, as ShowLuck then shows the text for a taken reward and a full bar
  // instead of a count beyond the maximum.
  isFinalAwardGot = true;
  RefreshPageInfo(TableConfig::blessLotteryMaxLucky + 1, true);
  OpenPage("BlessRewardPage", BlessRewardPageParams{.rewards = reward.rewards, .cardNum = 1});
}

void SpringFestivalBlessingPrizePage::RefreshPageInfo(int newLuck, bool showEffect) {
  RefreshItemCost();
  luckNumCache = newLuck;
  // A newer luck replaces the run that may still be moving the bar.
  luck.Stop();
  luck = Run(ShowLuck(showEffect));
}

Routine SpringFestivalBlessingPrizePage::ShowLuck(bool showEffect) {
  const int max = std::max(TableConfig::blessLotteryMaxLucky, 1);
  // lastCacheLucky still holds the luck of the last showing. With a maximum of 100, a step from 90
  // to 100 plays the effect and waits, while one from 100 to 110 does neither, as the bar was full
  // already.
  if (showEffect && lastCacheLucky < max) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_Scene_BlessCard_Slider_Effect,
                                                        sliderEffectRoot);
    co_await Seconds(1);
  }
  // Set only after the wait, so that a refresh which stops this run in the meantime still compares
  // with the old luck.
  lastCacheLucky = luckNumCache;
  ShowBox();
  if (isFinalAwardGot) {
    luckyValue = T("blessGettedReward");
    slider = 1.f;
    co_return;
  }
  const float target = static_cast<float>(luckNumCache) / static_cast<float>(max);
  if (!showEffect) slider = target;
  // The bar climbs by its full length in a second, so going from 40 to 50 of 100 takes about a
  // tenth of one. The bar stops at full, but the count below is not capped and may read 110/100.
  for (float now = slider->Value(); now < std::min(target, 1.f); slider = now) {
    now += TheClock().delta;
    co_await NextFrame();
  }
  luckyValue = fmt::format("{}/{}", luckNumCache, max);
}

// It glows and shakes while it can be opened.
void SpringFestivalBlessingPrizePage::ShowBox() {
  const bool canGet = luckNumCache >= TableConfig::blessLotteryMaxLucky && !isFinalAwardGot;
  rewardState = isFinalAwardGot ? RewardState::Getted : canGet ? RewardState::CanGet : RewardState::CannotGet;
  // boxEffect also tells whether the glow is already on, so repeated refreshes do not start
  // another.
  if (canGet && !boxEffect) {
    boxEffect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_UI_Box_CanGet_Effect,
                                                                    boxEffectRoot);
  }
  if (!canGet && boxEffect) std::exchange(boxEffect, nullptr)->Clear();
  boxCanGetTween->SetEnabled(canGet);
  boxIcon = isFinalAwardGot ? "lb-huangjin" : "lb-huangjingg";
}

// The rewards are held by value, since they are needed only after the wait.
Routine SpringFestivalBlessingPrizePage::TurnCards(std::vector<msg::Ref<msg::ItemBase>> rewards) {
  // The mask stays for as long as this object lives, which is to the end of the routine.
  const ShownMeanwhile cover(*drawMask);
  CommonMethod::PlayUIAudio(std::string(TableConfig::blessCardVoiceName));
  // Without a scene the wait and the reward page follow all the same.
  if (const auto& scene = BlessNetDataManager::Instance().blessSceneData) scene->PlayTreeAnimator("stand01");
  co_await Seconds(waitCardTime);
  // The number of cards comes from the last click, as the answer's rewards alone do not decide
  // between one card and the fan.
  OpenPage("BlessRewardPage", BlessRewardPageParams{.rewards = std::move(rewards), .cardNum = isOneFlag ? 1 : 10});
}

void SpringFestivalBlessingPrizePage::OnClickCard(int numWantBuy) {
  isOneFlag = numWantBuy == 1;
  // Ten draws at 1 item each with 7 in stock leave 3 missing; with 12 in stock the result is -2,
  // and the draw goes ahead. The multiplication is done in 64 bits.
  const int64_t missing = int64_t{numWantBuy} * item.num - CommonMethod::GetItemNumByItemBase(item);
  // Holds its number by value, as BuyMissing is given it too, to go on with the draw after the
  // purchase.
  const auto draw = [numWantBuy] { Ask(msg::CSBlessLottery{.num = numWantBuy}); };
  if (missing <= 0) return draw();
  // Only what is missing is paid for: at a price of 5 each, 3 missing items cost 15.
  const int64_t price = itemShopCost.num * missing;
  const std::string card = CommonMethod::GetItemBaseName(item.id, item.type);
  const std::string question =
      T("blessCardByTip", card, price, CommonMethod::GetCoinName(itemShopCost.type), missing, card);
  Run(BuyMissing(question, price, TableConfig::blessCardItemByCostGoodIndex, static_cast<int>(missing), draw));
}

void SpringFestivalBlessingPrizePage::ShowMaxRewardBox() {
  // Until ShowBox has found the luck full, a click shows what the box holds instead of asking for
  // it.
  if (rewardState == RewardState::CanGet) {
    Ask(msg::CSGetBlessFinalReward{});
    return;
  }
  const auto rewards = CommonMethod::ParseItemBase(TableConfig::blessFinalReward);
  // Has to come before front(), which needs at least one element.
  if (rewards.empty()) return Tip(noRewards);
  OpenPage("ItemTipsPage",
           ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem, .itemId = rewards.front()->id});
}

void SpringFestivalBlessingPrizePage::ShowPreviewItems() { PreviewRewards(noRewards); }

void SpringFestivalBlessingPrizePage::OnClickCloseButton() {
  PageManager::Instance().ClosePage("SpringFestivalBlessingPrizePage", true);
  SpringFestivalBlessingStateChange::Prize2Homeland();
}

void SpringFestivalBlessingPrizePage::OnClickReturnButton() { SpringFestivalBlessingStateChange::Prize2Bless(); }
void SpringFestivalBlessingPrizePage::OnClickQuestionButton() { CommonMethod::OpenExplainPage(ExplainType::WishCard); }

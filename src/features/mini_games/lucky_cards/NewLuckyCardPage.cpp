/*
 * Runs a card-turning game in rounds, with the server holding the truth and a separately loaded
 * table scene drawing the cards. Opening asks for the current state, and the reply fills the card
 * list and loads the table, which then shows either the choice of flips or a round still under
 * way. Starting a round, turning a card and ending a round each send or prepare a request, and the
 * page moves on when the reply comes. flipLeftTimes has two uses: the number chosen before a
 * round, and the flips left during one.
 */
#include "features/mini_games/lucky_cards/NewLuckyCardPage.h"

#include "common/BuyMissing.h"
#include "common/PageShortcuts.h"
#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/mini_games/lucky_cards/LuckyCardSceneController.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/buttons/TownButton.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<NewLuckyCardPage> newLuckyCardPageEntry{"NewLuckyCardPage"};
static const TownButton luckyCardButton{
    TownPlace::Events,
    "LuckyCardPage",
    "cards",
    "Cards",
    {.when = [] { return Root().login.luckyCardState; }, .redPoint = msg::RedPointType::LUCKY_CARD}};

// Null while the table is not loaded, so code that can run at such a time has to check it.
static LuckyCardSceneController* Table() { return LuckyCardSceneController::Instance(); }

void NewLuckyCardPage::DoOpen() {
  On(&NewLuckyCardPage::OnEntered);
  On(&NewLuckyCardPage::OnStarted);
  On(&NewLuckyCardPage::OnPlayed);
  On(&NewLuckyCardPage::OnPreview);
  chooseArea->onPointerClick = {this, &NewLuckyCardPage::OnChooseFlipTimesPointerClick};
  flipArea->onPointerClick = {this, &NewLuckyCardPage::OnFlipCardPointerClick};
  for (int i = 0; i < stars.Count(); ++i) {
    auto& press = stars[static_cast<size_t>(i)].onClick;
    // DoOpen can run again on the same page, and without this each opening would add another
    // handler to the star.
    press.RemoveAll();
    // Stars are passed on as 1 to 3, because OnClickStar takes 0 as the order to hide the
    // description.
    press.Add([this, i] { OnClickStar(i + 1); });
  }
  // Stays hidden until OnTableReady, so the page is not seen without its table.
  root.SetActive(false);
  ShowRedPoint(msg::RedPointType::LUCKY_CARD, false);
  QXPage::DoOpen();
  Ask(msg::CSLuckyCardEnter{});
}

void NewLuckyCardPage::OnEntered(const msg::SCLuckyCardEnter& reply) {
  allCardsinfos = reply.cards;
  // A reply without cards gets ten blank ones, so cardNum is 10 and the player can still choose a
  // number of flips.
  if (allCardsinfos.empty())
    for (int i = 0; i < 10; ++i) allCardsinfos.push_back(msg::LuckyCardInfo());
  cardNum = static_cast<int>(allCardsinfos.size());
  isPreviousFlipFinished = reply.remainTimes < 1;
  // A round under way keeps its remaining flips; otherwise the last number played is offered
  // again, and failing that the default. With 3 left it is 3; with 0 left after a round of 7 it is
  // 7; on a fresh opening it is 5.
  flipLeftTimes = !isPreviousFlipFinished ? reply.remainTimes : previousFlipTimes >= 1 ? previousFlipTimes : flipTimes;
  flipCardSingleCost = reply.costNum;
  // Counts the levels reached: with levels 10, 30 and 60 and a sum of 35 that is 2, and the bar
  // stands at 35 of 60.
  const auto reached = std::ranges::count_if(reply.levels, [&](int level) { return reply.sumTimes >= level; });
  if (!reply.levels.empty())
    sliderAndStars->SetValue(reply.levels.back(), reply.sumTimes, static_cast<int>(reply.levels.size()),
                             static_cast<int>(reached));
  // The table is already loaded when EndFlipCard has asked again, so only the choice of flips
  // needs to be shown.
  if (cardScene.IsThere()) return ShowMain();
  cardScene.Enter(*this, {this, &NewLuckyCardPage::OnTableReady});
}

void NewLuckyCardPage::OnTableReady() {
  if (!Table()) {
    Log::Error("幸运卡牌场景加载失败，自动推出幸运卡牌！");
    return Close();
  }
  root.SetActive(true);
  // From here the table's own count is the limit for choices and card indexes, in place of the
  // size of the reply.
  cardNum = Table()->CardCount();
  if (isPreviousFlipFinished) return ShowMain();
  ShowFlipping(flipLeftTimes, true);
}

void NewLuckyCardPage::DoClose(bool immediately) {
  StopAll();
  // Forgetting previousFlipTimes makes the next opening offer the default again, whereas
  // EndFlipCard keeps it between rounds.
  flipLeftTimes = previousFlipTimes = curCardIndex = -1;
  flipCardSingleCost = 1;
  allCardsinfos.clear();
  currentRewards.clear();
  cardScene.Leave();
  QXPage::DoClose(immediately);
}

void NewLuckyCardPage::ShowMain() {
  mainUI.SetActive(true);
  flipCardUI.SetActive(false);
  SetFlipTimes(flipLeftTimes);
}

void NewLuckyCardPage::SetFlipTimes(int times) {
  // Widened before multiplying, so the product is not computed in int.
  flipTotalCost = int64_t{times} * flipCardSingleCost;
  if (Table()) Table()->ChangeFlipTimesParticlePosition(times);
}

void NewLuckyCardPage::OnChooseFlipTimesPointerClick(UIEventListener& tap) {
  OnClickStar(0);
  const int times = Table() ? Table()->GetFlipTimesByScreenPos(tap.eventData.position) : -1;
  // A tap that hits no valid number leaves the earlier choice and its cost as they were.
  if (times >= 1 && times <= cardNum) SetFlipTimes(flipLeftTimes = times);
}

void NewLuckyCardPage::OnClickStart() {
  if (flipLeftTimes < 1 || flipLeftTimes > 10) return;
  const int64_t missing = flipLeftTimes - Coins().GetCoin(CoinType::Lucky_Card);
  // The number is captured by value, so a purchase in between starts the round that was asked for
  // even if flipLeftTimes changes meanwhile.
  const auto start = [this, times = flipLeftTimes] {
    previousFlipTimes = times;
    Ask(msg::CSLuckyCardStart{.times = times});
  };
  if (missing <= 0) return start();
  const auto price = CommonMethod::ParseItemBaseOne(TableConfig::luckyCardPrice);
  const std::string name = CommonMethod::GetCommonName(TableConfig::luckyCardCostItemId, msg::ItemBaseType::ITEM);
  const std::string question = T("BuyItemTips", name, missing * price.num,
                                 CommonMethod::GetMoneyIconSprite(price.id, price.type), missing, name);
  Run(BuyMissing(question, TableConfig::EquipDrawTenJuanDiamand, TableConfig::luckyCardGoodIndex,
                 static_cast<int>(missing), start));
}

void NewLuckyCardPage::OnStarted(const msg::SCLuckyCardStart& reply) {
  if (!Table()) return;
  flipLeftTimes = reply.remainTimes;
  Table()->DealAllCards();
  ShowFlipping(reply.remainTimes, false);
}

void NewLuckyCardPage::ShowFlipping(int remaining, bool resumes) {
  mainUI.SetActive(false);
  flipCardUI.SetActive(true);
  leftTimes = remaining;
  // Only a resumed round has turned cards to restore, and only when the server's list matches the
  // table card for card.
  if (!resumes || std::cmp_not_equal(allCardsinfos.size(), cardNum)) return;
  Table()->ShowCards(true);
  for (int i = 0; i < cardNum; ++i) {
    const auto& card = *allCardsinfos[static_cast<size_t>(i)];
    if (card.cardState != msg::LuckyCardState::TURNED) continue;
    ShowTurned(i, card);
    // Rewards from before the interruption are gathered too, so the list shown after the last flip
    // covers the whole round.
    std::ranges::copy(card.rewards, std::back_inserter(currentRewards));
  }
}

void NewLuckyCardPage::ShowTurned(int index, const msg::LuckyCardInfo& card) {
  if (card.rewards.empty() || !Table()) return;
  // The face is set before the flip that reveals it. It shows the first reward alone, while
  // currentRewards receives all of them.
  Table()->SetOneCardContent(index, *card.rewards[0], card.hitDouble);
  Table()->FlipOneCard(index);
}

void NewLuckyCardPage::OnFlipCardPointerClick(UIEventListener& tap) {
  const int index = Table() ? Table()->GetFlipCardIndexByScreenPos(tap.eventData.position) : -1;
  if (index >= 0) TurnCard(index);
}

void NewLuckyCardPage::TurnCard(int index) {
  if (index >= cardNum) return Close();
  const auto card = At(allCardsinfos, index);
  // A card that has left the NORMAL state cannot be played again.
  if (card && card->cardState != msg::LuckyCardState::NORMAL) return;
  if (flipLeftTimes <= 0) return;
  // OnPlayed reads the index from here to know which card to turn.
  curCardIndex = index;
  Ask(msg::CSLuckyCardPlay{.index = index});
}

void NewLuckyCardPage::OnPlayed(const msg::SCLuckyCardPlay& reply) {
  flipLeftTimes = reply.remainTimes;
  leftTimes = flipLeftTimes;
  if (curCardIndex < 0 || curCardIndex >= cardNum) return Close();
  if (!reply.card) return;
  ShowTurned(curCardIndex, *reply.card);
  std::ranges::copy(reply.card->rewards, std::back_inserter(currentRewards));
  // Keeps the card's new state, which TurnCard checks at the next tap.
  if (std::cmp_less(curCardIndex, allCardsinfos.size())) allCardsinfos[static_cast<size_t>(curCardIndex)] = reply.card;
  if (flipLeftTimes == 0) ShowReceived(currentRewards);
}

void NewLuckyCardPage::EndFlipCard() {
  // The round can be ended only once its flips are used up.
  if (flipLeftTimes >= 1) return;
  if (Table()) Table()->FinishFlippingCard();
  flipLeftTimes = curCardIndex = -1;
  flipCardSingleCost = 1;
  allCardsinfos.clear();
  currentRewards.clear();
  isPreviousFlipFinished = true;
  // The reply refills the cleared cards and cost and brings back the choice of flips through
  // OnEntered.
  Ask(msg::CSLuckyCardEnter{});
}

void NewLuckyCardPage::OnPreview(const msg::SCLuckyCardRewardsShow& reply) {
  OpenPage("NewLuckyCardPreviewPage", msg::Ref<msg::SCLuckyCardRewardsShow>(reply));
}

void NewLuckyCardPage::OnClickHint() { CommonMethod::OpenExplainPage(ExplainType::LuckyCard); }

void NewLuckyCardPage::OnClickStar(int which) {
  // Anything outside the stars, such as the 0 sent by a tap on the choosing area, hides the
  // description. Star 2 reads the text "NewLuckyCardProgressLevel_2".
  const bool isStar = which >= 1 && which <= stars.Count();
  descObject.SetActive(isStar);
  if (isStar) descText = T(fmt::format("NewLuckyCardProgressLevel_{}", which));
}

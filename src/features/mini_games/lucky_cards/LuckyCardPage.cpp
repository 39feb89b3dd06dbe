/*
 * Runs the board where the player looks for pairs. A click goes through OnTurnLuckyCard to the
 * server, and the reply refreshes the cards; once cacheIndex holds two, either the rewards are
 * shown or the pair turns back. A new deal is confirmed, paid for and requested, and its reply
 * lays the cards out again. The flag isBusy keeps clicks out while a result or a deal is playing,
 * and cacheIndex holds the positions of the current attempt.
 */
#include "features/mini_games/lucky_cards/LuckyCardPage.h"

#include "base/Random.h"
#include "common/PageShortcuts.h"
#include "common/Purchase.h"
#include "common/Sounds.h"
#include "data/Events.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<LuckyCardPage> luckyCardPageEntry{"LuckyCardPage"};

static void LuckyCardTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void LuckyCardPage::DoOpen() {
  On(&LuckyCardPage::GetLuckyCardInfo);
  On(&LuckyCardPage::TurnLuckyCardCallBack);
  On(&LuckyCardPage::OnRedealt);
  On(CommonEvent::Activity_LuckyCard_OpenState, &LuckyCardPage::NotifyClosePage);
  // A flag left over from an earlier opening would block the board.
  isBusy = false;
  detailPanel->Refresh(nullptr);
  Ask(msg::CSGetLuckyCardInfo{});
  ShowRedPoint(msg::RedPointType::LUCKY_CARD, false);
  QXPage::DoOpen();
}

void LuckyCardPage::DoClose(bool immediately) {
  cacheIndex.clear();
  isReceiveAllRewards = false;
  QXPage::DoClose(immediately);
}

void LuckyCardPage::NotifyClosePage(bool isOpen) {
  if (!isOpen) Close();
}

// An attempt that was left goes on with its first card.
void LuckyCardPage::GetLuckyCardInfo(const msg::SCGetLuckyCardInfo& reply) {
  refreshCostNum = reply.refreshCostNum;
  refreshTimes = reply.refreshTimes;
  maxRefreshTimes = reply.maxRefreshTimes;
  detailPanel->Refresh(reply.luckyCardItemCostInfo);
  cacheIndex.clear();
  SetLuckCards(reply.cards);
  // If only the second card is TURNED, cacheIndex becomes {1} and the next turn completes the
  // pair. The smaller of the two counts keeps the positions within the widgets on the page.
  for (int i = 0; i < std::min<int>(std::ssize(reply.cards), listCardItems.Count()); ++i) {
    if (reply.cards[static_cast<size_t>(i)]->cardState == msg::LuckyCardState::TURNED) cacheIndex.push_back(i);
  }
}

void LuckyCardPage::SetLuckCards(const Cards& cards) {
  listCardItems.Show(cards, [this](LuckyCardItem& item, const auto& card, int index) {
    item.TurnLuckyCard = [this, index] { OnTurnLuckyCard(index); };
    item.SetData(card);
  });
}

// ---- A turn

void LuckyCardPage::OnTurnLuckyCard(int index) {
  // A card still in motion blocks a new turn as well, since isBusy is not set for a single turn.
  if (isBusy || std::ranges::any_of(listCardItems, [](const auto& card) { return card->IsTurning(); })) return;
  if (LuckyCardDetail::CardsOwned() < 1) return LuckyCardTip("LuckyCardTrunTip");
  Run(Turn(index));
}

Routine LuckyCardPage::Turn(int index) {
  // Noted before the request, because TurnLuckyCardCallBack counts cacheIndex to tell whether the
  // attempt is complete.
  cacheIndex.push_back(index);
  if (co_await Ask(msg::CSTurnLuckyCard{.index = index})) co_return;
  // After a failed request the card no longer counts, and the whole board is asked for again.
  std::erase(cacheIndex, index);
  Tell(msg::CSGetLuckyCardInfo{});  // it may have been turned all the same
}

void LuckyCardPage::TurnLuckyCardCallBack(const msg::SCTurnLuckyCard& reply) {
  CommonMethod::PlayUIAudio("fortuneCard_Flip");
  detailPanel->Refresh(reply.luckyCardItemCostInfo);
  // The check for an empty list is needed because all_of is true when there is nothing to test.
  isReceiveAllRewards = !reply.cards.empty() && std::ranges::all_of(reply.cards, [](const auto& card) {
    return card->cardState == msg::LuckyCardState::RECEIVED;
  });
  // The whole board is refreshed, not just the clicked card, since a move can also change the
  // state of the first card.
  for (size_t i = 0; i < std::min(reply.cards.size(), listCardItems.size()); ++i)
    listCardItems[i].Refresh(reply.cards[i]);
  // After the first card cacheIndex has one entry, so the card just stays open. After the second,
  // a reply without rewards means that the two do not match.
  if (cacheIndex.size() >= 2 && !isBusy) Run(reply.rewards.empty() ? PlayBack() : ShowGetRewards(reply.rewards));
}

Routine LuckyCardPage::ShowGetRewards(ItemList rewards) {
  isBusy = true;
  co_await Seconds(0.3f);
  CommonMethod::PlayUIAudio("fortuneCard_Success");
  // The exchange empties the attempt while its positions are still being used, so the next turn
  // starts from zero.
  for (const int index : std::exchange(cacheIndex, {})) listCardItems[static_cast<size_t>(index)].ShowEffect(true);
  co_await Seconds(1);
  ShowReceived(std::move(rewards));
  isBusy = false;
}

Routine LuckyCardPage::PlayBack() {
  isBusy = true;
  co_await Seconds(0.65f);
  CommonMethod::PlayUIAudio("fortuneCard_Fail");
  // Kept in a local list, since the positions are needed again after the pause, when the cards
  // turn back.
  const auto attempt = std::exchange(cacheIndex, {});
  for (const int index : attempt) listCardItems[static_cast<size_t>(index)].ShowEffect(false);
  co_await Seconds(1);
  for (const int index : attempt) listCardItems[static_cast<size_t>(index)].PlayBack();
  isBusy = false;
}

// ---- A new deal

void LuckyCardPage::OnClickRefreshBtn() {
  if (isBusy) return;
  if (refreshTimes < 1) return LuckyCardTip("RefreshLuckyCardNoMoreTimes");
  Run(AskForRefresh());
}

Routine LuckyCardPage::AskForRefresh() {
  const bool isAgreed =
      co_await Confirm({.title = T("Buy_Refresh_Times"),
                        .content = T("RefreshLuckyCardTip", refreshCostNum, refreshTimes, maxRefreshTimes),
                        .boxType = BoxType::TwoButtom});
  // The payment is tried only after a yes, and the new deal is requested only if the payment
  // succeeds.
  if (isAgreed && co_await Pay(msg::ItemBaseType::DIAMOND, refreshCostNum)) Ask(msg::CSRefreshLuckyCard{});
}

void LuckyCardPage::OnRedealt(const msg::SCRefreshLuckyCard& reply) {
  // Set before the routine starts and held until the shuffle is over, so no card can be turned in
  // between.
  isBusy = true;
  refreshCostNum = reply.refreshCostNum;
  refreshTimes = reply.refreshTimes;
  Run(Refresh(reply.cards));
}

Routine LuckyCardPage::Refresh(Cards cards) {
  // When the last pair has emptied the board, the deal waits 3 seconds, longer than the 1.3
  // seconds of pauses in ShowGetRewards. The exchange makes this wait happen once.
  if (std::exchange(isReceiveAllRewards, false)) co_await Seconds(3);
  cacheIndex.clear();
  for (const auto& card : listCardItems) card->ResetCardInfo();
  // The new contents wait until the old cards have turned face down, or they would appear on cards
  // still open.
  co_await Seconds(TurningCard::turnTime);
  SetLuckCards(cards);
  CommonMethod::PlayUIAudio("fortuneCard_Shuffle");
  // A shuffle started by the button must end first, or both would move the same cards.
  shuffling.Stop();
  co_await Shuffle(8);
  isBusy = false;
}

void LuckyCardPage::OnShuffleLuckyCards() {
  if (isBusy) return;
  shuffling.Stop();
  shuffling = Run(PlayhuffleLuckyAni());
}

Routine LuckyCardPage::PlayhuffleLuckyAni() {
  co_await Seconds(1);
  co_await Shuffle(2);
}

// Only for the eye: in the end each card lies where it lay.
Routine LuckyCardPage::Shuffle(int rounds) {
  std::vector<size_t> places(listCardItems.size());
  std::iota(places.begin(), places.end(), 0);
  for (int round = 1; round <= rounds; ++round) {
    Random::Shuffle(places);
    if (round == rounds) std::ranges::sort(places);
    for (size_t i = 0; i < places.size(); ++i) listCardItems[i].GlideTo(listCardItems[places[i]]);
    // Longer than the 0.4 seconds of a glide, so one round has ended before the next begins. The 8
    // rounds of a new deal take 4 seconds.
    co_await Seconds(0.5f);
  }
}

void LuckyCardPage::OnClickExplainBtn() { CommonMethod::OpenExplainPage(ExplainType::LuckyCard); }

/*
 * Shows the treasure box and lets the player turn its cards, preview the rest or offer one to
 * others. DoOpen0 chooses a routine for the box, which ends in ShowSelectPanel; from there the
 * panels take turns on the same cards, and Show sets which buttons go with each. A click sends
 * only the slot to the server, and the card turns when the reply event leads to RefreshCard. Slots
 * and rewards are numbered differently: selectedIndex lists slots in the order they were turned,
 * and its positions are the reward indexes.
 */
#include "features/mini_games/drift_bottle/DriftBottleResultPage.h"

#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "features/mini_games/Events.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"
#include "startup/loading/Curtain.h"
#include "ui/tweens/UGUITweens.h"

using namespace CommonEvent;

static PageClass<DriftBottleResultPage> driftBottleResultPageEntry{"DriftBottleResultPage"};

static const std::optional<DriftBottleResultData>& Draw() { return DriftBottleCtrl::Instance().resultData; }

// --- a card

void DriftBottleResultCard::ShowSide(bool front) {
  isFront = front;
  frontObj.SetActive(front);
  backObj.SetActive(!front);
}

void DriftBottleResultCard::ShowBack(const msg::Ref<msg::ItemBase>& price) {
  // A turn stopped halfway can leave the card squeezed to zero width, so the scale is restored as
  // well.
  turning.Stop();
  node.SetLocalScale(Vec3::one);
  ShowSide(false);
  cost.SetActive(price && price->num > 0);
  if (price) cost->SetData(*price, price->num);
}

void DriftBottleResultCard::ShowFront(const msg::DriftBottleItem& item, bool isPlayAnim) {
  if (item.item) {
    itemIcon->Refresh(*item.item, item.item->num, false, true);
    nameLabel = CommonMethod::GetCommonName(item.item->id, item.item->type);
  }
  rareDi.SetActive(item.isRare >= 1);
  if (!isPlayAnim) return ShowSide(true);
  isFront = true;  // from now on, for whoever asks
  turning = Run(TurnTo(true));
}

Routine DriftBottleResultCard::TurnBack() { return TurnTo(false); }

Routine DriftBottleResultCard::TurnTo(bool front) {
  constexpr float half = 0.25f;
  // The sides change while the card is edge-on and nothing of it can be seen; a whole turn takes
  // half a second.
  co_await UGUITweenScale::Begin(node, half, {0, 1, 1}).Ended();
  ShowSide(front);
  co_await UGUITweenScale::Begin(node, half, Vec3::one).Ended();
}

// --- the page

void DriftBottleResultPage::Sample() {
  msg::DriftBottleResult box{.getDeadline = sample::InHours(2), .selectedIndex = {2}, .shareIndex = -1};
  for (const auto& item : sample::Rewards(5, 6)) box.resultItems.push_back(msg::DriftBottleItem{.item = item});
  DriftBottleCtrl::Instance().resultData = DriftBottleResultData(box);
}

void DriftBottleResultPage::DoOpen0() {
  if (!Draw()) return Close();
  On(ON_SCGetActivityDriftBottleData, [this] {
    if (!Draw()) Close();  // the event is over
  });
  On(ON_SCDriftBottlePreyResultRequest, [this] {
    // RefreshCard switches to the Turns panel, so a reply that comes during preview or sharing
    // must not call it.
    if (panel == Turns) RefreshCard(true);
  });
  On(ON_SCDriftBottlePreyResultShare, [this] {
    Tip("Share successful!");
    Close();
  });
  cardPanel.SetActive(false);
  // A box with no card turned yet gets the full opening; one that was begun earlier is shown open
  // from behind the curtain.
  running = Run(Draw()->IsFirstReward() ? ShowTreasureStand() : ShowTreasureStandEnd());
}

// A fresh box comes into view and opens.
Routine DriftBottleResultPage::ShowTreasureStand() {
  if (auto* beach = sceneLogic()) {
    beach->ShowTreasureAnim(false);
    co_await Seconds(2.5f);
    beach->OnTreasureBoxOpen({});
    // OpenBox takes 0.7 seconds and the open box is shown for 0.9 more. The callback above is
    // empty, so this wait alone sets the pace.
    co_await Seconds(0.7f + 0.9f);
  }
  ShowSelectPanel();
}

Routine DriftBottleResultPage::ShowTreasureStandEnd() {
  // Held to the end of the routine, so the cards are laid out before the curtain is released.
  const Hold curtain = LowerCurtain();
  co_await Seconds(0.5f);
  if (auto* beach = sceneLogic()) beach->ShowTreasureAnim(true);
  ShowSelectPanel();
}

void DriftBottleResultPage::Show(Panel shown) {
  panel = shown;
  cardPanel.SetActive(true);
  const bool canGoOn = !Draw()->IsRewardDone();
  remainInfoObj.SetActive(panel == Turns && canGoOn);
  buttons.SetActive(panel == Turns && Draw()->Turns() > 0);
  previewBtn.SetActive(canGoOn);
  shareBtn.SetActive(!Draw()->GetShareItem());
  // In preview the button comes later, from the routine that ShowPreviewPanel starts.
  backBtn.SetActive(panel == Share);
}

void DriftBottleResultPage::ShowSelectPanel() {
  // The routines arrive here after waiting, and the box may have been dropped in the meantime.
  if (!Draw()) return Close();
  const auto& items = Draw()->GetResultItems();
  cards.Show(items, [this](DriftBottleResultCard& card, const auto&, int slot) {
    card.node.SetActive(true);
    // Every card goes face down first, because RefreshCard skips those that are face up and would
    // leave preview or share contents on them.
    card.ShowBack();
    card.onCardClick = [this, slot] { OnCardClick(slot); };
  });
  RefreshCard(false);
}

void DriftBottleResultPage::RefreshCard(bool isPlayAnim) {
  Show(Turns);
  heading = Draw()->IsRewardDone() ? "" : T("prey_box_title");
  const auto& turned = Draw()->GetSelectedIndex();
  const auto cost = Draw()->GetNextCostNum();
  const auto shown = cards.Shown();
  for (int slot = 0; slot < std::ssize(shown); ++slot) {
    auto& card = *shown[static_cast<size_t>(slot)];
    // With turned slots {2, 0}, slot 2 shows reward 0 and slot 0 shows reward 1. Slot 1 is not
    // found and gets the back with the price of the next turn.
    const auto turn = std::ranges::find(turned, slot);
    const auto item = Draw()->GetResultItemByIndex(static_cast<int>(turn - turned.begin()));
    if (card.IsFront()) continue;
    if (turn != turned.end() && item) {
      card.ShowFront(*item, isPlayAnim);
    } else {
      card.ShowBack(cost);
    }
  }
  if (cost) selectResultTip = cost->num > 0 ? T("prey_result_tip", int64_t{cost->num}) : T("prey_result_tip_free");
}

void DriftBottleResultPage::OnCardClick(int slot) {
  const auto shown = cards.Shown();
  if (shown[static_cast<size_t>(slot)]->IsFront()) return;
  const auto cost = Draw()->GetNextCostNum();
  // The deadline binds only once a card has been turned; the first turn has none.
  const bool isLate = Draw()->Turns() > 0 && ServerTimerTool::CurrentUTCJavaTime() > Draw()->GetDeadLineTime();
  if (cost && Coins().GetCoinValue(cost->type) < cost->num)
    return Tip(T("someNotEnought", CommonMethod::GetCommonName(cost->id, cost->type)));
  // Without a price there is no further turn, and a shared box is finished too.
  if (!cost || isLate || Draw()->GetShareItem()) return;
  // Free turns are sent at once; those with a price need a confirmation.
  if (cost->num < 1) return Turn(slot);
  Run(TurnAfterQuestion(slot, cost->num));
}

Routine DriftBottleResultPage::TurnAfterQuestion(int slot, int price) {
  if (co_await Confirm(T("prey_cost_money_tip", price))) Turn(slot);
}

// The next one has its price only after the reply.
void DriftBottleResultPage::Turn(int slot) { Ask(msg::CSDriftBottlePreyResultRequest{slot}); }

// Shows what the other cards hold, but not which one holds what.
void DriftBottleResultPage::ShowPreviewPanel() {
  Show(Preview);
  heading = T("prey_preview_title");
  // Rewards before this index belong to the cards already turned. With two turned, the remaining
  // cards show rewards 2, 3 and so on in slot order, which says nothing about their real places.
  int next = Draw()->Turns();
  for (const auto& card : cards.Shown()) {
    card->onCardClick = {};
    if (card->IsFront()) continue;
    if (const auto item = Draw()->GetResultItemByIndex(next++)) card->ShowFront(*item, true);
  }
  // The page is passed as a parameter, which the coroutine keeps in its frame. A capture would
  // live in the temporary lambda and be gone after the first wait.
  running = Run([](DriftBottleResultPage& page) -> Routine {
    co_await Seconds(1.6f);
    page.backBtn.SetActive(true);
  }(*this));
}

void DriftBottleResultPage::OnBackButtonClick() {
  if (panel == Share) return ShowSelectPanel();
  // Hidden at once, so a second click cannot start another shuffle over this one.
  backBtn.SetActive(false);
  running = Run(Shuffle());
}

Routine DriftBottleResultPage::Shuffle() {
  const auto& turned = Draw()->GetSelectedIndex();
  const auto shown = cards.Shown();
  std::vector<std::pair<DriftBottleResultCard*, Vec3>> moved;
  for (int slot = 0; slot < std::ssize(shown); ++slot) {
    DriftBottleResultCard* card = shown[static_cast<size_t>(slot)].Get();
    if (std::ranges::count(turned, slot)) continue;
    // The home position is noted before the cards move, since the way back needs it.
    moved.emplace_back(card, card->node.rect->Anchored3D());
    card->Run(card->TurnBack());
  }
  // Longer than the half second of a turn, as all the cards turn together and none is awaited. The
  // waits after the two moves likewise outlast their 0.8 and 0.4 seconds.
  co_await Seconds(1);
  // The gathering point is the place of one of the cards: of four, the third.
  const Vec3 middle = moved.empty() ? Vec3() : moved[moved.size() / 2].second;
  for (const auto& [card, home] : moved) UGUITweenPosition::Begin(card->node, 0.8f, middle);
  co_await Seconds(1);
  for (const auto& [card, home] : moved) UGUITweenPosition::Begin(card->node, 0.4f, home);
  co_await Seconds(0.5f);
  // Lays the cards out anew and gives them back the click handlers that the preview removed.
  ShowSelectPanel();
}

void DriftBottleResultPage::OnShareButtonClick() {
  if (!Draw()->GetShareItem()) ShowSharePanel();
}

// What the player has won stays with them; of the rest one can be offered.
void DriftBottleResultPage::ShowSharePanel() {
  Show(Share);
  heading = T("prey_share_title");
  const auto shown = cards.Shown();
  for (int i = 0; i < std::ssize(shown); ++i) {
    auto& card = *shown[static_cast<size_t>(i)];
    // Here card i stands for reward i, whatever slot it was turned in. After two turns cards 0 and
    // 1 are hidden, and the index sent on a click is that of the reward.
    card.node.SetActive(i >= Draw()->Turns());
    if (const auto item = Draw()->GetResultItemByIndex(i)) card.ShowFront(*item, false);
    card.onCardClick = [i] { Ask(msg::CSDriftBottlePreyResultShare{i}); };
  }
}

void DriftBottleResultPage::DoClose(bool immediately) {
  // Comes before the base class, whose close may lead to the beach being left.
  if (auto* beach = sceneLogic()) beach->OnTreasureBoxOpenComplete();
  DriftBottleBasePage::DoClose(immediately);
}

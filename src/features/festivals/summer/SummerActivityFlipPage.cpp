/*
 * Runs a board of cards that are turned one at a time for rewards. The state of the board lives in
 * flips, which is entered from the page's parameter and then moved on by each reply, while the
 * cards and the panel are drawn from it. A turn is a routine that asks the server, plays the card,
 * shows the rewards and, if a new round has begun, turns the board back and redraws it. isBusy
 * spans all of this and keeps out further presses and fresh infos.
 */
#include "features/festivals/summer/SummerActivityFlipPage.h"

#include "data/red_points/RedPointTips.h"
#include "features/festivals/summer/SummerActivityRoundRewardPopup.h"
#include "features/festivals/summer/SummerWords.h"
#include "features/rewards/ShowReceived.h"
#include "local_servers/state/Summer.h"
#include "queries/SummerActivityBlo.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<SummerActivityFlipPage> summerActivityFlipPageEntry{"SummerActivity/SummerActivityFlipPage"};

SummerActivityFlipPage::Parameter SummerActivityFlipPage::Sample() { return sample::Summer().Info(); }

void SummerActivityFlipPage::DoOpen() {
  QXPage::DoOpen();
  On(&SummerActivityFlipPage::OnSCSummerActivityInfo);
  isBusy = false;
  InitFromMainPage();
}

void SummerActivityFlipPage::InitFromMainPage() {
  flips.Enter(Param<Parameter>());
  RefreshCards();
  RefreshRightPanel();
}

void SummerActivityFlipPage::OnSCSummerActivityInfo(const msg::SCSummerActivityInfo& info) {
  // An info that comes during a turn is dropped, since it would redraw the cards in the middle of
  // their animation.
  if (info.code != 0 || isBusy) return;
  // Kept as the parameter because InitFromMainPage reads it from there, also when the page is
  // reopened.
  SetParams(Parameter(info));
  InitFromMainPage();
}

void SummerActivityFlipPage::RefreshCards() {
  cardPrefab.Show(std::views::iota(0, flips.CardCount()), [this](SummerActivityFlipCard& card, int position) {
    card.onClick = [this, position] { OnCardClicked(position); };
    if (flips.IsFlipped(position)) {
      card.SetFlippedState(flips.FaceOf(position));
    } else {
      card.SetUnflippedState();
    }
  });
}

void SummerActivityFlipPage::RefreshRightPanel() {
  if (const auto* row = SummerActivityBlo::GetTime(flips.ActivityId())) {
    descText = SummerPrize("SummerActivity_FlipDesc", row->fixedAward);
    totalDescText = SummerPrize("SummerActivity_FlipTotalDesc", row->flipCardShowItem);
  }
  roundText = T("SummerActivity_Round", +flips.State().round);
  const auto prize = CommonMethod::ParseItemBase(FieldOr(flips.Round(), &TableSummerActivityFlipRound::bigAward, ""));
  // Shows the first prize alone, or none if the round has no prize; the check keeps the range from
  // running past the end of an empty list.
  luckyRewardIcons = ItemList(prize.begin(), prize.begin() + (prize.empty() ? 0 : 1));
  RefreshLeftTimes();
}

void SummerActivityFlipPage::RefreshLeftTimes() {
  leftTimesText = fmt::format("{}/{}", +flips.State().leftTimes, +flips.State().dailyLimit);
  if (!flips.CanFlip()) ShowRedPoint(msg::RedPointType::SUMMER_ACTIVITY_FLIP, false);
}

// ---- A turn

void SummerActivityFlipPage::OnCardClicked(int position) {
  // A press is ignored during a turn, on a card already turned and when no turn is left.
  if (!isBusy && !flips.IsFlipped(position) && flips.CanFlip()) Run(Flip(position));
}

Routine SummerActivityFlipPage::Flip(int position) {
  isBusy = true;
  const auto reply = co_await Ask(msg::CSSummerFlipCard{.showIndex = position});
  if (!reply || reply->code != 0) {
    // Cleared before the info is asked for, as OnSCSummerActivityInfo would otherwise drop the
    // answer.
    isBusy = false;
    if (reply) co_return Tip(T("SummerActivity_FlipFail"));
    co_return Tell(msg::CSSummerActivityInfo{});  // it may have been turned all the same
  }
  // The result must be recorded first, because the face played next is read from flips.
  flips.Flipped(position, *reply);
  if (const auto card = At(cardPrefab.Shown(), position)) card->PlayFlipAnimation(flips.FaceOf(position));
  // The old cards are still on screen here, so only the count of turns is refreshed; the cards and
  // the panel wait until the board has been turned back.
  const bool hasNewRound = flips.NextRound(*reply);
  RefreshLeftTimes();
  co_await Until([this] { return !IsAnyCardTurning(); });

  ItemList rewards = reply->awards;
  // The prize for a finished round is shown together with that of its last card.
  if (reply->roundFinished) std::ranges::copy(reply->bigAwards, std::back_inserter(rewards));
  ShowReceived(std::move(rewards));
  // The board is not turned back while GetPage is still open over it.
  co_await Until([] { return !PageManager::Instance().IsOpen("GetPage"); });
  if (hasNewRound) co_await PlayAllCardsFlipBack();
  isBusy = false;
}

Routine SummerActivityFlipPage::PlayAllCardsFlipBack() {
  for (const auto& card : cardPrefab.Shown()) {
    // Cards already face down are left alone.
    if (card->IsFlipped()) card->PlayFlipBackAnimation();
  }
  co_await Until([this] { return !IsAnyCardTurning(); });
  // Waits for the last card to lie still, since setting the new round's faces earlier would cut
  // the animation short.
  RefreshCards();
  RefreshRightPanel();
}

bool SummerActivityFlipPage::IsAnyCardTurning() const {
  return std::ranges::any_of(cardPrefab.Shown(), [](const auto& card) { return card->IsTurning(); });
}

void SummerActivityFlipPage::OnClickLuckyDetail() { OpenPage<SummerActivityRoundRewardPopup>(flips.GroupId()); }

void SummerActivityFlipPage::OnClickExplain() { OpenPage<ExplainPage>({.explainText = T("SummerActivity_Explain")}); }

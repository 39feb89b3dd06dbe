/*
 * Lists the kinds of treasure from the table, each joined with what the server tells of it, and
 * starts a locked one with its key. The cards are drawn once without any info and again when the
 * reply comes. A used key leads from the card through Start to the sign page, which is opened with
 * info put together here.
 */
#include "features/mini_games/time_treasure/TimeTreasureChooseThreePage.h"

#include "base/Find.h"
#include "features/mini_games/time_treasure/TimeTreasureSignPage.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableTimeTreasureBlo.h"

static PageClass<TimeTreasureChooseThreePage> timeTreasureChooseThreePageEntry{"TimeTreasureChooseThreePage"};

void TimeTreasureChooseThreePage::DoOpen() {
  On(&TimeTreasureChooseThreePage::GetTimeLimitTreasureInfo);
  // Until the reply is there, all cards are shown as locked.
  ShowCards({});
  scroll->SetPosition(Axis::Horizontal, 0);
  Ask(msg::CSGetTimeLimitTreasureInfo{});
}

void TimeTreasureChooseThreePage::ShowCards(const std::vector<TimeTreasureChooseThreeItem::Info>& infos) {
  using Item = TimeTreasureChooseThreeItem;
  std::vector<std::pair<const TableTimeLimitTreasureType*, Item::Info>> cards;
  for (const auto* kind : TableTimeTreasureBlo::GetTreasureTypesList()) {
    // An info's keyState holds the id of its kind. A kind without a match gets null, which counts
    // as locked.
    const auto found = std::ranges::find_if(infos, [&](const auto& info) { return info->keyState == kind->id; });
    cards.emplace_back(kind, found == infos.end() ? nullptr : *found);
  }
  // False sorts before true, so open cards lead even if their number is higher; within each half
  // the table's number decides.
  std::ranges::stable_sort(cards, {},
                           [](const auto& card) { return std::pair(!Item::IsOpen(card.second), card.first->number); });
  timeTreasureitem.Show(cards, [this](Item& item, const auto& card) {
    item.onKey = {this, &TimeTreasureChooseThreePage::TimeLimitTreasureStrat};
    item.SetData(*card.first, card.second);
  });
}

void TimeTreasureChooseThreePage::UpdateArrow(Vec2) {
  const auto view = scroll->Viewport().Corners();
  bool isLeft = false, isRight = false;
  for (const auto& card : timeTreasureitem.Shown()) {
    const auto corners = card->node.rect->Corners();
    // An arrow appears only if a card lies wholly outside the view on that side; one that is
    // merely cut off does not count.
    isLeft |= corners[3].x <= view[0].x;
    isRight |= corners[0].x >= view[3].x;
  }
  leftArrow.SetActive(isLeft);
  rightArrow.SetActive(isRight);
}

Routine TimeTreasureChooseThreePage::Start(int kind) {
  // If the request fails, nothing opens and the card stays locked.
  if (co_await Ask(msg::CSGetTimeLimitTreasureType{.type = kind})) FirstEnterTreasure(kind);
}

// Its first day is claimed at the next visit: the server has not told of any yet.
void TimeTreasureChooseThreePage::FirstEnterTreasure(int kind) {
  const auto* row = TableTimeTreasureBlo::GetTreasureTypeConf(kind);
  if (!row) return;
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Times are in milliseconds, so an OpenTime of 7 adds 604,800,000. The product needs 64 bits, as
  // 25 days would already overflow 32.
  msg::TimeLimitTreasureInfo info{
      .startTime = now, .endTime = now + int64_t{row->OpenTime} * 86'400'000, .state = 1, .keyState = kind};
  for (const auto* reward : TableTimeTreasureBlo::GetRewardConfsByTreasureType(kind))
    info.resources.push_back(msg::TimeLimitTreasureRewardState{.id = reward->id, .state = 0});
  OpenPage<TimeTreasureSignPage>({info});
}

/*
 * Keeps the state of the card game between the server's replies and answers from it and the tables
 * what the board shows. The positions turned and the ids of their cards are two parallel lists:
 * the same index in both means the same card. After a reply, Flipped has to run before NextRound,
 * which empties both lists when another board comes.
 */
#include "features/festivals/summer/SummerFlips.h"

#include "queries/SummerActivityBlo.h"
#include "tables/CellFaults.h"

void SummerFlips::Enter(const msg::Ref<msg::SCSummerActivityInfo>& info) {
  // State() dereferences both records unchecked, so missing ones are replaced by blank ones here.
  activity = info ? info : msg::SCSummerActivityInfo();
  if (!activity->flip) activity->flip = msg::SummerFlipInfo();
  allRoundsFinished = false;
}

int SummerFlips::GroupId() const {
  return FieldOr(SummerActivityBlo::GetTime(ActivityId()), &TableSummerActivityTime::groupId, 0);
}

const TableSummerActivityFlipRound* SummerFlips::Round() const {
  return SummerActivityBlo::GetFlipRoundByGroupAndRound(GroupId(), State().round);
}

int SummerFlips::CardCount() const { return HowMany(Round(), &TableSummerActivityFlipRound::cardCount); }

int SummerFlips::PlaceOf(int position) const {
  const auto& flipped = State().flippedIndex;
  const auto found = std::ranges::find(flipped, position);
  return found == flipped.end() ? -1 : static_cast<int>(found - flipped.begin());
}

msg::Ref<msg::ItemBase> SummerFlips::FaceOf(int position) const {
  const auto* id = At(State().flippedCardIds, PlaceOf(position));
  if (!id || *id < 1) return nullptr;
  const auto cards = SummerActivityBlo::GetFlipCardsByGroupAndRound(GroupId(), State().round);
  // Searched from the end, so if an id is listed twice the later row decides.
  const auto* row = Find(cards | std::views::reverse, &TableSummerActivityFlipCard::cardId, *id);
  return row ? First(CommonMethod::ParseItemBase(row->faceAward)) : nullptr;
}

bool SummerFlips::IsOver() const {
  const auto* current = Round();
  // A round without a table row counts as over, which also stops CanFlip.
  if (!current || allRoundsFinished) return true;
  const auto rounds = SummerActivityBlo::GetFlipRoundsByGroup(GroupId());
  const bool isLast = Largest(rounds, &TableSummerActivityFlipRound::round, current->round) == current->round;
  return isLast && std::ssize(State().flippedIndex) >= current->cardCount;
}

// A reply may leave open which card it was: then it counts as the first of the board that has not been seen.
void SummerFlips::Flipped(int position, const msg::SCSummerFlipCard& reply) {
  msg::SummerFlipInfo& state = *activity->flip;
  const auto before = std::exchange(state.flippedCardIds, reply.flippedCardIds);
  state.flippedIndex = reply.flippedIndex;
  state.leftTimes = reply.leftTimes;
  // Ensures that the next line finds a place and never turns -1 into a huge index.
  if (PlaceOf(position) < 0) state.flippedIndex.push_back(position);
  const auto place = static_cast<size_t>(PlaceOf(position));
  // With positions {2, 5} known and 7 added, the place is 2 and the ids grow to three; the new 0
  // means still unknown.
  if (state.flippedCardIds.size() <= place) state.flippedCardIds.resize(place + 1);
  int& id = state.flippedCardIds[place];
  if (id > 0) return;
  for (const auto* card : SummerActivityBlo::GetFlipCardsByGroupAndRound(GroupId(), state.round)) {
    id = card->cardId;
    // Compared with the ids from before this reply, since id already refers into the new list.
    if (std::ranges::count(before, id) == 0) return;
  }
}

bool SummerFlips::NextRound(const msg::SCSummerFlipCard& reply) {
  msg::SummerFlipInfo& state = *activity->flip;
  if (!reply.roundFinished) return false;
  // No number, or the current one again, means that no board follows; the finished one then stays
  // as it lies.
  allRoundsFinished = reply.newRound < 1 || reply.newRound == state.round;
  if (allRoundsFinished) return false;
  state.round = reply.newRound;
  state.flippedIndex.clear();
  state.flippedCardIds.clear();
  return true;
}

#include "features/bounty/lists/PlayerTargetItem.h"

#include "battle/results/PopIn.h"
#include "data/common/Times.h"
#include "tables/TableTextBlo.h"

static Class<PlayerTargetItem> playerTargetItemEntry{"PlayerTargetItem"};

static std::string DaysAndClock(TimeSpan left) {
  const std::string clock = fmt::format("{:02}:{:02}:{:02}", left.Hours(), left.Minutes(), left.Seconds());
  return left.Days() > 0 ? T("Month_Day", left.Days()) + clock : clock;
}

void PlayerTargetItem::SetData(const Target& shown, bool isAccept) {
  ShowTarget(shown, &DaysAndClock);
  power.SetActive(!isAccept);
  SetState(shown->state);
}

void PlayerTargetItem::SetState(int state) {
  using enum msg::BountyHuntState;
  doing.SetActive(state == DOING);
  finish.SetActive(state == FINISH);
  fail.SetActive(state == FAIL);
  canBeTaken = state == CAN_CLIAM || state == OTHER_CLIAM;
  if (state == FINISH || state == FAIL) timeRemaining->CountTo(0);
}

void PlayerTargetItem::SetAcceptIcon() {
  SetState(msg::BountyHuntState::DOING);
  StampIn(*doing);
}

/*
 * Turns a reward record into a row with its text, progress and first item, and offers the button
 * only while the reward can be taken.
 */
#include "features/copies/chapters/StarRewardCell.h"

#include "base/Find.h"
#include "protocol/raid.h"
#include "tables/TableTextBlo.h"

static Class<StarRewardCell> starRewardCellEntry{"StarRewardCell"};

void StarRewardCell::SetData(const msg::Ref<msg::SailLogStarRewardItem>& reward) {
  // Without a record the cell keeps what it showed, rewardId included.
  if (!reward) return;
  enum { Received = 0, CanBeTaken = 2 };
  rewardId = reward->id;
  GetRewardDesc(reward->type, reward->total);
  progress = fmt::format("{}/{}", reward->current, reward->total);
  mySlider = Ratio(reward->current, reward->total);
  const auto item = First(reward->rewards);
  heroIcon.SetActive(bool(item));
  if (item) heroIcon = *item;
  getBtn.SetActive(reward->state == CanBeTaken);
  isDone.SetActive(reward->state != CanBeTaken);
  // Any state other than these two reads as not reached.
  isDone = T(reward->state == Received ? "Received" : "NotReached");
}

void StarRewardCell::GetRewardDesc(int type, int value) {
  // A type outside this range leaves the old text in place.
  if (type >= msg::SailLogRewardType::TOTAL_STAR && type <= msg::SailLogRewardType::TOTAL_NUM)
    heroName = T(fmt::format("BiographyReward_{}", type), value);
}

template ClassInfo& ClassInfo::Of<StarRewardCell>();

/*
 * Draws one milestone as either a plain picture or an item icon, and passes a click on to the
 * owner only when its reward can be received. Show must run before a click means anything, since
 * it sets the state that ClickReceive reads.
 */
#include "features/recruit/milestones/RecruitMilestoneItem.h"

#include "base/Cells.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

using enum msg::RecruitReward;

void RecruitMilestoneItem::Show(const RecruitMilestone& milestone, bool isReached, bool isReceived) {
  const int type = rewardType = milestone.rewardType;
  itemDoTimes = milestone.doTimes;
  // Only item rewards are received by hand, so a reached discount or hero never counts as
  // receivable.
  canReceive = type == REWARD_ITEMBASE && isReached && !isReceived;
  des1 = std::string(milestone.tenNum);
  des2 = std::string(milestone.rewardContent);
  UIParticle->SetActive(canReceive);
  received->SetActive(isReceived);
  discount.SetActive(type == REWARD_DISCOUNT);
  if (type == REWARD_DISCOUNT) discount = milestone.iconDiscount;

  // Start from the plain picture, so that a cell shown again with another milestone doesn't keep
  // its old item icon.
  thing.SetActive(false);
  icon.SetActive(true);
  ShowPicture(*icon, TextureType::ITEM, milestone.rewardIcon);
  if (type == REWARD_SPECIAL_SSR) {
    ShowThing(msg::ItemBaseType::HERO, text::ParseOr(milestone.rewardParam, 0), CommonIcon::NoCount);
  } else if (type == REWARD_ITEMBASE) {
    // The parameter holds type, id and count in that order; with any other number of parts the
    // plain picture stays.
    const auto parts = Numbers(milestone.rewardParam);
    if (parts.size() == 3) ShowThing(parts[0], parts[1], parts[2]);
  }
}

void RecruitMilestoneItem::ShowThing(int type, int id, int64_t count) {
  icon.SetActive(false);
  thing.SetActive(true);
  thing->SetData(id, type, count, {.isClickDesc = false});
}

void RecruitMilestoneItem::ClickReceive() {
  if (rewardType != REWARD_ITEMBASE) return;  // the others come by themselves
  if (canReceive) {
    onReceive(itemDoTimes);
  } else {
    Tip(T("CanNotGetProp"));
  }
}

/*
 * Lists the star rewards of one difficulty and lets the player claim them. Opening draws the rows
 * the role data already holds and asks for the start info, whose arrival draws them again. A claim
 * leaves a row with its reward id; the reply changes the entry in the role data, and only then is
 * the list redrawn. All drawing goes through InitUI, which reads the difficulty kept in shown.
 */
#include "features/copies/main_copy/SweepStarPage.h"

#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/StarRewardInfo.h"
#include "features/copies/Events.h"
#include "features/rewards/ShowReceived.h"

static Class<StarRewardItem> starRewardItemEntry{"StarRewardItem"};
// The page is registered as SweepRewardPage, not under its class name, and SweepStartPanel opens
// it by that string.
static PageClass<SweepStarPage> sweepStarPageEntry{"SweepRewardPage", PopUp};

void StarRewardItem::SetData(const StarRewardInfo& data) {
  rewardId = data.id;
  icon.SetActive(bool(data.reward));
  if (data.reward) icon = *data.reward;
  // Without a reward the name is emptied as the icon is hidden, so nothing stays from what the row
  // showed before.
  itemName = data.reward ? CommonMethod::GetCommonName(data.reward->id, data.reward->type) : "";
  countTex = data.GetNeedString();
  flag.SetActive(data.isaReadyGet);
  btn.SetActive(data.CanGetReward());
  not_.SetActive(!data.isaReadyGet && !data.CanGetReward());
}

void StarRewardItem::ClickBtn() { Ask(msg::CSSweepRaidRequeReward{.rewardId = rewardId}); }

void SweepStarPage::DoOpen() {
  QXPage::DoOpen();
  On(&SweepStarPage::ReciveSweepRaidRequeReward);
  On([this](const msg::SCSweepRaidStartRewardInfo&) { InitUI(); });
  tabs->selectAction = {this, &SweepStarPage::ClickSelect};
  // Without a parameter the page begins with hard, and Param is then not read.
  const bool isHard = Params().IsNone() || Param<bool>();
  tabs->SwitchAndNoCallback(isHard ? Difficulty::HARD : Difficulty::EASY);
  // The tab was switched without its callback, so the list has to be filled by hand.
  ClickSelect(isHard ? Difficulty::HARD : Difficulty::EASY);
  Ask(msg::CSSweepRaidStartRewardInfo{});
}

void SweepStarPage::ClickSelect(Difficulty status) {
  shown = status;
  InitUI();
}

void SweepStarPage::InitUI() {
  root.Show(Role().GetInfo(shown == Difficulty::HARD),
            [](StarRewardItem& row, const auto& reward) { row.SetData(*reward); });
}

void SweepStarPage::ReciveSweepRaidRequeReward(const msg::SCSweepRaidRequeReward& reply) {
  const auto& rewards = Role().parseInfo;
  const auto found = rewards.find(reply.rewardId);
  // A reply for an unknown id shows nothing and raises no event.
  if (found == rewards.end()) return;
  StarRewardInfo& taken = *found->second;
  taken.SetIns();
  taken.UpdateSortValue();
  if (taken.reward) ShowReceived({taken.reward});
  InitUI();
  EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterStarRewardRefresh);
}

template ClassInfo& ClassInfo::Of<StarRewardItem>();

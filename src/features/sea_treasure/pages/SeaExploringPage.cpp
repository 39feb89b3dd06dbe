/*
 * Shows the mission under way: its countdown, what it may bring, and whether the crew is back.
 * DoOpen collects the rewards once, while OnFrame works out the time and the return anew on each
 * frame. Everything rests on the controller's area info, which may be null, so it is checked
 * before SecondsLeft is called.
 */
#include "features/sea_treasure/pages/SeaExploringPage.h"

#include "features/sea_treasure/pages/SeaExplorePage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableSeaTreasureBlo.h"

static const PageClass<SeaExploringPage> seaExploringPageEntry{"SeaExploringPage", PopUp};

// Compared with the missionState of the message as 0, 1 and 2, so the order must not change.
enum MissionState { NoMission, UnderWay, IsHome };

static const msg::Ref<msg::WholeSeaAreaInfo>& Areas() { return SeaTreasureCtrl::Instance().areaInfo(); }

void SeaExploringPage::Sample() {
  // Four hours, begun 3,000 seconds ago: 3 hours and 10 minutes are left.
  SeaTreasureCtrl::Instance().SetAreaInfo(msg::WholeSeaAreaInfo{
      .missionState = UnderWay, .missionType = 4, .missionTime = ServerTimerTool::CurrentUTCJavaTime() - 3'000'000});
}

void SeaExploringPage::DoOpen() {
  QXPage::DoOpen();
  std::vector<msg::ItemBase> rewards;
  // Only a mission under way has rewards to look forward to; in any other state the list stays
  // empty and mayBring is hidden.
  if (Areas() && Areas()->missionState == UnderWay) {
    for (const auto* row : TableSeaTreasureBlo::GetMissionDispatch()) {
      if (row->missionType == Areas()->missionType)
        std::ranges::copy(MissionRewards(*row), std::back_inserter(rewards));
    }
  }
  mayBring.SetActive(!rewards.empty());
  itemIcon.Show(rewards, [](CommonIcon& icon, const msg::ItemBase& reward) { icon.SetMain(reward); });
}

static int64_t SecondsLeft() {
  // Times are in milliseconds and the type counts hours: type 4 adds 14,400,000. The product is
  // made in 64 bits, as an int would overflow from 597 hours on.
  const int64_t end = Areas()->missionTime + int64_t{Areas()->missionType} * 3'600'000;
  // Never below 0. The last part of a second is cut off, so 999 ms left already counts as 0.
  return std::max<int64_t>(end - ServerTimerTool::CurrentUTCJavaTime(), 0) / 1000;
}

// Also while the server has yet to say so.
static bool AreBack() {
  return Areas() && (Areas()->missionState == IsHome || (Areas()->missionState == UnderWay && SecondsLeft() == 0));
}

void SeaExploringPage::OnFrame() {
  areBack.SetActive(AreBack());
  if (!Areas()) return;
  const int64_t left = SecondsLeft();
  remainTime = fmt::format("{}{:02}:{:02}:{:02}", T("Month_Day", left / 86400), left / 3600, left / 60 % 60, left % 60);
}

void SeaExploringPage::OnClickConfirm() {
  Close();
  // Before the crew is back, the button merely closes the page.
  if (AreBack()) SeaTreasureCtrl::Instance().SendGetMissionReward();
}

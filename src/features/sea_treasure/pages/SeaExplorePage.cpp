/*
 * Offers the missions a crew can be sent on, one cell for each table row with its name, hours and
 * possible rewards. A click sends the mission type to the server through SeaTreasureCtrl, and the
 * page closes when the dispatch event arrives. SeaExploringPage uses MissionRewards too.
 */
#include "features/sea_treasure/pages/SeaExplorePage.h"

#include "base/Text.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableSeaTreasureBlo.h"
#include "tables/ItemStrings.h"

static const Class<SeaExploreItem> seaExploreItemEntry{"SeaExploreItem"};
static const PageClass<SeaExplorePage> seaExplorePageEntry{"SeaExplorePage", PopUp};

std::vector<msg::ItemBase> MissionRewards(const TableMissionDispatch& row) {
  std::vector<msg::ItemBase> rewards;
  for (const auto one : text::Split(row.randReward, ";")) {  // the last number is its weight
    // Three commas mean four numbers. "2,1001,5,40" is cut at the last comma and parsed as
    // "2,1001,5"; an entry with more or fewer numbers is left out.
    if (std::ranges::count(one, ',') == 3)
      rewards.push_back(CommonMethod::ParseItemBaseOne(one.substr(0, one.rfind(','))));
  }
  return rewards;
}

void SeaExploreItem::SetData(const TableMissionDispatch& row) {
  explorType = row.missionType;
  needTime = T("Hour", explorType);
  dispatchName = std::string(row.missionName);
  rewardIns.Show(MissionRewards(row), [](CommonIcon& icon, const msg::ItemBase& reward) {
    icon.SetData(reward.id, reward.type, CommonIcon::NoCount, {});
  });
}

void SeaExploreItem::OnClickMissionDispatch() {
  // The type is 0 until SetData has run, and 0 is not sent.
  if (explorType > 0) SeaTreasureCtrl::SendMissionDispatch(explorType);
}

void SeaExplorePage::DoOpen() {
  QXPage::DoOpen();
  // Closing waits for the event and not for the click, so the page stays open if no dispatch
  // follows.
  On(CommonEvent::ST_MISSION_DISPATCH, &SeaExplorePage::Close);
  exploreItem.Show(TableSeaTreasureBlo::GetMissionDispatch(),
                   [](SeaExploreItem& item, const TableMissionDispatch* row) { item.SetData(*row); });
}

/*
 * Shows a log of the open sea in five tabs: sailing records, seas, bosses, island tasks and an
 * explanation. Picking a tab makes its content active and calls ShowTab, which fades it in and
 * loads it through OnShowTab if that is due. Records and tasks await a reply in a coroutine, while
 * seas and bosses draw what is already known, send a request and draw again on an event. Boss and
 * island rows can send the player there, once LeavesForPlace has checked the scene and closed the
 * page.
 */
#include "features/open_sea/log/SeaAreaHandBookPage.h"

#include "base/Cells.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/StaticData.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "features/tasks/Events.h"
#include "features/tasks/ReputationManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/kra.h"
#include "queries/TableReputationBlo.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/SceneManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableSeaAreaInfo.h"
#include "tables/TableSeaAreaPlayerStatistics.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<SeaAreaSailRecordCell> seaAreaSailRecordCellEntry{"SeaAreaSailRecordCell"};
static Class<SeaAreaSailRecordSubPage> seaAreaSailRecordEntry{"SeaAreaSailRecordSubPage"};
static Class<SeaAreaSeaDescSubPage> seaAreaSeaDescEntry{"SeaAreaSeaDescSubPage"};
static Class<SeaAreaBossSubPageItem> seaAreaBossItemEntry{"SeaAreaBossSubPageItem"};
static Class<SeaAreaBossSubPage> seaAreaBossEntry{"SeaAreaBossSubPage"};
static Class<SeaAreaTaskSubPageItem> seaAreaTaskItemEntry{"SeaAreaTaskSubPageItem"};
static Class<SeaAreaTaskSubPage> seaAreaTaskEntry{"SeaAreaTaskSubPage"};
static Class<SeaAreaExplainSubPage> seaAreaExplainEntry{"SeaAreaExplainSubPage"};
// LeavesForPlace finds and closes the page by this same name, so the two must change together.
static PageClass<SeaAreaHandBookPage> seaAreaHandBookPageEntry{"SailLogPage", {.sleeps = true}};

void SeaAreaHandBookPage::DoOpen() {
  QXPage::DoOpen();
  if (!tabs->IsInit()) {
    std::vector<std::string> names;
    for (const char* key : {"SailLog_Records", "SailLog_Seas", "SailLog_Bosses", "SailLog_Tasks", "SailLog_Explain"})
      names.push_back(T(key));
    tabs->InitTab(names, {this, &SeaAreaHandBookPage::OpenTab});
  }
  // tabId counts from 0 and the tabs count from 1. With five tabs, a tabId of 7 is clamped to 4
  // and opens tab 5.
  tabs->SwitchTab(std::clamp(Param<SubContentTabPageParam>().tabId, 0, tabs->Count() - 1) + 1);
}

// The next opening begins where this one ended.
void SeaAreaHandBookPage::OpenTab(int tab) {
  // Kept counting from 0, like the tabId that DoOpen reads: the third tab is stored as 2.
  Root().choices.seaAreaHandBookOpenId = tab - 1;
  for (int i = 1; auto* content : Contents()) {
    // The content must be active before ShowTab runs, because AskAgain later takes the active node
    // for the tab that is seen.
    content->node.SetActive(i == tab);
    if (i++ == tab) content->ShowTab();
  }
}

void SeaAreaHandBookPage::DoReturn() {
  for (auto* content : Contents()) content->AskAgain();
}

void SeaAreaTab::AskAgain() {
  // A hidden tab only loses its mark here and loads when it is next picked; the visible one loads
  // at once.
  wasShown = node.Active();
  if (wasShown) OnShowTab();
}

void SeaAreaTab::ShowTab() {
  constexpr float turning = 0.3f;
  node.GetOrAdd<UGUITweenAlpha>().SetValue(0);
  UGUITweenAlpha::Begin(node, turning, 1);
  // The fade runs at each showing, but the load only when the mark was not yet set.
  if (!std::exchange(wasShown, true)) OnShowTab();
}

// --- what was done

void SeaAreaSailRecordCell::SetItem(int type, float value) {
  // The type must have a row in the table, since it is used unchecked; SetOneDayRecordContent
  // filters out the others beforehand.
  const auto* row = tableSeaAreaPlayerStatisticsDao.GetById(type);
  icon = std::string(row->typeIcon);
  recordNameText = std::string(row->typeName);
  taskStatistics = row->isFloat > 0 ? fmt::format("{:.1f}", value) : std::to_string(ToInt<int64_t>(value));
}

void SeaAreaSailRecordSubPage::OnShowTab() {
  // Both arrows lead to SetOneDayRecordContent, which reads allRecords, so they stay hidden until
  // a first reply has come.
  if (!allRecords) {
    nextBtn.SetActive(false);
    prevBtn.SetActive(false);
  }
  Run(Fetch());
}

Routine SeaAreaSailRecordSubPage::Fetch() {
  const auto reply = co_await Ask(msg::CSKraGetLog{});
  // A failed request leaves the earlier records and arrows as they are.
  if (!reply) co_return;
  allRecords = reply;
  // Drawing shownDay again keeps a player who was reading yesterday on that day after a reload.
  SetOneDayRecordContent(shownDay);
}

void SeaAreaSailRecordSubPage::SetOneDayRecordContent(int day) {
  shownDay = day;
  const auto known =
      All(day == 0 ? allRecords->todayLogInfos : allRecords->yesterdayLogInfos,
          [](const msg::KraLogInfo& info) { return tableSeaAreaPlayerStatisticsDao.GetById(info.type) != nullptr; });
  titleText = T(day == 0 ? "SeaAreaTodayRecord" : "SeaAreaYesterdayRecord");
  record.Show(known, [](SeaAreaSailRecordCell& cell, const auto& info) { cell.SetItem(info->type, info->value); });
  nextBtn.SetActive(day == 0);
  prevBtn.SetActive(day == 1);
}

// --- the seas

void SeaAreaSeaDescSubPage::OnCreate() {
  On(CommonEvent::ON_REPUTATION_INFO_UPDATE, [this] { ShowPage(curPageIdx); });
}
void SeaAreaSeaDescSubPage::OnShowTab() {
  // Draws at once with the reputation known so far; the update event draws the same sea again with
  // newer values.
  ShowPage(curPageIdx);
  ReputationManager::SendGetReputationInfo();
}

void SeaAreaSeaDescSubPage::ShowPage(int index) {
  const auto seas = tableSeaAreaInfoDao.CacheList();
  // An index outside the table, or an empty table, leaves the page and curPageIdx unchanged.
  if (index < 0 || index >= std::ssize(seas)) return;
  curPageIdx = index;
  const TableSeaAreaInfo& sea = *seas[static_cast<size_t>(index)];
  seaAreaImage = std::string(sea.showImage);
  seaAreaNameText = std::string(sea.name);
  seaAreaDescText = std::string(sea.desc);
  seaAreaBuffIcon = std::string(sea.buffIcon);
  seaAreaBuffNameText = std::string(sea.buffName);
  seaAreaBuffDescText = std::string(sea.buffDesc);
  ItemList ships;
  for (const int id : Numbers(sea.recommendShips, ";"))
    ships.push_back(msg::ItemBase{.id = id, .type = msg::ItemBaseType::SHIP, .num = 1});
  recommendShips = ships;
  const auto reputation = ReputationManager::Instance().GetReputationInfoOfRegion(sea.regionId);
  // Without reputation data for the region both texts are emptied, so that those of the sea shown
  // before do not stay.
  curReputationName =
      reputation ? TableReputationBlo::GetReputationLevelName(sea.regionId, reputation->reputation) : "";
  reputationValueText =
      reputation ? T("Reputaion_Value_Format", int{reputation->reputation}, int{reputation->maxReputation}) : "";
  prevBtn.SetActive(index > 0);
  nextBtn.SetActive(index + 1 < std::ssize(seas));
}

// --- where to go. Only who is at sea already gets there.

static bool LeavesForPlace() {
  using enum msg::SceneMapTypeEnum;
  // The page closes only when the journey can start. Elsewhere the player gets a tip, the page
  // stays open and the caller must not set off.
  const auto kind = SceneManager::CurrentSceneType();
  if (kind != MAP_TYPE_KRA && kind != MAP_TYPE_KRAISLAND) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SeaAreaCantTransferTip");
    return false;
  }
  if (PageManager::Instance().IsOpen("SailLogPage")) ClosePage("SailLogPage");
  return true;
}

// Past midnight the hours count on: "23:30-24:30".
static std::string TimeOf(const TableBountyHuntBoss& boss) {
  const auto opens = Numbers(boss.openTime);
  if (opens.size() != 2) return "";
  constexpr int hour = 60;
  // Counted in minutes and not wrapped at a day: 23:30 is 1410, and 60 minutes more make 1470,
  // which prints as 24:30.
  const int from = opens[0] * hour + opens[1], to = from + boss.continueTime;
  return fmt::format("{:02}:{:02}-{:02}:{:02}", from / hour, from % hour, to / hour, to % hour);
}

void SeaAreaBossSubPageItem::SetData(const msg::BountyHuntWantedBoss& boss) {
  nameTxt = std::string(boss.name);
  const auto* row = tableBountyHuntBossDao.GetById(boss.bossId);
  // The name comes with the message, the rest from the table. A boss without a row keeps just its
  // name, and with the button hidden its old areaId cannot be used.
  for (Node* known : {&btn->node, &bossIcon->node, &posTxt->node, &timeTxt->node, &rewards->node})
    known->SetActive(row != nullptr);
  if (!row) return;
  areaId = row->areaId;
  bossIcon = std::string(row->headIcon);
  posTxt = std::string(row->place);
  rewards = CommonMethod::ParseItemBase(row->lastKillShowRewards);
  timeTxt = TimeOf(*row);
}
void SeaAreaBossSubPageItem::OnGotoBtn() {
  // Copied first, because LeavesForPlace may close the page this row belongs to.
  const int area = areaId;
  if (LeavesForPlace()) AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(area));
}

void SeaAreaBossSubPage::OnCreate() { On(CommonEvent::SCBountyHuntBossList, &SeaAreaBossSubPage::UpdateInfo); }
void SeaAreaBossSubPage::OnShowTab() {
  // The stored list fills the tab while the request is under way; SCBountyHuntBossList then calls
  // UpdateInfo again.
  UpdateInfo();
  BountyHuntData::RequestSyncBountyHuntBossList();
}
void SeaAreaBossSubPage::UpdateInfo() {
  const auto& wanted = Data<BountyHuntData>().SeaAreaWantedBossList;
  noBosses.SetActive(wanted.empty());
  item.Show(wanted, [](SeaAreaBossSubPageItem& row, const auto& boss) { row.SetData(*boss); });
}

void SeaAreaTaskSubPageItem::SetData(const TableSeaAreaIslandInfo& island, const msg::SceneTaskInfo& info) {
  npcId = island.npcId;
  tex = std::string(island.showImage);
  nameTxt = std::string(island.name);
  descTxt = std::string(island.desc);
  taskNumTxt = fmt::format("{}/{}", int{info.canGetNum}, int{info.allNum});
}
void SeaAreaTaskSubPageItem::OnGotoBtn() {
  const int npc = npcId;
  if (LeavesForPlace()) CommonMethod::AutoGoToNpcAndClick(npc);
}

Routine SeaAreaTaskSubPage::Fetch() {
  const auto reply = co_await Ask(msg::CSGetAllSceneTaskInfo{});
  if (!reply) co_return;
  todayTaskNum = fmt::format("{}/{}", int{reply->doneNum}, int{reply->allCanDoneNum});
  const auto infoOf = [&](const TableSeaAreaIslandInfo& island) {
    return Find(reply->infos, &msg::SceneTaskInfo::sceneMapId, island.sceneId);
  };
  // Islands the reply does not mention are dropped here, which is why the row callback can use
  // infoOf without a check.
  const auto islands = All(TableSeaAreaBlo::GetAllIslandInfos(),
                           [&](const TableSeaAreaIslandInfo& island) { return infoOf(island) != nullptr; });
  item.Show(islands, [&](SeaAreaTaskSubPageItem& row, const auto* island) { row.SetData(*island, *infoOf(*island)); });
}

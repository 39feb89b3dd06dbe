/*
 * Runs the chapter page: it asks the server for the chapters, shows them on the map panel and
 * opens a mission page when the ship arrives. Opening and each timed refresh send the same request
 * behind a short cloud; _autoRefresh tells the answer's handler which of the two it serves. A tap
 * on a grid comes in as an event, goes to the map panel as a voyage and returns as an arrival
 * event, where the checks for entering are made. The difficulty is held both here and in
 * WCChapterData, and ShowHard changes the two together.
 */
#include "features/war_chess/chapters/WCChapterPage.h"

#include "common/PageShortcuts.h"
#include "features/shops/NpcShopPageParam.h"
#include "features/war_chess/chapters/WCChapterData.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/pages/missions/WCMissionPageParam.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableSwitchConditionBlo.h"
#include "queries/TableWarChessBlo.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<WCChapterPage> wcChapterPageEntry{"WarChessChapterPage"};

static constexpr auto hardFeature = "WarChessHardChapter";
static constexpr float cloudSeconds = 0.4f;

static WCChapterData& Chapters() { return WCChapterData::Instance(); }

// Opening.

void WCChapterPage::DoOpen() {
  QXPage::DoOpen();
  auto& chapters = Chapters();
  // The flag is set when a fight begins and used up here, so a return from a fight keeps the
  // difficulty, while any other opening starts with the normal chapters.
  if (!std::exchange(chapters.fighting, false)) chapters.IsHard = false;
  isHard = chapters.IsHard;
  // Locked until the chapter data arrive, since only RefreshHardButton can lift it.
  hardButtonLimiting = true;
  hardButton.SetActive(SwitchManager::Instance().GetSwitchStates(hardFeature));
  hardLock.SetActive(true);
  RefreshUIByHardCase();
  RefreshCurCountDownTime();
  On(CommonEvent::ON_WC_CHAPTER_DATA_REFRESH, &WCChapterPage::OnChapterDataRefresh);
  On(CommonEvent::ON_WC_CHAPTER_SELECT, &WCChapterPage::OnClickTargetGrid);
  On(CommonEvent::ON_WC_UNIT_REACH_CHAPTER, &WCChapterPage::OnUnitMoveEnd);
  Run(Enter());
}

Routine WCChapterPage::Enter() {
  co_await NextFrame();
  if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMask();
  co_await Seconds(cloudSeconds);
  // The panel is looked up again, as it may have gone during the wait.
  if (auto* loading = LoadingPanel::Instance()) loading->HiedCloudMask();
  Ask(msg::CSWarChessInfo{});
}

void WCChapterPage::DoClose(bool immediately) {
  // The page may close while Enter or AskAnew still has the cloud up.
  if (auto* loading = LoadingPanel::Instance()) loading->ClearCloudLoading();
  QXPage::DoClose(immediately);
}

void WCChapterPage::OnChapterDataRefresh() {
  const int most = TableConfig::WarChessTrainChapterTimes;
  // Shows the fights left, never below zero: with most at 3, a count of 1 gives 2/3 and a count of
  // 4 gives 0/3.
  fightCountText = fmt::format("{}/{}", std::max(most - Chapters().CurTrainCount, 0), most);
  // A timed refresh refills the training grids and leaves the ship, the main chapters and the hard
  // button alone. The flag is cleared so that the next answer counts as a full one.
  if (std::exchange(_autoRefresh, false)) return mapPanel->RefreshSubGrid();
  mapPanel->InitMapData();
  RefreshHardButton();
}

// Other training grounds open at certain hours.

static std::optional<Date> NextRefresh(Date now) {
  const auto* group = TableWarChessBlo::GetWarChessChapterGroup(1);
  std::optional<int> first;
  for (const auto cell : text::Split(FieldOr(group, &TableWarChessChapterGroup::refreshTime, ""), ",")) {
    const auto hour = text::Parse<int>(cell);
    if (!hour) continue;
    // The hours must be listed in ascending order. With "5,12,18", 13:00 gives 18:00 today. The
    // comparison is strict, so a call during hour 12 passes over 12 and the timer doesn't fire
    // again at once.
    if (*hour > now.Hour()) return now.Midnight() + std::chrono::hours(*hour);
    if (!first) first = hour;
  }
  if (!first) return {};
  // All of today's hours are over, so the first one counts for tomorrow: 24 + 5 is 29 hours after
  // midnight, or 5:00.
  return now.Midnight() + std::chrono::hours(24 + *first);
}

void WCChapterPage::RefreshCurCountDownTime() {
  const Date now = ServerTimerTool::CurrentTime();
  const auto next = NextRefresh(now);
  if (!next) return timeText->Stop();
  const auto left = static_cast<int64_t>((*next - now).TotalMilliseconds());
  // The label counts to a point in server time, so the time left is added to the server's clock.
  // At the end AskAnew sets the next countdown.
  timeText->CountTo(ServerTimerTool::CurrentUTCJavaTime() + left, {}, [this] { Run(AskAnew()); });
}

Routine WCChapterPage::AskAnew() {
  RefreshCurCountDownTime();
  if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMask();
  co_await Seconds(cloudSeconds);
  if (auto* loading = LoadingPanel::Instance()) loading->HiedCloudMask();
  // Set right before the request, so that an answer arriving during the cloud is not taken for
  // this one.
  _autoRefresh = true;
  Ask(msg::CSWarChessInfo{});
}

// Hard chapters.

void WCChapterPage::RefreshUIByHardCase() {
  hardText = T(isHard ? "WarChess_NormalChapters" : "WarChess_HardChapters");
  hardGround.SetActive(isHard);
  Shandian1.SetActive(isHard);
  Shandian2.SetActive(isHard);
}

void WCChapterPage::RefreshHardButton() {
  const auto unlockId = Chapters().GetHardButtonUnlockId();
  // Once lifted, the lock stays off until the page is opened again. With an unlock id of 10,
  // chapter 9 keeps it and chapter 10 lifts it; without an id it stays.
  hardButtonLimiting = hardButtonLimiting && (!unlockId || Chapters().GetEasyCurChapterId() < *unlockId);
  hardLock.SetActive(hardButtonLimiting);
}

void WCChapterPage::OnClickHardBtn() {
  if (mapPanel->IsSailing()) return;
  if (hardButtonLimiting) {
    const auto* row = TableSwitchConditionBlo::GetTableSwitchCondition(hardFeature);
    const auto unlockId = Chapters().GetHardButtonUnlockId();
    if (!row || !unlockId) return;
    return Tip(text::Replace(std::string(row->clienTaskName), "{$}", fmt::to_string(*unlockId)));
  }
  ShowHard(!isHard);
}

void WCChapterPage::ShowHard(bool wanted) {
  // Checked here as well as in OnClickHardBtn, because isHard is also given this method.
  if (mapPanel->IsSailing() || hardButtonLimiting) return;
  // RefreshUIByHardCase reads the page's value; CheckCanReachTarget and OnEnterBtn read the shared
  // one.
  Chapters().IsHard = isHard = wanted;
  RefreshUIByHardCase();
  mapPanel->HardButtonRefreshMapData();
}

// The way to a chapter.

void WCChapterPage::OnClickTargetGrid(int chapterId) {
  // A tap during a voyage is dropped, so the target remains the one the ship is sailing to.
  if (mapPanel->IsSailing()) return;
  _clickAndTargetChapterId = chapterId;
  mapPanel->OnClickMapGrid(chapterId);
}

void WCChapterPage::OnUnitMoveEnd(int chapterId) {
  const auto* chapter = Chapters().GetChapter(chapterId);
  if (!chapter || !CheckCanReachTarget(chapterId)) return;
  const auto* row = TableWarChessBlo::GetWarChessChapter(chapterId);
  // Only training chapters depend on the day; a chapter without a table row counts as open.
  const bool isOpen = !row || !row->isTrainChapter || chapter->isToday == 1;
  if (!isOpen) return Tip(T("WarChess_ClosedToday"));
  if (chapter->state != 0) return Tip(T("WarChess_AlreadyWon"));
  OnEnterBtn();
}

bool WCChapterPage::CheckCanReachTarget(int chapterId) const {
  const auto refuse = [](const char* key) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key);
    return false;
  };
  // The ship stopped short of the chapter that was tapped.
  if (chapterId != _clickAndTargetChapterId) return refuse("warchess_cant_pass");
  const auto* row = TableWarChessBlo::GetWarChessChapter(chapterId);
  if (!Chapters().IsHard || !row || row->isTrainChapter) return true;
  const int next = Chapters().GetMainMinUnpassChapterId();
  // A hard chapter's normal counterpart has its id less hardOffset. Were the offset 100, chapter
  // 105 would need chapter 5: a first unpassed chapter of 4 or 5 refuses, 6 lets it through.
  // Beyond lastNormal nothing normal is left to pass.
  const bool isNormalOpen = next <= WCChapterData::lastNormal && next <= chapterId - WCChapterData::hardOffset;
  return !isNormalOpen || refuse("warchess_hard_no_pass_easy");
}

void WCChapterPage::OnEnterBtn() {
  const int chapterId = mapPanel->CurChapterId();
  const WCMissionPageParam param{.chapterId = chapterId, .funOnFightBegin = [=] {
                                   // Runs when the fight begins, not when the mission page opens,
                                   // so backing out of that page leaves the flag unset.
                                   Chapters().fighting = true;
                                   WarChessCopyManager::Instance().OnEnterWarChess(chapterId);
                                 }};
  OpenPage(Chapters().IsHard ? "WarChessMissionHardPage" : "WarChessMissionPage", param);
}

// What else is there.

void WCChapterPage::OnShopBtn() {
  OpenPage("NPCShopPage",
           NpcShopPageParam{.shopTypes = {msg::ShopType::WAR_CHESS_SHOP}, .pageNames = {T("WarChessShop")}});
}

void WCChapterPage::OnExplainBtn() { CommonMethod::OpenExplainPage(ExplainType::WarChessChapter); }

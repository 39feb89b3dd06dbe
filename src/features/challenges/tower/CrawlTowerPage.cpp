/*
 * Runs the tower page: it asks the server how far the player has climbed, shows the next chapter
 * on the strip, and starts fights, sweeps and resets. The server's replies set curChapterId,
 * resetTimes and isFirstPass, and the strip is redrawn from them. On classic servers the fight
 * starts from the formation page, elsewhere straight from here. Weekly tasks are handed to their
 * own page, which sends changes back through events.
 */
#include "features/challenges/tower/CrawlTowerPage.h"

#include "battle/FightType.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/challenges/Events.h"
#include "features/challenges/tower/CrawlTowerSweepPage.h"
#include "features/challenges/tower/CrawlTowerWeekTaskPage.h"
#include "features/challenges/tower/CrawlTowerWeekTaskState.h"
#include "features/formations/modes/FormationCrawTowerPage.h"
#include "features/formations/modes/NormalFormationPage.h"
#include "framework/core/Singleton_Enjin.h"
#include "queries/TableCrawlTowerBlo.h"
#include "startup/GameMain.h"
#include "startup/loading/Curtain.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<CrawlTowerPage> crawlTowerPageEntry{"CrawlTowerPage"};

static constexpr int towerFormation = msg::CommonFormationType::CRAWL_TOWER_FORMATION;

static void TowerTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

// Into the fight. On classic servers the page is not open meanwhile: the player comes from the formation's.

static void GotoBattle(int wonLast) {
  // wonLast is the chapter won last, so the fight is for the one after it: 7 asks for chapter 8,
  // and a tower of 7 chapters only gives the tip.
  if (wonLast >= TableCrawlTowerBlo::GetMaxCharpterId()) return TowerTip("Maze_MaxLayer");
  const auto* chapter = TableCrawlTowerBlo::GetTowerChapter(wonLast + 1);
  if (!chapter) return Log::Error("tableCrawlTowerChapterDao不包含id{}", wonLast + 1);
  if (Me().level < chapter->playerLevLimit) return TowerTip("CrawlTowerPlayerLvLimit");
  Ask(msg::CSStartCrawlTower{.chapterId = wonLast + 1});
}

// The callback is registered before the page's own button handler is called, so a save that ends
// at once is not missed. Once saved, the formation page closes behind the curtain and the fight is
// asked for.
static void SaveAndFight(int wonLast) {
  const auto goOn = [=] {
    ClosePage("NormalFormationPage");
    GotoBattle(wonLast);
  };
  NormalFormationData::Instance().OnceSaved([goOn] { CoroutineManager::Instance().Run(BehindCurtain(0.2f, goOn)); });
  if (auto* page = PageManager::Instance().GetPage<NormalFormationPage>()) page->OnClickArrayButton();
}

void CrawlTowerPage::ClickChallangeBtn() {
  if (curChapterId >= TableCrawlTowerBlo::GetMaxCharpterId()) return TowerTip("Maze_MaxLayer");
  if (Account().isClassicServer) {
    EnterCommonFormation();
  } else {
    GotoBattle(curChapterId);
  }
}

void CrawlTowerPage::EnterCommonFormation() const {
  const auto* next = TableCrawlTowerBlo::GetTowerChapter(NextChapter());
  const std::string_view description = FieldOr(next, &TableCrawlTowerChapter::chapterDesc, "");
  // The callbacks capture the chapter number and the description by value and not this page, so
  // they do not need it to stay open.
  NormalFormationFacadePattern::EnterFormation(towerFormation, SwitchType::Common_Normal,
                                               {.clickFightFunc = [wonLast = curChapterId] { SaveAndFight(wonLast); },
                                                .clickDescFunc = [=] { crawl_tower::ShowDescription(description); }});
}

void CrawlTowerPage::DoOpen() {
  constexpr auto feature = "CrawlTower";
  QXPage::DoOpen();
  On(CommonEvent::ON_CrawlTower_RefreshredDot, [this](bool isShown) { taskRedPoint.SetActive(isShown); });
  On(CommonEvent::CrawlTower_RefreshWeekTaskList, [this](const Tasks& tasks) { taskItems = tasks; });
  On([](const msg::SCStartCrawlTower&) { GameMain::ToBattle(FightType::CrawlTower); });
  auto& visited = ModuleOpenStateRecorder::Instance();
  // The old state is read before SetState writes it, so the first-visit dot is switched off only
  // while the stored state is still 0.
  if (visited.GetState(feature) == 0) ShowRedPoint(msg::RedPointType::CRAWLTOWER_FIRST, false);
  visited.SetState(feature);
  PinRedPoint(passBtn->node, msg::RedPointType::CRAWLTOWER_PASS_REWARD);
  taskRedPoint.SetActive(false);
  resetRedPoint.SetActive(false);
  Run(Enter());
}

Routine CrawlTowerPage::Enter() {
  const auto info = co_await Ask(msg::CSEnterCrawlTower{});
  if (!info) co_return;
  resetTimes = info->restTimes;
  curChapterId = info->curChapterId;
  isFirstPass = info->isFirstPass == 1;
  SetTasks(info->taskItems);
  SetResetRedPoint();
  resetCount = resetTimes;
  // Slides from the chapter shown last where that is close, while UpdateTowerInfo redraws at once.
  strip->MoveTowerInterface(NextChapter(), isFirstPass);
}

void CrawlTowerPage::SetTasks(const Tasks& tasks) {
  taskItems = tasks;
  taskRedPoint.SetActive(bool(Find(taskItems, &msg::CrawlTowerTaskItem::state, int{WeekTask_STATE_REWARD})));
}

int CrawlTowerPage::NextChapter() const {
  // Steps past the chapter won last but stays within the tower: with 100 chapters, 0 gives 1, 42
  // gives 43 and 100 gives 100 again.
  return std::max(0, std::min(curChapterId, TableCrawlTowerBlo::GetMaxCharpterId() - 1)) + 1;
}

void CrawlTowerPage::UpdateTowerInfo() {
  SetResetRedPoint();
  resetCount = resetTimes;
  strip->InitChapter(NextChapter(), isFirstPass);
}

Routine CrawlTowerPage::Sweep() {
  const auto swept = co_await Ask(msg::CSPassCrawlTower{.passType = msg::PassCrawlTowerEnum::MAX_TOWER});
  if (!swept) co_return;
  curChapterId = swept->toChapterId;
  SetTasks(swept->taskItems);
  OpenPage<CrawlTowerSweepPage>({swept->fromChapterId, swept->toChapterId, swept->isFirstPass});
  // The sweep's own isFirstPass is a list of chapters, not the flag for the next one, so that flag
  // is fetched with a second request. If this fails, the old flag stays and the strip is still
  // redrawn.
  const auto info = co_await Ask(msg::CSEnterCrawlTower{});
  if (info) isFirstPass = info->isFirstPass == 1;
  UpdateTowerInfo();
}

void CrawlTowerPage::ClickResetBtn() {
  if (resetTimes < 1) return TowerTip("countLess");
  if (curChapterId <= 0) return TowerTip("CrawlTopwerNotRetTips");
  Run(Reset());
}

Routine CrawlTowerPage::Reset() {
  if (!co_await Confirm(T("crawlResetTips", resetTimes))) co_return;
  co_await NextFrame();
  if (auto* loading = LoadingPanel::Instance()) {
    loading->ShowCloudMask();
    loading->HiedCloudMask(0.8f);
    co_await Seconds(1.2f);
  }
  const auto reset = co_await Ask(msg::CSResetCrawlTower{});
  if (!reset) co_return;
  resetTimes = reset->restTimes;
  curChapterId = reset->curChapterId;
  // The reply is not read for this flag; after a reset the panel lists no first-victory rewards
  // until a later reply sets it.
  isFirstPass = false;
  UpdateTowerInfo();
}

void CrawlTowerPage::ClickFormationBtn() {
  if (Account().isClassicServer) {
    EnterCommonFormation();
  } else {
    Run(EditFormation());
  }
}

Routine CrawlTowerPage::EditFormation() {
  auto& holder = CrawTowerFormationData::Instance();
  // The formation is read only after the fetch has ended; if there is none, no page opens.
  co_await holder.Fetch(towerFormation);
  if (const auto& formation = holder.GetCurrentFormation())
    OpenPage<FormationCrawTowerPage>({.formationData = formation});
}

void CrawlTowerPage::ClickWeeksOftenBtn() { OpenPage<CrawlTowerWeekTaskPage>({taskItems}); }
void CrawlTowerPage::OnHelpBtn() { CommonMethod::OpenExplainPage(ExplainType::CrawlTowerDesc); }

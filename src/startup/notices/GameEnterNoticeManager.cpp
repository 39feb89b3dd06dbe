#include "startup/notices/GameEnterNoticeManager.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "common/Prompts.h"
#include "data/activities/ActivityStaticData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/adverts/AdsDataManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "framework/storage/DataSave.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/task.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/notices/GameEnterNoticePage.h"
#include "story/dialogs/DialogHelper.h"
#include "story/PlotManager.h"
#include "ui/pages/PageManager.h"

static std::string PicturePath(const std::string& name) { return "UIPicture/AdsImage/" + name; }

// Until the first task of the story is done, there is enough that is new.
static bool HasJustBegun() {
  const auto& chapter = TaskData::Instance().chapterInfo;
  return chapter && chapter->chapterId <= 1 && chapter->chapterSchedule == 0;
}

// By a page over the town, too, or another place, a talk or a fight.
static bool IsPlayerOccupied() {
  const Page* page = PageManager::Instance().CurrentPage();
  const bool isElsewhere = page && page->IsOpen() && page->Name() != "TownPage";
  return isElsewhere || HasJustBegun() || DialogHelper::IsDialogOpen() || GameMain::IsClientInBattle() ||
         GuideManagerBase::Running() || PlotManager::Instance().IsPlayingOrPendingPlotSequences() ||
         TaskAutomationManager::Instance().AutoCompletionState != TaskAutoCompletionState::Idle;
}

void GameEnterNoticeManager::Init() {
  Uninit();
  enterNotices.clear();
  EventManager::AddEventListener(CommonEvent::On_SwitchNotice, this, &GameEnterNoticeManager::OpenNewNotice);
  CurOpenId = 0;
}

void GameEnterNoticeManager::Uninit() {
  EventManager::RemoveEventListener(CommonEvent::On_SwitchNotice, this, &GameEnterNoticeManager::OpenNewNotice);
}

// What is open or waits to open would cover the login.
void GameEnterNoticeManager::OnReset() {
  enterNotices.clear();
  greeting.Stop();
  waitingAds.Stop();
  AnnounceManager::Instance().CloseWeb();
}

void GameEnterNoticeManager::AddNoticeType(GameEnterNoticeType type) {
  firstTimeShow = true;
  enterNotices.push_back(type);
}

// Pages that greet nobody call for the next one too, while one may still be waiting.
void GameEnterNoticeManager::OpenNewNotice() {
  if (greeting.Done() && waitingAds.Done()) greeting = Run(Greet());
}

Routine GameEnterNoticeManager::Greet() {
  for (bool hasOpened = false; !hasOpened && !enterNotices.empty();) {
    co_await Undisturbed();
    const GameEnterNoticeType type = enterNotices.front();
    enterNotices.pop_front();
    hasOpened = OpenIfDue(type);
  }
  firstTimeShow = false;
}

Routine GameEnterNoticeManager::Undisturbed() const {
  while (true) {
    if (firstTimeShow) co_await Seconds(1);
    if (!IsPlayerOccupied()) co_return;
    co_await Until([] { return !IsPlayerOccupied(); });
    co_await Seconds(3);  // to read what it has brought, or to go on at once
  }
}

bool GameEnterNoticeManager::OpenIfDue(GameEnterNoticeType type) {
  switch (type) {
    case GameEnterNoticeType::AnnounceWeb:
      AnnounceManager::Instance().TryOpenAnnounce(WebType::INNER_URL, true);
      return true;
    case GameEnterNoticeType::Welfare: return ProcessWelfare();
    case GameEnterNoticeType::FullScreenAds: return ProcessFullScreenAds();
    case GameEnterNoticeType::PlayerReturn: return ProcessPlayerReturn();
    case GameEnterNoticeType::SummerActivity: return ProcessSummerActivity();
    default: return false;
  }
}

bool GameEnterNoticeManager::ProcessWelfare() {
  if (!Data<ActivityDataRecord>().MonthLogin_SignIn || !SwitchManager::Instance().GetSwitchStates("Welfare"))
    return false;
  const std::string key = fmt::format("Welfare{}", Me().playerId),
                    today = ServerTimerTool::CurrentTime().Text("yyyy-M-d");
  if (DataSave::Instance().GetValue(key, "") == today) return false;
  DataSave::Instance().SetValue(key, today);
  OpenPage("ActivityWelfarePage", ActivityWelfareParam{.welfareType = msg::SortType::WELFARE_CENTER,
                                                       .openType = msg::ActivityType::MonthlySignIn});
  return true;
}

bool GameEnterNoticeManager::ProcessPlayerReturn() {
  if (!Root().login.isReturnPlayer || !Root().login.isNotGotReturnSignReward) return false;
  OpenPage("PlayerReturnSignInTempPage");
  return true;
}

bool GameEnterNoticeManager::ProcessSummerActivity() {
  const std::string key = "SummerActivityPopup";
  if (!Root().GetActivityOpenState(msg::KeyValueEnum::SummerActivity) || !CommonMethod::CheckSaveToday(key))
    return false;
  CommonMethod::SaveToday(key, true);
  OpenPage("SummerActivity/SummerActivityLoginPopupPage");
  return true;
}

// --- adverts

bool GameEnterNoticeManager::CheckOpenFullScreenAds() { return CommonMethod::CheckSaveToday("EnterNotice"); }
void GameEnterNoticeManager::SaveTodayEnterNoticeSwitch(bool notShow) {
  CommonMethod::SaveToday("EnterNotice", notShow);
}

bool GameEnterNoticeManager::ProcessFullScreenAds() {
  AdsList infos = CheckOpenFullScreenAds() ? AdsDataManager::Instance().GetEnterAdsInfo() : AdsList();
  if (infos.empty()) return false;
  waitingAds = CoroutineManager::Instance().Run(OpenAdsWhenLoaded(std::move(infos)));
  return true;
}

Routine GameEnterNoticeManager::OpenAdsWhenLoaded(AdsList infos) {
  const double latest = TheClock().time + 5;
  co_await Until([&] { return finishedFirstAsset || TheClock().time >= latest; });
  if (IsPlayerOccupied()) co_await Undisturbed();
  OpenPage("GameEnterNoticePage", GameTenterNoticePageParam{std::move(infos)});
}

void GameEnterNoticeManager::PreLoadAssets() {
  const AdsList infos = CheckOpenFullScreenAds() ? AdsDataManager::Instance().GetEnterAdsInfo() : AdsList();
  if (infos.empty()) return;
  finishedFirstAsset = false;
  PreLoadData(infos, 0);
}

void GameEnterNoticeManager::PreLoadData(const AdsList& infos, size_t index) {
  if (index >= infos.size()) return;
  infos[index]->PreLoadData([infos, index] {
    Instance().finishedFirstAsset = true;
    Instance().PreLoadData(infos, index + 1);
  });
}

static Routine WhenLoaded(std::string path, Callback<void()> action) {
  const auto& assets = AssetManager::Instance();
  co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
  if (assets.IsAssetLoaded(path)) action();
}

void GameEnterNoticeManager::PreLoadImg(const std::string& name, Callback<void()> onFinish) {
  if (!AssetManager::Instance().LoadAsset(PicturePath(name), 5)) return;
  CoroutineManager::Instance().Run(WhenLoaded(PicturePath(name), std::move(onFinish)));
}

void GameEnterNoticeManager::UnloadImg(const std::string& name) {
  auto& assets = AssetManager::Instance();
  if (assets.IsAssetLoaded(PicturePath(name))) assets.UnloadAsset(PicturePath(name));
}

template ClassInfo& ClassInfo::Of<GameEnterNoticeManager>();

/*
 * Runs the main page of idle sailing. The server's data lands in KRAHangUpDataManager, whose
 * events bring it here: UpdatePage redraws the page and sets the reward clock, and between updates
 * OnFrame drives CountBotTime to carry the clock on locally. The clock, the prize effect and its
 * blinking share state, so changes to clockerSeconds are followed by CountBotTime(0), which
 * redraws without adding time. The buttons check formation and chapter first and then send a
 * request or open a page.
 */
#include "features/idle_sailing/page/SeaHangPage.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "common/PageShortcuts.h"
#include "data/common/Times.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/idle_sailing/Events.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/idle_sailing/rewards/SeaHangGetPage.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/UIAudioManager.h"
#include "ui/widgets/Spawn.h"

static const PageClass<SeaHangPage> seaHangPageEntry{"SeaHangPage"};

static KRAHangUpDataManager& HangUp() { return KRAHangUpDataManager::Instance(); }

static void Notice(const std::string& text) {
  MessageBoxManager::CreateDefaultMessageBox({.title = T("Tip"), .content = text, .destorySame = true});
}
static void Question(const std::string& text, Callback<void()> confirmed) {
  MessageBoxManager::CreateDefaultMessageBox({.title = T("Tip"),
                                              .content = text,
                                              .callback = IfConfirmed(std::move(confirmed)),
                                              .boxType = BoxType::TwoButtom});
}

void SeaHangPage::DoOpen() {
  QXPage::DoOpen();
  Hide();
  kraPKContent->Hide();
  screenEffect.SetActive(false);
  PlayPrizeEffect(false);
  clockerController.intervalAction = {this, &SeaHangPage::CountBotTime};
  clockerController.pauseClocker = false;
  On(CommonEvent::ON_SA_HANGUP_MAINPAGE_UPDATE, &SeaHangPage::UpdatePage);
  On(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE, [this] {
    // The sea is entered with the first UpdatePage, so a formation event may come before it
    // exists.
    if (sea) sea->StartShipAnim();
  });
  On(CommonEvent::ON_SA_HANGUP_BEGINBATTLE, &SeaHangPage::StartBattle);
  On(CommonEvent::ON_SA_HANGUP_GETBOTINFO, &SeaHangPage::ShowQuickBotInfo);
  On(CommonEvent::ON_SA_HANGUP_GETBOTREWARD, &SeaHangPage::ShowBotReward);
  On(CommonEvent::ON_SA_HANGUP_STARTHANGUPANIM, &SeaHangPage::RestartClocker);
  HangUp().Initialize();
  HangUp().Register();
  // Asked last, when the listeners are bound and the manager is registered, so that the answer
  // reaches UpdatePage.
  HangUp().SendCSKraPlaceGetInfo();
}

void SeaHangPage::DoClose(bool immediately) {
  // The page may close while a cover page or the introduction still has the other channels muted.
  HangUp().seaHangAudioHelper.RevertAudioChannels();
  HangUp().UnRegister();
  LeaveSea();
  QXPage::DoClose(immediately);
}

void SeaHangPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  HangUp().seaHangAudioHelper.MutexOtherAudioChannels({CHANNEL_TYPE_UI, CHANNEL_TYPE_UI_2});
}

void SeaHangPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  HangUp().seaHangAudioHelper.RevertAudioChannels();
}

// Unscaled time keeps the reward clock right when the game's time scale changes.
void SeaHangPage::OnFrame() { clockerController.ConsumeTime(TheClock().unscaledDelta); }

// Rewards over time.

void SeaHangPage::UpdatePage() {
  const auto& data = HangUp();
  const auto* chapter = KraPlaceHangUpBlo::GetTableKraPlaceChapterById(data.chapterId);
  const auto* tollgate = KraPlaceHangUpBlo::GetTableKraPlaceTollgateById(data.tollgateId);
  chapterTollgateNameTxt = fmt::format("{} {}", FieldOr(chapter, &TableKraPlaceChapter::chapterName, {}),
                                       FieldOr(tollgate, &TableKraPlaceTollgate::tollgateName, {}));
  if (const auto& award = data.botAwardPerHour) {
    ShowPicture(*textureKit, CommonMethod::GetTextureType(award->type),
                CommonMethod::GetIconName(award->type, award->id));
    numTxt = text::Of(int64_t{award->num});
  }
  // The manager's count replaces the local one, and the clock runs again even if it had paused at
  // full.
  clockerSeconds = data.curBotTime;
  clockerController.pauseClocker = false;
  hangUpBtnObj.SetActive(data.chapterId != data.botChapterId);
  CountBotTime(0);
  if (!sea) EnterSea();
}

void SeaHangPage::CountBotTime(float passed) {
  // Without a formation, or outside the chapter where the fleets hang up, nothing is earned and
  // the clock stays at zero.
  if (!HangUp().hasFormation || !IsInBotChapter()) passed = 0, clockerSeconds = 0;
  // The table gives the limit in hours and the clock counts seconds: a limit of 10 would stop it
  // at 36000.
  clockerSeconds = std::min(clockerSeconds + passed, TableConfig::kraPlaceGetBotTimeMax * 3600.0);
  timeTxt = CommonMethod::TimeClockFormat(static_cast<int>(clockerSeconds));
  // The check against zero keeps an empty clock from counting as full while botTimeMax is still 0.
  const bool isFull = clockerSeconds > 0 && clockerSeconds >= HangUp().botTimeMax;
  SetFullCoinReward(isFull);
  if (isFull) {
    // Nothing more to count; UpdatePage or RestartClocker lets the clock run again.
    clockerController.pauseClocker = true;
    blinking.Stop();
    PlayPrizeEffect(true);
  } else if (clockerSeconds < TableConfig::kraPlaceBotRewardRedPoint) {
    blinking.Stop();
    PlayPrizeEffect(false);
  } else if (blinking.Done()) {
    blinking = Run(BlinkPrizeEffect());
  }
}

void SeaHangPage::RestartClocker() {
  clockerSeconds = 0;
  clockerController.pauseClocker = false;
  clockerController.RestartTimer();
  hangUpBtnObj.SetActive(!IsInBotChapter());
  CountBotTime(0);
  if (sea) sea->StartShipAnim();
}

void SeaHangPage::SetFullCoinReward(bool full) {
  fullObj.SetActive(full);
  timeHeadObj.SetActive(!full);
  timeTxt.SetActive(!full);
}

void SeaHangPage::PlayPrizeEffect(bool play) {
  prizeEffect.SetActive(play);
  rotationTweener->ResetToBeginning();
  rotationTweener->SetEnabled(play);
}

// Never ends by itself, only through blinking.Stop(). That can catch the effect on or off, which
// is why callers set it with PlayPrizeEffect right after stopping.
Routine SeaHangPage::BlinkPrizeEffect() {
  while (true) {
    PlayPrizeEffect(true);
    co_await Seconds(static_cast<float>(TableConfig::kraPlaceClockerEffectKeepTime));
    PlayPrizeEffect(false);
    co_await Seconds(static_cast<float>(
        Random::Int(TableConfig::kraPlaceClockerEffectPauseMinTime, TableConfig::kraPlaceClockerEffectPauseMaxTime)));
    // Lets a frame pass in each round, however short the two waits are.
    co_await NextFrame();
  }
}

void SeaHangPage::ShowQuickBotInfo(const msg::Ref<msg::KraPlaceQuickBotInfo>& info) {
  if (info->remainTimes < 1) return Notice(T("SeaHangQuickBotRewardTimeOut"));
  const int hours = info->awardsTime, left = info->remainTimes, most = info->maxTimes;
  // A missing cost counts as 0, which means free.
  const int64_t price = info->cost ? int64_t{info->cost->num} : 0;
  const auto ticket = CommonMethod::ParseItemBaseOne(TableConfig::kraPlaceGetQuickBotAwardsCostItem);
  const bool hasTicket =
      Data<BagData>().GetBagCell(CommonMethod::GetItemBagType(ticket.id), ticket.id, ticket.type) != nullptr;
  // Free goes before the ticket, and the ticket before money. This picks the text alone: the same
  // request is sent in all three cases.
  Question(price == 0  ? T("SeaHangGetQuickBotRewardFree", hours, left, most)
           : hasTicket ? T("SeaHangGetQuickBotRewardItem", hours, left, most)
                       : T("SeaHangGetQuickBotRewardMoney", price, hours, left, most),
           &KRAHangUpDataManager::SendCSKraPlaceGetQuickBotAward);
}

// What they have earned since the server counted is kept.
void SeaHangPage::ShowBotReward(const ItemList& awards, int botTime) {
  if (awards.empty()) return Notice(T("SeaHangNoHangUpRewards"));
  // Worked out before RestartClocker sets the clock to zero. With 3700 seconds on the clock and a
  // botTime of 3600, 100 remain; if the server counted more than the clock, the result is 0.
  const double left = std::max(clockerSeconds - botTime, 0.0);
  RestartClocker();
  clockerSeconds = left;
  CountBotTime(0);
  ShowRedPoint(msg::RedPointType::KRA_PLACE_BOT_AWARD, false);
  GetPageParamForKRAHangUp extra;
  extra.botTime = CommonMethod::TimeClockFormat(botTime);
  SeaHangGetPage::Show(awards, std::move(extra));
}

// Buttons.

bool SeaHangPage::CheckHasFormation() {
  // The answer is false even if the player then agrees: agreeing leads to the formation page, and
  // the button must be pressed again.
  if (!HangUp().hasFormation) Question(T("SeaHangNoFormation"), {this, &SeaHangPage::OpenFormationManagementPage});
  return HangUp().hasFormation;
}

// The check against zero keeps two ids that are not set yet from passing as the same chapter.
bool SeaHangPage::IsInBotChapter() { return HangUp().chapterId > 0 && HangUp().chapterId == HangUp().botChapterId; }

bool SeaHangPage::CheckInBotChapter() {
  if (!IsInBotChapter()) Notice(T("SeaHangEndHangFirst"));
  return IsInBotChapter();
}

bool SeaHangPage::CheckChapterOpen() {
  if (HangUp().tollgateState != msg::KraPlaceTollgateStateEnum::KRA_PLACE_TOLLGATE_STATE_NOT_OPEN) return true;
  // The notice names the chapter to pass first. If none is found, the answer is still false, just
  // without a notice.
  if (const auto* before = KraPlaceHangUpBlo::GetTableKraPlaceLastChapterById(HangUp().chapterId)) {
    Notice(T("SeaHangChapterNotPassed", before->chapterName));
  }
  return false;
}

void SeaHangPage::StartExplore() {
  // The order matters: a click during a running exploration ends silently, and each later check is
  // made only if those before it passed, so at most one box opens.
  if (!exploring.Done() || !CheckHasFormation() || !CheckInBotChapter() || !HangUp().GetTollgateState()) return;
  exploring = Run(Explore());
}

void SeaHangPage::StartHangUp() {
  if (!CheckHasFormation() || !CheckChapterOpen()) return;
  const auto begin = [] { Ask(msg::CSKraPlaceBeginBot{}); };
  // Beginning again in the same chapter needs no question; moving the fleets from another one must
  // be confirmed.
  if (IsInBotChapter()) {
    begin();
  } else {
    Question(T("SeaHangEndHangGetReward"), begin);
  }
}

void SeaHangPage::GetHangUpReward() {
  if (CheckInBotChapter()) Ask(msg::CSKraPlaceGetBotAward{});
}

void SeaHangPage::GetHangUpQuickReward() {
  if (CheckInBotChapter()) Ask(msg::CSKraPlaceGetQuickBotInfo{});
}

void SeaHangPage::OpenFormationManagementPage() {
  if (CheckInBotChapter()) OpenPage("KRAHangUpFormationManagementPage");
}

void SeaHangPage::OpenShopPage() {
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {msg::ShopType::SEA_AREA_SHOP1, msg::ShopType::SEA_AREA_SHOP2},
                                           .pageNames = {T("SeaAreaShopName1"), T("SeaAreaShopName2")}});
}

void SeaHangPage::OpenHelpBox() { CommonMethod::OpenExplainPage(ExplainType::SeaHangHelpContent); }

// What the rewards are for, for a moment.
void SeaHangPage::PlayCenterTipAnim() {
  centerTip.SetActive(true);
  for (Tweener* tween : {static_cast<Tweener*>(tweenPosition.Get()), static_cast<Tweener*>(tweenAlpha.Get())}) {
    tween->ResetToBeginning();
    tween->PlayForward();
  }
  // The end of the alpha tween alone hides the tip, so a longer position tween would be cut short.
  tweenAlpha->SetOnFinished([this] { centerTip.SetActive(false); });
}

void SeaHangPage::OpenExplainPage() {
  auto* explain = Spawn<SeaHangExplainPage>(SeaHangExplainPage::Path, *explainPageParent);
  // Leaves before any channel is muted, as without a page there would be no closeHandler to undo
  // it.
  if (!explain) return;
  UIAudioManager::Instance().PlayUIAudio("se_Mud01");
  HangUp().seaHangAudioHelper.MutexOtherAudioChannels({CHANNEL_TYPE_UI, CHANNEL_TYPE_UI_2});
  // Confirm also goes through Close, so the channels come back whichever button is pressed, and
  // before the formation page opens.
  explain->closeHandler = [] { HangUp().seaHangAudioHelper.RevertAudioChannels(); };
  explain->confirmHandler = {this, &SeaHangPage::OpenFormationManagementPage};
}

void SeaHangPage::Show() {
  content.SetActive(true);
  // The key holds the player's id, so each player on this device gets the introduction once. A
  // missing entry reads as "0", not yet seen.
  const auto key = fmt::format("{}#SeaHangUpFirstEnter", Me().playerId);
  if (DataSave::Instance().GetValue(key, "0") != "0") return;
  DataSave::Instance().SetValue(key, "1");
  OpenExplainPage();
}

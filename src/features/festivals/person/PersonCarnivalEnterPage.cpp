/*
 * Dresses the entry page from the season's table row and opens the activities from its buttons.
 * DoOpen clears info and season and asks the server; ReceiveServerInfo stores the reply and looks
 * up the row, and RefreshPage draws from both. Handlers that need the row do nothing until it is
 * there, and activities with a time window pass through CheckCanEnter first. The quiz takes one
 * step more: its button asks the server, and the reply decides between the page and a tip.
 */
#include "features/festivals/person/PersonCarnivalEnterPage.h"

#include "base/Find.h"
#include "common/SceneChecks.h"
#include "data/common/Times.h"
#include "data/settings/GameUserData.h"
#include "features/festivals/person/CanivalGiftPage.h"
#include "features/festivals/person/pass/PersonCarnivalBPPage.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/year_activity.h"
#include "tables/TableCelebrationPersonOpen.h"
#include "tables/TableGiftLeftType.h"
#include "tables/TableSwitchCondition.h"
#include "tables/TableUIEffect.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/kit/Dress.h"
#include "ui/red_points/RedPointComponent.h"

using Activity = msg::CelebrationPersonActivityType;

static PageClass<PersonCarnivalEnterPage> personCarnivalEnterEntry{"PersonCanival/PersonCarnivalEnterPage"};

// Handed to the countdown, which turns the time left into the label's text through it.
static std::string EndsIn(TimeSpan left) {
  return text::Format(dress::Caption("Ends in:{0}"), CommonMethod::GetTimeString3(left));
}

void PersonCarnivalEnterPage::DoOpen() {
  QXPage::DoOpen();
  On(&PersonCarnivalEnterPage::ReceiveServerInfo);
  On(&PersonCarnivalEnterPage::SCEnterYearFunActivityFun);
  // The kind of server picks one of two entry buttons, and a classic one has no hero trial.
  const bool isClassic = Account().isClassicServer;
  heroTry.SetActive(!isClassic);
  classicEntryBtn.SetActive(isClassic);
  normalEntryBtn.SetActive(!isClassic);
  // Stays hidden until the reply names the season, whose jump target decides whether it shows.
  heroEnter.SetActive(false);
  // Both are cleared before asking, so that a click made before the reply can't open the pages of
  // an earlier season.
  info.reset();
  season = nullptr;
  ShowRedPoint(msg::RedPointType::CELEBRATION_PERSON_HEROTRY, false);
  Tell(msg::CSEnterCelebrationPerson{});
}

void PersonCarnivalEnterPage::ReceiveServerInfo(const msg::SCEnterCelebrationPerson& reply) {
  info = reply;
  season = tableCelebrationPersonOpenDao.GetById(reply.seasonId);
  // The reply is kept even when its season has no row. RefreshPage must not run then, as it uses
  // season without a check.
  if (!season) return Log::Error("未找到对应赛季{}", reply.seasonId);
  RefreshPage();
}

void PersonCarnivalEnterPage::RefreshPage() {
  seasonTitle = season->mainTitle;
  playTitle = std::string(season->tryTitle);
  battlePassTitle = std::string(season->battlePassTitle);
  bg = season->mainBgImg;
  heroEnter.SetActive(ModuleEnterUtility::IsCanEnterCheckTargetId(season->cardJumpId));
  heroCard = season->cardImg;
  timeTxt->CountTo(info->endTime, &EndsIn);
  // The id of the red point comes from the gift group's row, so a group without one gets none
  // pinned.
  if (const auto* gifts = tableGiftLeftTypeDao.GetById(season->giftGroupId)) PinRedPoint(gift->node, gifts->redpointid);
  // Leaves the method when the effect has no row, so whatever doesn't depend on the effect has to
  // stand above this line.
  if (!tableUIEffectDao.GetById(season->mainBgEffect)) return;
  // A further reply draws the page again, and without clearing first the same effect would be
  // played on top of itself.
  UIEffectManager::ClearUIEffectByResId(season->mainBgEffect, effectParent.Get());
  UIEffectManager::PlayEffectImmediate(season->mainBgEffect, effectParent.Get());
}

// What the server gives no time for is always open.
bool PersonCarnivalEnterPage::CheckCanEnter(int activityType) const {
  // Before the reply there is no window to find either, so the activity counts as open then too.
  const auto window = info ? Find(info->activitys, &msg::CelebrationPersonActivity::type, activityType) : nullptr;
  if (!window) return true;
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  if (now < window->startTime) Tip("Event Not Open Yet");
  if (now > window->endTime) Tip("Event Ended");
  // Both ends belong to the window: from 100 to 200, the times 100 and 200 may enter, while 99 and
  // 201 get a tip and false.
  return now >= window->startTime && now <= window->endTime;
}

// The page is named by a string, so nothing here ties the parameter to it: the caller must pass
// the type that page reads, such as PersonCanivalGiftData for the gift page.
template <class Param>
void PersonCarnivalEnterPage::OpenIfOpen(int activityType, const char* page, const Param& param) {
  if (CheckCanEnter(activityType)) OpenPage(page, param);
}

void PersonCarnivalEnterPage::OnClickJumpTarget() {
  if (season) ModuleEnterUtility::EnterModule(season->cardJumpId, true);
}
void PersonCarnivalEnterPage::OnClickHeroTry() {
  if (season) OpenIfOpen(Activity::TRAIL, "PersonCanival/PersonCarnivalHeroTryPage", std::string(season->tryTitleImg));
}
void PersonCarnivalEnterPage::OnClickNewTrail() {
  if (season)
    OpenIfOpen(Activity::NEW_TRAIL, "PersonCanival/PersonCarnivalHeroTrialPage", std::string(season->tryTitle2));
}
void PersonCarnivalEnterPage::OnClickBattlePass() {
  // Asked before anything else, so this tip appears even while the season is still unknown.
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips"));
  // Reading info here relies on season being set only after info, and on DoOpen clearing both
  // together.
  if (season)
    OpenIfOpen(Activity::PASS, "PersonCanival/PersonCarnivalBPPage", PersonCarnivalBpData{season, info->endTime});
}
void PersonCarnivalEnterPage::OnClickGiftPage() {
  if (!season) return;
  // The flag is left at 0, which picks the first of the gift page's layouts.
  const PersonCanivalGiftData gifts{std::string(season->giftBg), season->giftGroupId, std::string(season->giftTitle)};
  OpenIfOpen(Activity::GIFT, "PersonCanival/CanivalGriftPage", gifts);
}
// Needs nothing from the season's row, so it doesn't wait for season.
void PersonCarnivalEnterPage::OnClickSignIn() { OpenIfOpen(Activity::SIGNIN, "CelebrationSignInPage", Any()); }
void PersonCarnivalEnterPage::OnClickHeroUp() {
  if (season) OpenIfOpen(Activity::HERO_TASK, "PersonCanival/PersonCarnivalHeroUpPage", season);
}
void PersonCarnivalEnterPage::OnClickShop() {
  if (season) OpenIfOpen(Activity::SHOP, "NPCShopPage", NpcShopPageParam::Of(season->shopid, "CeleBrationShopName"));
}
void PersonCarnivalEnterPage::OnClickExtraActivity() {
  // Has no window of its own, since the page lists the times of the activities.
  if (season) OpenPage("PersonCanival/PersonCarnivalActivityPage", season);
}

void PersonCarnivalEnterPage::OnClickInterestActivityBtn() {
  if (CheckCanEnter(Activity::QA)) Ask(msg::CSEnterYearFunActivity{});
}

void PersonCarnivalEnterPage::SCEnterYearFunActivityFun(const msg::SCEnterYearFunActivity& question) {
  // Above 0 there is still a wait, and the tip tells its length. At 0 the quiz opens with the
  // reply itself as its parameter, and a value below 0 does nothing.
  if (question.qaCDTime > 0) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(T("Answerlimt", int{question.qaCDTime}),
                                                            TableType::TableTextFullContent);
  } else if (question.qaCDTime == 0) {
    OpenPage("CelebrationAnswerPage", question);
  }
}

void PersonCarnivalEnterPage::OnClickServerChallenge() {
  if (SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_ServerChallenge)) {
    return OpenPage("ServerChallenge/ServerChallengeMainPage");  // yet to come
  }
  // With the switch off, the tip takes its text from the switch's condition row, or is empty when
  // there is no such row.
  const auto* closed = Find(tableSwitchConditionDao, &TableSwitchCondition::switchName, "ServerChallenge");
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(
      std::string(FieldOr(closed, &TableSwitchCondition::clienTaskName, "")), TableType::TableTextFullContent);
}

/*
 * Runs the page before the blessing tree, with its water bar, its count of players and the
 * blessing itself. DoOpen sets up the handlers before it asks for CSBlessInfo, and
 * SpringBlessOpenMain fills the page from an SCBlessInfo. A click on the button goes through
 * OnClickBless and Bless to the server; OnSCBless stores the answer and starts AfterBless, which
 * leads to the success effect. The routines filling and blessing are kept so that a newer run, or
 * the close button, can stop them.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingMainPage.h"

#include "base/Clock.h"
#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/scene/BlessPerformances.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/festivals/Events.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<SpringFestivalBlessingMainPage> springFestivalBlessingMainPageEntry{"SpringFestivalBlessingMainPage",
                                                                                     {.showScene = true}};

void SpringFestivalBlessingMainPage::DoOpen() {
  BlessPage::DoOpen();
  BeginBefore(BlessPanelType::FromBlessMain);
  BlessNetDataManager::Instance().CloseCardSceneEffect();
  On(CommonEvent::SPRING_BLESS_WATER, [this](int times) { RefreshWaterValue(times, true); });
  On(CommonEvent::SPRING_BLESS_OPEN_MAIN, &SpringFestivalBlessingMainPage::SpringBlessOpenMain);
  On(CommonEvent::SPRING_BLESS_INVITE_SUCCESS,
     [this](const msg::SCBlessInvite& invited) { friendlist->InviteSuccess(invited); });
  On(&SpringFestivalBlessingMainPage::OnSCBless);
  CurScenePlayerCountText = T("blessCurScenePlayerCountText");
  WillGetAwardCountText = T("blessWillGetAwardCountText");
  // A visit to somebody leaves this page in the same way as its close button.
  friendlist->onVisit = {this, &SpringFestivalBlessingMainPage::OnClickCloseButton};
  Run(CountPlayers());
  Ask(msg::CSBlessInfo{});
}

void SpringFestivalBlessingMainPage::DoClose(bool immediately) {
  if (const auto effect = std::exchange(sliderEffect, nullptr)) effect->Clear();
  BlessPage::DoClose(immediately);
}

void SpringFestivalBlessingMainPage::SpringBlessOpenMain(const msg::SCBlessInfo& info) {
  RefreshWaterValue(info.waterTimes, false);
  BlessNetDataManager::Instance().blessTimes = info.blessTimes;
  // Once there has been a blessing the button reads differently, and OnClickBless answers it with
  // a tip instead of a request.
  if (info.blessTimes > 0) blessButtonText = T("blessUpdate");
  EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_TASK_REFRESH);
  friendlist->Open();
}

void SpringFestivalBlessingMainPage::RefreshWaterValue(int waterTimes, bool needEffect) {
  waterNum = waterTimes;
  // An older run is stopped first, or two routines would move the one bar at the same time.
  filling.Stop();
  filling = Run(ShowWater(needEffect));
}

// The bar only ever rises while the player looks on.
Routine SpringFestivalBlessingMainPage::ShowWater(bool needEffect) {
  if (needEffect) {
    sliderEffect = CommonEffectManager::Instance().PlayEffectImmediate(
        CommonEffectResId::Bless_Scene_Bless_Slider_Effect, sliderEffectRoot);
    co_await Seconds(1);
  }
  // At least 1, as it is the divisor below.
  const int max = std::max(TableConfig::blessExtraRewardMax, 1);
  const float target = static_cast<float>(waterNum) / static_cast<float>(max);
  // Without the effect the bar jumps to its value and the loop has nothing left to do.
  if (!needEffect) waterSlider = target;
  // The bar climbs by its full length in a second: with a maximum of 10, going from 2 to 3
  // waterings takes about a tenth of a second. A target below the present value, such as the 0
  // after a blessing, ends the loop at once and leaves the bar where it is.
  for (float now = waterSlider->Value(); now < std::min(target, 1.f); waterSlider = now) {
    now += TheClock().delta;
    co_await NextFrame();
  }
  // The count is capped for display: 12 of 10 reads 10/10, while waterNum stays 12.
  WaterCount = fmt::format("{}/{}", std::min(waterNum, max), max);
}

Routine SpringFestivalBlessingMainPage::CountPlayers() {
  while (true) {
    // One is taken off the manager's count, and a count of 0 gives 0 rather than -1.
    CurScenePlayerCount = std::max(GamePlayerManager::Instance().GetCount() - 1, 0);
    co_await Seconds(1);
  }
}

void SpringFestivalBlessingMainPage::OnClickBless() {
  const auto& festival = BlessNetDataManager::Instance();
  const Vec3 place = GamePlayerManager::Instance().HostPlayerPos();
  // The limit itself is already too far: with a clickRange of 30, a distance of 29.9 passes and 30
  // does not.
  if (Length(place - BlessNetDataManager::worldPosTree) >= clickRange) return Tip(T("blessTooFar"));
  if (festival.blessTimes > 0) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("blessUpdate");
  Run(Bless());
}

Routine SpringFestivalBlessingMainPage::Bless() {
  // With enough water the right side is not evaluated, so the player has to confirm only a
  // blessing made too early.
  if (waterNum >= TableConfig::blessExtraRewardMax || co_await Confirm(T("blessNeedNumTip"))) Ask(msg::CSBless{});
}

void SpringFestivalBlessingMainPage::OnSCBless(const msg::SCBless& bless) {
  auto& festival = BlessNetDataManager::Instance();
  festival.blessTimes = bless.blessTimes;
  festival._SCBless = bless;
  blessing.Stop();
  // Kept so that OnClickCloseButton can tell that the effect is still to come.
  blessing = Run(AfterBless());
}

Routine SpringFestivalBlessingMainPage::AfterBless() {
  sliderEffect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_Scene_Bless_Slider_Effect,
                                                                     sliderEffectRoot);
  co_await Seconds(1.8f);
  RefreshWaterValue(0, true);
  ShowRedPoint(msg::RedPointType::BLESS_PRAY, false);
  EffectOnBlessSuccess::BeginEffect();  // which closes the page
}

// Who leaves just after a blessing sees its boxes all the same.
void SpringFestivalBlessingMainPage::OnClickCloseButton() {
  if (!blessing.Done()) {
    // Stopped before the effect begins here, or AfterBless would begin it a second time after its
    // wait.
    blessing.Stop();
    SpringFestivalBlessingStateChange::PlaySceneBgm();
    return EffectOnBlessSuccess::BeginEffect();
  }
  Close();
  SpringFestivalBlessingStateChange::Bless2Homeland();
}

void SpringFestivalBlessingMainPage::OnClickPriceButton() { SpringFestivalBlessingStateChange::Bless2Prize(); }
void SpringFestivalBlessingMainPage::OnClickQuestionButton() { CommonMethod::OpenExplainPage(ExplainType::WishScene); }

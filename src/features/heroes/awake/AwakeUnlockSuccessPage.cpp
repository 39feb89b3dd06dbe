/*
 * Plays an effect, then shows the hero's unlock text, and fades out. Celebrate runs by time while
 * a press may cut it short, and both end in ClosePage, which lets Finish start only once. Finish
 * records the awakening in the preferences and tells the server before it closes the page.
 */
#include "features/heroes/awake/AwakeUnlockSuccessPage.h"

#include "data/player/PlayerRoleData.h"
#include "engine/device/Preferences.h"
#include "engine/layout/Canvas.h"
#include "queries/HeroAwakeBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<AwakeUnlockSuccessPage> awakeUnlockSuccessPageEntry{"AwakeUnlockSuccessPage", PopUp};

static constexpr int glory = UIEffectResId::EffectId_JinSheng_JieSuo;

AwakeUnlockSuccessPageParam AwakeUnlockSuccessPage::Sample() {
  const auto hero = Role().GetHeroData(112001);
  return {.heroGuid = hero ? hero->heroGuid : 0};
}

void AwakeUnlockSuccessPage::DoOpen() {
  QXPage::DoOpen();
  heroGuid = Param<AwakeUnlockSuccessPageParam>().heroGuid;
  const auto hero = Role().GetHeroDataByGuid(heroGuid);
  if (hero) heroIcon = hero->GetHeroIcon();
  const auto* row = hero ? HeroAwakeBlo::GetAllHeroAwakeUnlockByHeroId(hero->heroId) : nullptr;
  text = TableTextBlo::TransferText(FieldOr(row, &TableHeroAwakeUnlock::unlockText, ""));
  // Stays off while the page is open. DoClose turns it on again, so the two have to remain a pair.
  FightPowerEffectManager::Instance().SetEnablePlay(false);
  // Without this reset, a page opened a second time would ignore both the press and the timer.
  isEnding = false;
  node.GetOrAdd<CanvasGroup>().SetAlpha(1);  // it had faded out
  Run(Celebrate());
}

void AwakeUnlockSuccessPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  UIEffectManager::ClearUIEffectByResId(glory, effectParent);
}

Routine AwakeUnlockSuccessPage::Celebrate() {
  constexpr float secondsOfGlory = 5, secondsToRead = 2;
  // The text is hidden for the five seconds of the effect and then shown for two, so without a
  // press the fade begins after seven.
  bgAndText.SetActive(false);
  UIEffectManager::PlayEffectImmediate(glory, effectParent);
  co_await Seconds(secondsOfGlory);
  bgAndText.SetActive(true);
  co_await Seconds(secondsToRead);
  ClosePage();
}

void AwakeUnlockSuccessPage::ClosePage() {
  // The exchange returns the old value, so the first call starts Finish and later ones do nothing.
  if (!std::exchange(isEnding, true)) Run(Finish());
}

Routine AwakeUnlockSuccessPage::Finish() {
  constexpr float secondsOfFade = 0.5f;
  Tweener::Begin<UGUITweenAlpha>(node, 1, 0, secondsOfFade, 0, Tweener::Method::Linear, Tweener::Style::Once);
  if (const auto hero = Role().GetHeroDataByGuid(heroGuid)) {
    ThePreferences().Set(fmt::format("FirstAwake {}", hero->heroId), "True");
    Tell(msg::CSHeroAwakeSwitch{.heroGuid = heroGuid});
  }
  // Waits as long as the fade lasts, so the page closes when it has become transparent.
  co_await Seconds(secondsOfFade);
  Close();
}

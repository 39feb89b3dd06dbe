/*
 * Shows the partners' shared level and experience, either at once or as a bar that fills frame by
 * frame. Incoming numbers pass through Within first; data is what the bar shows now and aim is
 * where it is heading. Both ways end in the check whether the level still has to be celebrated.
 */
#include "features/partners/PartnerBottom.h"

#include "base/Numbers.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/partners/PartnerDataBlo.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/pages/PageManager.h"
#include "ui/red_points/RedPointComponent.h"

static Class<PartnerBottom> partnerBottomEntry{"PartnerBottom"};

static int HighestPartnerLevel() {
  // Starting at 1 keeps the range in Within valid even if the table has no rows.
  int highest = 1;
  for (const auto* row : PartnerDataBlo::GetAllPartnerLevel()) highest = std::max(highest, row->level);
  return highest;
}
static int ExpOfLevel(int level) {
  const auto* row = PartnerDataBlo::GetPartnerLevelById(level);
  return row ? row->upgradeExp : 0;
}

// No number from outside makes the bar fill for ever.
PartnerBottom::BottomData PartnerBottom::Within(int lv, int exp) {
  // Level 0, for a player without partners, becomes level 1.
  const int level = std::clamp(lv, 1, HighestPartnerLevel());
  return {level, std::clamp(exp, 0, std::max(ExpOfLevel(level), 0))};
}

void PartnerBottom::OnCreate() { PinRedPoint(bottomButton->node, msg::RedPointType::PARTNER_REWARD); }

void PartnerBottom::RefreshOnOpenPartner(int lv, int exp) {
  data = Within(lv, exp);
  RefreshOneFrame();
  SCOpenPartnerTryTacitLevelEffect(data.lv);
}

void PartnerBottom::RefreshOnGetAward(int lv, int exp) {
  aim = Within(lv, exp);
  // A running fill reads aim anew each frame, so a second award just moves its goal. Starting
  // another would make two routines advance the same bar.
  if (filling.Done()) filling = Run(Effect());
}

Routine PartnerBottom::Effect() {
  co_await NextFrame();
  // Levels are compared before experience, as lv is declared first. If aim is not ahead, the bar
  // stays where it is.
  while (data < aim) {
    co_await NextFrame();
    // A hundredth of the level per frame, but at least 1, or small levels would never fill: 250
    // gives 2, and 50 gives 1.
    const int max = ExpOfLevel(data.lv), step = std::max(max / 100, 1);
    if (data.lv == aim.lv) {
      // On the last level the step is cut off at the goal. At 59 with step 2 and goal 60, it stops
      // at 60.
      data.exp = std::min(data.exp + step, aim.exp);
    } else if (data.exp < max) {
      data.exp += step;
    } else {
      // The next level starts from 0, whatever the last step overshot.
      data = {data.lv + 1, 0};
    }
    RefreshOneFrame();
  }
  SCOpenPartnerTryTacitLevelEffect(aim.lv);
}

void PartnerBottom::RefreshOneFrame() {
  const int max = ExpOfLevel(data.lv);
  // Only the highest level can count as full. There the numbers give way to the icon.
  const bool isFull = data.lv == HighestPartnerLevel() && data.exp >= max;
  levelText = fmt::format("Lv.{}", data.lv);
  slider = isFull ? 1 : Ratio(data.exp, max);
  sliderText.SetActive(!isFull);
  sliderText = fmt::format("{}/{}", data.exp, max);
  maxIcon.SetActive(isFull);
}

// A level is celebrated once on this device. One that was lost is forgotten, and celebrated again.
void PartnerBottom::SCOpenPartnerTryTacitLevelEffect(int nowLevel) const {
  const std::string key = fmt::format("PartnerTacitLevel{}", Me().playerId);
  // The default of 1 means that reaching level 1 is not celebrated.
  const int seen = ThePreferences().Int(key, 1);
  if (seen < nowLevel) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Partner_TacitUpgrade, node.Parent());
  }
  if (seen != nowLevel) ThePreferences().Set(key, nowLevel);
}

void PartnerBottom::OnClickBottomQuestion() { OpenPage("PartnerTacitDescribePage"); }

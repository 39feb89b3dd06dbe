/*
 * Shows the level, the experience and the time left of the season, and runs the bar after levels
 * or experience were gained or bought. Refresh puts up the final values at once. RunBar instead
 * starts from LastLv and LastExp, and while textRefresh is set OnFrame lets the texts follow the
 * moving bar. The end of a run leads back to Refresh, which clears that flag.
 */
#include "features/passes/battle_pass/BPLevelInfoPanel.h"

#include "data/settings/GameUserData.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/Events.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

using namespace CommonEvent;

static Class<BPLevelInfoPanel> bpLevelInfoPanelEntry{"BPLevelInfoPanel"};

static BattlePassData& Pass() { return BattlePassData::Instance(); }

void BPLevelInfoPanel::OnEnable() {
  On(ON_BP_DATA_UPDATE, &BPLevelInfoPanel::Refresh);
  On(ON_BP_LEVEL_CHANGE, &BPLevelInfoPanel::OnGetReward);
  On(ON_BP_LEVEL_CHANGE_BUY, &BPLevelInfoPanel::OnBuyLevel);
  Refresh();
}

static std::string SeasonLeft(TimeSpan left) {
  // With 30 seconds left this gives 1; 0 appears only once the time is up.
  const int minutes = left.Ticks() > 0 ? std::max(left.Minutes(), 1) : 0;
  if (left.Days() > 0) return T("BP_TimeFormatDays", left.Days(), left.Hours(), minutes);
  if (left.Hours() > 0) return T("BP_TimeFormatHours", left.Hours(), minutes);
  return T("BP_TimeFormatMinuts", minutes);
}

void BPLevelInfoPanel::ShowBar(int level, int exp) {
  // Until the server has sent the levels there is no row, and the widgets keep what they show.
  const auto* row = Pass().GetPassLevel(level);
  if (!row) return;
  flashSlider->SetSliderValue(Pass().Progress(level, exp));
  lvTxt = std::to_string(level);
  // A negative upLevelExp means that no level follows; exp then stands on both sides, as in 50/50.
  expTxt = fmt::format("{}/{}", exp, row->upLevelExp < 0 ? exp : int{row->upLevelExp});
}

void BPLevelInfoPanel::Refresh() {
  // The routine and the tween must end before the final values go up, or they would move the bar
  // away from them again.
  running.Stop();
  flashSlider->StopTween();
  textRefresh = false;
  ShowBar(Pass().curLv, Pass().curExp);
  passName = T(fmt::format("BattlePass_Type_{}", Pass().curType));
  timeTxt->CountTo(Pass().endTime, &SeasonLeft);
}

void BPLevelInfoPanel::OnGetReward() {
  running.Stop();
  // The update event came just before and showed the new values; RunBar puts the old ones back and
  // waits a second before it moves.
  running = Run(RunBar(1, {this, &BPLevelInfoPanel::Refresh}));
}

void BPLevelInfoPanel::OnBuyLevel() {
  running.Stop();
  // SCBuyLevel raises only the buy event, so the end of this run is what tells the panels, this
  // one too, to refresh.
  running = Run(RunBar(0, [] { EventManager::TriggerEvent(ON_BP_DATA_UPDATE); }));
}

// Once through the bar for each level, but not for ever.
Routine BPLevelInfoPanel::RunBar(float wait, Callback<void()> finished) {
  constexpr int mostRuns = 4;
  auto& effects = CommonEffectManager::Instance();
  flashSlider->StopTween();
  ShowBar(Pass().LastLv, Pass().LastExp);
  co_await Seconds(wait);
  effects.PlayEffectImmediate(CommonEffectResId::BP_TIAO, &lvSlider->node);
  textRefresh = true;
  curAddLv = 0;
  // One run for each level gained and one for the rest: from level 3 to 5 makes 3 runs, from 3 to
  // 12 is held at 4.
  const int runs = std::clamp(Pass().curLv - Pass().LastLv + 1, 1, mostRuns);
  flashSlider->SetToPercent(flashSlider->GetFrom(), Pass().Progress(Pass().curLv, Pass().curExp), runs, finished,
                            [this, &effects] {
                              // OnFrame adds this to LastLv to get the level it writes.
                              ++curAddLv;
                              effects.PlayEffectImmediate(CommonEffectResId::BP_LEVEL_UP, effectH);
                            });
}

void BPLevelInfoPanel::OnFrame() {
  if (!textRefresh) return;
  const int level = Pass().LastLv + curAddLv;
  const auto* row = Pass().GetPassLevel(level);
  // Without a next level there is nothing to scale by, so the texts stand still until Refresh.
  if (!row || row->upLevelExp <= 0) return;
  lvTxt = std::to_string(level);
  expTxt =
      fmt::format("{}/{}", static_cast<int>(lvSlider->Value() * static_cast<float>(row->upLevelExp)), row->upLevelExp);
}

void BPLevelInfoPanel::OpenBuyWindow() {
  if (Pass().remainBuyLv < 1) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("BP_Reach_Full_Buy_Lv");
  if (Account().isClassicServer) {  // they sell levels only at the season's end
    const auto left = ServerTimerTool::GetTimeSpan(Pass().endTime - ServerTimerTool::CurrentUTCJavaTime());
    const int wait = left.Days() - TableConfig::BattlePassBuyExpTime;
    // With BattlePassBuyExpTime at 3 and 5 whole days left, wait is 2 and the tip says 3. The
    // window opens once fewer than 3 whole days remain.
    if (wait >= 0) return Tip(T("BattlePassBuyExpTime", wait + 1));
  }
  const int remaining = Pass().remainBuyLv;
  // The limit is the last level or what may still be bought, whichever is lower: at level 48 of 50
  // with 5 remaining it is 50.
  buyWindow->Show({.curLevel = Pass().curLv,
                   .maxLevel = std::min(Pass().GetMaxLevel(), Pass().curLv + remaining),
                   .price = [](int toLevel) { return Pass().PriceOfLevels(toLevel); },
                   .note = T("BattlePassBuyLv03", TableConfig::NavigationPassExpExchange) + "\n" +
                           T("BattlePassBuyLv02", remaining),
                   .buy = &BattlePassData::CSBuyLevel});
}

/*
 * Builds, clears and tears down the whole battle display. Init starts from Reset and fills the
 * modules from the current battle, and stops at the blank state if there is none. ClearTheScreen
 * makes way between foes and before the result, while Reset goes further and also drops the result
 * panel, the win effect and the traces of a running skill. The rest opens and closes single
 * overlays, of which the boss details also pause the battle.
 */
#include "battle/panels/BattlePanelNormal.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/bars/BattleHeroPanel.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "battle/panels/bosses/BossDetailInfoPanel.h"
#include "battle/panels/bosses/BossInfoPanel.h"
#include "battle/panels/controls/BattleConfigPanel.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/panels/counters/BattleComboCountdownPanel.h"
#include "battle/panels/counters/BattleRoundPanel.h"
#include "battle/panels/counters/BattleSecretPlaceScorePanel.h"
#include "battle/panels/order/NewSequentialLine.h"
#include "battle/panels/overlays/BattleSkillNamePanel.h"
#include "battle/panels/overlays/UIQiejingMgr.h"
#include "battle/panels/quick_talk/QuickTalk.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "battle/panels/teams/BattleFormationUI.h"
#include "battle/panels/teams/BattleTeamPanel.h"
#include "battle/panels/teams/FleetTabArea.h"
#include "battle/results/BattleResultPanel.h"
#include "battle/units/BattleHero.h"
#include "data/settings/GameSettingData.h"
#include "engine/templates/Class.h"
#include "queries/TableBossInfoBlo.h"
#include "render/effects/OneShotObject.h"
#include "startup/device/PerformanceManager.h"
#include "tables/TableConfig.h"
#include "tables/TableFPSAnalysisConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"

static Class<BattlePanelNormal> normalPanelEntry{"BattlePanelNormal"};

BattlePanelNormal::BattlePanelNormal() = default;
BattlePanelNormal::~BattlePanelNormal() = default;

float BattlePanelNormal::BattleStartEffectDuration() const { return battleStartEffect->duration; }
void BattlePanelNormal::SetResultAction(ResultAction action) { resultPanel->SetNextAction(std::move(action)); }

// The count of nine is part of the type, here and in the header. Raising it without adding an
// entry leaves a null pointer at the end, which the loops over this list would call through.
std::array<BattleUIBaseModule*, 9> BattlePanelNormal::MainModules() const {
  return {roundNumPanel,  heroPanel,       sequentialLine,   controlPanel,    teamPanelAlly,
          teamPanelEnemy, leftFormationUI, rightFormationUI, secretScorePanel};
}

// Hiding takes the skill buttons and quick talk along, but showing does not bring them back: that
// depends on whose turn it is, so OfferSkillsOf and SailorActionReady decide.
void BattlePanelNormal::SetMainModulesShown(bool isShown) {
  for (BattleUIBaseModule* module : MainModules()) module->SetShown(isShown);
  // The fleet tabs are not in the module list and have to be switched on their own.
  for (FleetTabArea* tabs : {leftCampFleetTab.Get(), rightCampFleetTab.Get()}) {
    if (isShown) {
      tabs->Show();
    } else {
      tabs->Hide();
    }
  }
  if (isShown) return;
  skillRunnerPanel->Hide();
  quickTalk.SetActive(false);  // whoever acts next brings it back
}

// Serves creation, each Init and the end of a battle, so it must work with no battle at hand. The
// hp bars are not touched here; OnBattleOver clears them itself.
void BattlePanelNormal::Reset() {
  for (BattleUIBaseModule* module : MainModules()) module->Reset();
  skillRunnerPanel->Reset();
  SetMainModulesShown(false);
  ClearOverlays();
  skillNamePanel->InitSkillAttrPos(FightType::None);
  resultPanel->Hide();
  ClearWinEffect();
  // Forgets a skill that was cut short. Otherwise the next end of an action would show modules and
  // hp bars on its behalf.
  last = {};
}

// After a reconnect nothing of the earlier display may linger, hence the Reset before the check
// for a battle.
void BattlePanelNormal::Init() {
  Reset();
  BattleViewCtrl* battle = viewCtrl();
  if (!battle) return;
  sequentialLine->Show();
  sequentialLine->InitSequetialLine(battle->curSequential);
  controlPanel->Show();
  controlPanel->Refresh();
  controlPanel->autoButtonCtrl->OnBattleBegin();
  InitTeams(*battle);
  roundNumPanel->Show();
  roundNumPanel->UpdateRoundNum(battle->roundNum, battle->maxRoundNum);
  secretScorePanel->Init(battle->ShowSecretPlaceFightScore(), battle->secretPlaceFightScore);
  skillNamePanel->InitSkillAttrPos(battle->GetFightType());

  const BattleHero* boss = battle->GetBoss();
  // All four must hold: the switch in the config, a boss, a battle the player fights alone, and a
  // table entry for that boss's id.
  bossDetailButton.SetActive(TableConfig::BossDetailInfoInterfaceOn > 0 && boss && battle->IsMySelfSinglePlayerOnly() &&
                             TableBossInfoBlo::GetTableBossInfo(boss->bossId));
  ultimateChallengeDetailButton.SetActive(battle->GetFightType() == FightType::UltimateChallenge);
}

void BattlePanelNormal::InitTeams(BattleViewCtrl& battle) {
  for (const FightCampEnum camp : {FightCampEnum::Left, FightCampEnum::Right}) {
    const bool isLeft = camp == FightCampEnum::Left;
    BattleTeamPanel& team = isLeft ? *teamPanelAlly : *teamPanelEnemy;
    team.SetTeam(battle.GetTeamName(camp), battle.GetTeamFlag(camp), battle.GetTeamLevel(camp));
    team.Show();
    BattleFormationUI& formation = isLeft ? *leftFormationUI : *rightFormationUI;
    formation.Init(battle, camp);
    formation.Show();
    FleetTabArea& fleets = isLeft ? *leftCampFleetTab : *rightCampFleetTab;
    fleets.Init(camp, battle);
    fleets.Show();
  }
  // Comes after the loop because it fills the hp totals of both team panels at once.
  UpdateHpValue();
}

// Shared by Reset and ClearTheScreen, so whatever is added here vanishes between foes as well as
// at the end.
void BattlePanelNormal::ClearOverlays() {
  ClearPassingThings();
  battleStartEffect->Clear();
  HideComboCountdownPanel();
  HideBossInfoPanel();
  HideQiepingEffect();
  HideConfigPanel();
  quickTalk->Close();
  bossDetailButton.SetActive(false);
  ultimateChallengeDetailButton.SetActive(false);
  // The check matters, since hiding also resumes the battle: without it, every clearing would lift
  // a pause that this panel had not set.
  if (bossDetailInfoPanel->node.Active()) HideBossDetailInfoPanel();  // or the battle would stay paused
}

// Leaves the result panel and the skill's traces alone, unlike Reset.
void BattlePanelNormal::ClearTheScreen() {
  SetMainModulesShown(false);
  hpBarPanel->Clear();
  ClearOverlays();
}

// The base version clears the screen through ResultCamera, so the result panel has to be shown
// after it.
void BattlePanelNormal::Result() {
  BattlePanel::Result();
  if (const BattleViewCtrl* battle = viewCtrl()) resultPanel->ShowBattleResult(battle->winCamp);
}

// Only here: the next foes take no question away that the player is about to answer.
void BattlePanelNormal::ResultCamera() {
  BattleControlPanel::DropQuestion();
  ClearTheScreen();
}

// Reset is used here rather than ClearTheScreen, so that the result panel and the win effect go
// too.
void BattlePanelNormal::OnBattleOver() {
  BattleControlPanel::DropQuestion();
  Reset();
  hpBarPanel->Clear();
}

void BattlePanelNormal::Hide() {
  resultPanel->Hide();
  node.SetActive(false);
}

void BattlePanelNormal::PlayBattleStartEffect() {
  battleStartEffect->Fire();
  BattlePanel::PlayBattleStartEffect();
}

// The number is cast unchecked, so it must be a valid QIE_JING_TYPE. A cut still on screen is
// hidden before the new one starts.
void BattlePanelNormal::PlayQiepingEffect(int type) {
  constexpr float seconds = 0.67f;
  HideQiepingEffect();
  qiepingObj->PlayQiejing(static_cast<UIQiejingMgr::QIE_JING_TYPE>(type));
  CallLater(seconds, {this, &BattlePanelNormal::HideQiepingEffect});
}

void BattlePanelNormal::HideQiepingEffect() { qiepingObj->HideQiejing(); }
void BattlePanelNormal::ShowBossInfoPanel(int heroId, int level) { bossInfoPanel->Show(heroId, level); }
void BattlePanelNormal::HideBossInfoPanel() { bossInfoPanel.SetActive(false); }
void BattlePanelNormal::ShowConfigPanel() { configPanel->Show(); }
void BattlePanelNormal::HideConfigPanel() { configPanel->Hide(); }
void BattlePanelNormal::ShowSkipTip() { controlPanel->ShowSkipTip(); }
void BattlePanelNormal::CloseQuickTalk() { quickTalk->Close(); }
// The value passed is not used, here or in SetSpeedType; both only ask the control panel to
// refresh its button.
void BattlePanelNormal::SetAuto(bool) { controlPanel->RefreshAutoButton(); }
void BattlePanelNormal::SetSpeedType(FightSpeedType) { controlPanel->RefreshAutoButton(); }

// Leaves before pausing when there is no boss, so the battle never stands still without a panel to
// close. Each pause is lifted by HideBossDetailInfoPanel.
void BattlePanelNormal::ShowBossDetailInfoPanel() {
  const BattleHero* boss = viewCtrl() ? viewCtrl()->GetBoss() : nullptr;
  if (!boss) return;
  viewCtrl()->Pause(true);
  bossDetailInfoPanel->SetData(boss->bossId);
  bossDetailInfoPanel.SetActive(true);
}

void BattlePanelNormal::HideBossDetailInfoPanel() {
  if (viewCtrl()) viewCtrl()->Pause(false);
  bossDetailInfoPanel.SetActive(false);
}

void BattlePanelNormal::ShowUltimateChallengeDetailInfoPanel() {
  OpenPageFor(*this, "Challenge/UltimateChallengeCopyPage");
}

// Offers to lower the quality, unless the frame limit or quality is already low, the config turns
// the tip off, or the player asked not to be reminded.
void BattlePanelNormal::OnAnalysisLowFPS() {
  const GamePerformanceSettingData& chosen = GameSettings().performanceSettingData;
  const Handle<PerformanceManager> performance = PerformanceManager::Instance();
  if (chosen.fpsLimit == FPSLimit::FPSLow || chosen.generalQuality == GeneralQualitySetting::QualityLow) return;
  if (TableFPSAnalysisConfig::LowFPSShowPerformanceTips != 1) return;
  if (!performance || performance->lowFPSTipsNotRemind || !performance->IsLaunch()) return;

  // The answer comes later, so the lambda holds its own handle, checks it again, and keeps no
  // pointer to this panel. The choice not to be reminded counts for either button, the lower
  // quality only for Ok.
  const auto answered = [performance](MessageBoxButtonType button, bool notRemind) {
    if (performance) performance->lowFPSTipsNotRemind = notRemind;
    if (button != MessageBoxButtonType::Ok) return;
    GameSettings().performanceSettingData.generalQuality = GeneralQualitySetting::QualityLow;
    GameSettingData::SaveToLocal();
  };
  MessageBoxManager::CreateTogglePromptMessageBox(T("Tip"), T("LowFPSChangeQuality"), T("LowFPSTipsNotRemind"), false,
                                                  answered, true);
}

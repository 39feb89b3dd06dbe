#include "base/Cells.h"
#include "base/Parse.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/panels/BattlePanel.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/HeroOnceAction.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "queries/TableFightBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

namespace {
constexpr const char* hpBarKey = "FIGHT_HPBAR_SHOW";

// Fights between players may be quicker from the start.
float PlainSpeed() {
  const auto& battles = BattleManager::Instance();
  const bool isQuicker = (battles.IsLadderFight() && TableConfig::LadderFightSpeedSwitch >= 1) ||
                         (battles.IsFairPlayFight() && TableConfig::FairPlayFightSpeedSwitch >= 1) ||
                         (battles.IsDiscussFight() && TableConfig::DiscussFightSpeedSwitch >= 1) ||
                         battles.IsFieldPvP();
  return isQuicker ? 1.5f : 1;
}

// What is remembered of it. It is the client's own: a server is asked for the usual speed.
constexpr int atFourfoldSpeed = 4;

float SpeedOf(FightSpeedType type, bool catchesUp) {
  const float player = Me().gameSpeed;
  switch (type) {
    case FightSpeedType::X1: return (catchesUp ? 1 : PlainSpeed()) * player;
    case FightSpeedType::X2: return (catchesUp ? 2 : 1.5f) * player;
    case FightSpeedType::AUTO_CHESS: return TableConfig::AutoChessFightSpeed * player;
    case FightSpeedType::WAR_CHESS_X2: return 2 * player;
    case FightSpeedType::WAR_CHESS_X3: return 3 * player;
    case FightSpeedType::X4: return 4;
    case FightSpeedType::X8: return 8;
    case FightSpeedType::X15: return 15;
    default: return player;
  }
}

FightSpeedType SpeedOfAutoState(int autoState) {
  switch (autoState) {
    case 2: return FightSpeedType::X2;
    case 3: return FightSpeedType::AUTO_CHESS;
    case 4: return FightSpeedType::X4;
    case 8: return FightSpeedType::X8;
    case 15: return FightSpeedType::X15;
    default: return FightSpeedType::X1;
  }
}

const TableFightSkipDeclare* DeclaredRules() {
  return TableFightBlo::GetTableFightSkipDeclare(std::to_underlying(BattleViewCtrl::GetFightType()), 0);
}

// A cell says 1 for yes, more for no, and nothing with 0.
std::optional<bool> Declared(int TableFightSkipDeclare::* permission) {
  const int cell = FieldOr(DeclaredRules(), permission, 0);
  return cell > 0 ? std::optional(cell == 1) : std::nullopt;
}
}

void BattleViewCtrl::SetFightSpeed(FightSpeedType type) {
  fightSpeedType = type;
  if (!IsStandingStill()) BattleManager::Instance().SetDefaultGameSpeed(SpeedOf(type, false));
  if (Panel()) Panel()->SetSpeedType(type);
}

float BattleViewCtrl::GetFightSpeed() const {
  return BattleManager::Instance().FixedGameSpeed().value_or(SpeedOf(fightSpeedType, false));
}

float BattleViewCtrl::GetTimeScale() const { return SpeedOf(fightSpeedType, true); }

bool BattleViewCtrl::IsTestFightSpeed() const {
  return fightSpeedType >= FightSpeedType::X4 && fightSpeedType <= FightSpeedType::X15;
}

void BattleViewCtrl::Pause(bool pauses) {
  if (!IsMySelfSinglePlayerOnly()) return;
  isPause = pauses;
  BattleManager::SetGameSpeed(pauses ? 0 : GetFightSpeed());
}

bool BattleViewCtrl::IsAuto() const {
  return IsReplay() || isSelfWatcher || FieldOr(GetMySelfRole(), &BattleRole::autoState, 0) > 0;
}

int BattleViewCtrl::GetSetAutoType() const {
  if (IsReplay()) return 3;
  const BattleRole* captain = CaptainOf(FightCampEnum::Left);
  if (isSelfWatcher || IsMySelfSinglePlayerOnly() || IsMySelfRole(captain)) return 0;
  return captain && captain->autoState == 2 ? 5 : 1;
}

void BattleViewCtrl::OnAutoButtonClick(int autoState) {
  if (IsReplay() || !isSelfWatcher) Layer().CSFightAutoSetting(autoState);
}

void BattleViewCtrl::OnAutoStateSet(int autoState) {
  if (Panel()) Panel()->SetAuto(autoState > 0);
  const bool goesOnFourfold = std::exchange(wasFourfold, false) && autoState == 1;
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET,
                             goesOnFourfold ? FightSpeedType::X4 : SpeedOfAutoState(autoState));
}

void BattleViewCtrl::TakeUpSpeed(int autoState) {
  wasFourfold = BattleManager::Instance().GetRecordAutoType() == atFourfoldSpeed;
  OnAutoStateSet(autoState);
}

void BattleViewCtrl::CSFightAutoSetting() {
  int remembered = BattleManager::Instance().GetRecordAutoType();
  wasFourfold = remembered == atFourfoldSpeed;
  if (wasFourfold) remembered = 1;
  if (remembered >= 1 && remembered <= 3) return Layer().CSFightAutoSetting(remembered);
  if (Root().fight.enableAutoModeInFight) Layer().CSFightAutoSetting(1);
}

void BattleViewCtrl::OnSkillButtonClick(SkillClassType skillClass, int index) {
  if (IsAuto()) return MessageBoxManager::CreatePopupWordTip(T("fight_auto_tip"));
  BattleHero* hero = isHaveHeroOnceAction() ? curHeroOnceAction()->actionHero.Get() : nullptr;
  if (hero && !hero->IsSkillSlience(skillClass, index)) hero->battleHeroCtrl->Action(skillClass, index);
}

void BattleViewCtrl::ChangeSkillGroup() {
  HeroOnceAction* action = curHeroOnceAction();
  if (!action) return;
  if (action->IsSkillGroupChanged)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("changeSkillOnceRound");
  action->ChangeSkillGroup();
}

bool BattleViewCtrl::IsStandingStill() const {
  return IsPause() || (manager.guideCtrl && manager.guideCtrl->IsTeaching());
}

bool BattleViewCtrl::IsGuided() const {
  return manager.guideCtrl && manager.guideCtrl->GetBattleGuideType() != BattleGuideType::None;
}

bool BattleViewCtrl::IsCanSkip() const {
  return !IsGuided() && Declared(&TableFightSkipDeclare::IsCanSkip).value_or(IsReplay());
}

bool BattleViewCtrl::IsCanExit() const {
  const bool leavesNobodyAlone = IsReplay() || isSelfWatcher || !unitManager || IsMySelfSinglePlayerOnly() ||
                                 unitManager->GetPlayerNum(FightCampEnum::Left) < 2;
  return !IsGuided() && Declared(&TableFightSkipDeclare::IsCanExit).value_or(leavesNobodyAlone);
}

void BattleViewCtrl::SetFightSkipType() {
  constexpr int usualSeconds = 5;
  skipType = IsCanSkip() ? FightSkipType::CalcBySec : FightSkipType::None;
  skipArgsValue = IsCanSkip() ? usualSeconds : 0;
  if (!IsCanSkip() || !Declared(&TableFightSkipDeclare::IsCanSkip)) return;
  const auto parts = text::Split(DeclaredRules()->SkipArgs, ",");
  if (parts.size() != 2) return;
  skipType = FightSkipType(text::Parse<int>(parts[0]).value_or(0));
  skipArgsValue = text::Parse<int>(parts[1]).value_or(0);
}

void BattleViewCtrl::Skip() {
  if (IsCanSkip() && !std::exchange(isRequestSkip, true)) Layer().CSFightSkipRequest();
}

void BattleViewCtrl::Exit() {
  isRequestSkip = true;
  const auto held = std::pair(manager.viewCtrl, manager.connectLayer);  // a recording may end within the call
  Layer().CSFightExitRequest();
}

void BattleViewCtrl::SetWinCamp(int serverCamp) {
  winCamp = CommonMethod::GetSingaledCamp(FightCampEnum(serverCamp), CommonMethod::GetBattleCampSingal());
  isBattleOver = true;
}

void BattleViewCtrl::SetSkipSpecialCamSkill(bool isSkip) {
  const IBattleTypeResolve* resolve = BattleManager::Instance().GetCurResolve();
  if (resolve && resolve->IsSkipSpecialCamSkillValid()) BattleManager::RecordSkipSpecialCameraSkill(isSkip);
}

bool BattleViewCtrl::isHpbarAlwaysShow() {
  const std::string stored = DataSave::Instance().GetValue(hpBarKey, "");
  const auto parts = text::Split(stored, "#");
  return parts.size() > 1 && text::Parse<int>(parts[1]).value_or(0) > 0;
}

void BattleViewCtrl::ToggleHpBarAlwaysShow(bool isAlways) {
  DataSave::Instance().SetValue(hpBarKey, fmt::format("{}#{:d}", Me().playerId, isAlways));
}

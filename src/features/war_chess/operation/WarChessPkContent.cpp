/*
 * Shows the two sides of a strike or cast face to face and asks the player to confirm it. The
 * setters fill both sides and ask the server for their values, which OnGetHeroInfo adds when they
 * come. Yes sends the turn by way of WCUnitOperateManager, no takes the aim back. The panel checks
 * the manager's current step each frame and closes when it no longer fits, unless the fight was
 * only announced.
 */
#include "features/war_chess/operation/WarChessPkContent.h"

#include "engine/templates/Class.h"
#include "features/war_chess/operation/WCSkillCtrl.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "network/Talk.h"
#include "protocol/equipment.h"
#include "queries/TableWarChessBlo.h"

template ClassInfo& ClassInfo::Of<WarChessPkContent>();
static Class<WarChessPkContent> warChessPkEntry{"WarChessPkContent"};

void WarChessPkContent::OnEnable() { On(&WarChessPkContent::OnGetHeroInfo); }

// The player may turn to a skill instead, to another piece, or end the turn.
void WarChessPkContent::OnFrame() {
  if (!isAnnounced && !IsAimedAt()) node.SetActive(false);
}

bool WarChessPkContent::IsAimedAt() const {
  using enum msg::WarChessActionEnum;
  const auto& operation = WarChess().operateManager;
  const auto* step = operation ? operation->GetCurrStep() : nullptr;
  // The kind must fit as well: turning from a strike to a skill closes the strike's panel even if
  // a target is set.
  return step && step->secondGrid && step->operateType == (isNormalAttack ? ACTION_ATTACK : ACTION_SKILL);
}

void WarChessPkContent::SetNoramlAttackItem(WCUnitHero& left, WCUnitHero& right) {
  isNormalAttack = true;
  SetItem(left, right);
}

void WarChessPkContent::SetSkillAttackItem(WCUnitHero& left, WCUnitHero& right) {
  isNormalAttack = false;
  SetItem(left, right);
}

void WarChessPkContent::Announce(WCUnitHero& left, WCUnitHero& right) {
  SetItem(left, right);
  // Set after SetItem, which turns it off again.
  isAnnounced = true;
  sureContent.SetActive(false);
}

void WarChessPkContent::SetItem(WCUnitHero& left, WCUnitHero& right) {
  isAnnounced = false;
  node.SetActive(true);
  sureContent.SetActive(true);
  _left = left;
  _right = right;
  leftHero->Show(left);
  rightHero->Show(right);
  for (const WCUnitHero* hero : {&left, &right}) Ask(msg::CSWarChessGetFightHeroInfo{.guid = hero->unitId});
}

void WarChessPkContent::OnGetHeroInfo(const msg::SCWarChessGetFightHeroInfo& info) {
  using enum msg::HeroPropEnum;
  const bool isLeft = _left && _left->unitId == info.guid, isRight = _right && _right->unitId == info.guid;
  // Answers for pieces no longer shown are dropped.
  if ((!isLeft && !isRight) || info.props.empty()) return;
  // A value the server left out reads as 0, since looking it up creates it.
  std::map<int, double> values;
  for (const auto& prop : info.props) values[prop->propId] = prop->propValue;
  if (isLeft) {
    leftHero->SetItem(*_left, values[atk], values[def]);
  } else {
    rightHero->SetItem(*_right, values[atk], values[def]);
  }
}

void WarChessPkContent::OnOk() {
  node.SetActive(false);
  if (isNormalAttack) return OnClickNormalAttack();
  if (skillCtrl) skillCtrl->OnOK();
}

void WarChessPkContent::OnClickNormalAttack() {
  auto& operation = WarChess().operateManager;
  const auto* step = operation && operation->IsExsitOperateGrid() ? operation->GetCurrStep() : nullptr;
  const WCUnitHero* target = step && step->secondGrid ? step->secondGrid->GetHero() : nullptr;
  if (!target || WarChess().IsPlayerCamp(target->camp)) return;
  const auto* row = TableWarChessBlo::GetWarChessHero(operation->GetOperateHero()->heroId);
  // The step carries the piece's default skill as its skillId. After a walk it is the second step,
  // so the walk is sent first and the attack once that is completed.
  if (row) operation->SetSkillId(row->defaultSkillId);
  operation->StartServerOperete();
}

void WarChessPkContent::OnCancle() {
  if (!isNormalAttack) {
    if (skillCtrl) skillCtrl->OnCancle();
  } else if (auto& operation = WarChess().operateManager) {
    operation->OnSkillOrAttackCancle();
  }
  node.SetActive(false);
}

/*
 * Keeps one piece in step with what the server says and shows it through its behaviour and its
 * state machine. Data come in by Init or SetData, and the tables add the type, the animations and
 * the skill. SetState then turns the server's state into a shown one, except during a walk, whose
 * end calls it again. Pieces of a team that is being arranged come in by InitTemp, without any
 * server data.
 */
#include "features/war_chess/units/WCUnitHero.h"

#include "battle/units/BattleHero.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessBehaviourManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableWarChessBlo.h"
#include "render/models/SailorAnimation.h"

using enum msg::WarChessUnitStateEnum;
using enum msg::WarChessUnitType;

WCUnitHero::WCUnitHero() {
  heroBehaviour =
      WarChess().behaviourManager->CreateBehaviour<WCBehaviourHero>("Hero", *WarChess().warChessRoot->heroRoot);
  heroBehaviour->Init(*this);
}

WCUnitHero::~WCUnitHero() {
  // The state machine stops while the behaviour is still there. The manager may be missing by now,
  // so it is tested as well.
  Fsm.StopStateManager();
  if (heroBehaviour && WarChess().behaviourManager) {
    WarChess().behaviourManager->RemoveBehaviour(heroBehaviour->bahaviourId);
  }
}

void WCUnitHero::OnStart() { heroBehaviour->Load(); }

// The order matters: SetData gives the type and camp by which objectId is read, SetDictData needs
// the heroId found from it, and SetDirection needs the grid.
void WCUnitHero::Init(const msg::WarChessHeroData& data, WCUnitGrid& itsGrid) {
  SetData(data);
  WCCopyData& copy = *WarChess().warChessData;
  const int objectId = data.unit->objectId;
  // For a hero of the player objectId is the heroId itself. For others it is the key of an enemy
  // row, which names heroId and level; without such a row both keep their earlier values.
  if (unitType == UNIT_HERO) {
    heroId = objectId;
    copy.playerCamp = camp;
    if (const auto own = Role().GetHeroData(heroId); own && own->isHave) {
      level = own->warChessLevel;
      exp = own->warChessExp;
    }
  } else {
    if (unitType == UNIT_ENEMY) copy.enermyCamp = camp;
    if (const auto* row = TableWarChessBlo::GetWarChessEnermy(objectId)) {
      heroId = row->heroId;
      level = row->warChessLev;
    }
  }
  SetDictData();
  SetGrid(&itsGrid);
  SetDirection();
}

void WCUnitHero::InitTemp(int itsHeroId, WCUnitGrid& itsGrid) {
  heroId = itsHeroId;
  unitType = UNIT_HERO;
  currState = STATE_NONE;
  // Takes the camp that the enemy doesn't have: enermyCamp 0 gives 1, and 1 gives 0.
  camp = WarChess().warChessData->enermyCamp == 0 ? 1 : 0;
  SetGrid(&itsGrid);
  SetDictData();
  SetDirection();
}

void WCUnitHero::SetData(const msg::WarChessHeroData& data) {
  constexpr int ignoresMarsh = 1, ignoresBlocks = 2;  // bits
  const msg::WarChessUnit& unit = *data.unit;
  unitId = unit.unitId;
  unitType = unit.unitType;
  camp = unit.campType;
  walkStep = data.leftStep;
  // The server's flags are the reverse of these: a set attackState means that it can't attack.
  isCanAttack = !data.attackState;
  isCanMove = !data.moveState;
  isCanReleaseSkill = !data.skillState;
  // A terrainRule of 3 sets both, 2 only isIgnoreBlock, 0 neither.
  isIgnoreMarsh = data.terrainRule & ignoresMarsh;
  isIgnoreBlock = data.terrainRule & ignoresBlocks;
  // If there is no such cell, the piece stays on the one it had.
  if (WCUnitGrid* cell = WarChess().unitManager->GetGrid(unit.gridId)) SetGrid(cell);
  // Has to be stored before SetState, which reads it.
  currState = unit.unitState;
  SetState();
}

void WCUnitHero::SetDictData() {
  const auto* type = TableWarChessBlo::GetHeroTypeByHeroId(heroId);
  if (type) heroType = type->typeId;
  const auto* row = TableWarChessBlo::GetWarChessHero(heroId);
  if (!row) return;
  moveAnimation = row->moveAnimation;
  moveType = row->moveType;
  rushBeginParticle = row->rushBeginParticle;
  rushEndParticle = row->rushEndParticle;
  defaultSkillId = row->defaultSkillId;
  // Without a row for the skill attackStep stays as it was.
  attackStep = FieldOr(TableWarChessBlo::GetWCSkill(defaultSkillId), &TableWarChessSkill::attRange, attackStep);
  // In the ready state the full range from the table replaces the leftStep that SetData stored.
  if (WarChess().IsReadyState()) walkStep = row->moveRange;
}

void WCUnitHero::SetDirection() {
  // The chapter map gives the direction by cell, so the grid must be set before; a cell without a
  // row gives Right.
  const auto isHere = [this](const TableWarChessChapterMap& row) {
    return row.posX == grid->Node.indexX && row.posY == grid->Node.indexZ;
  };
  const auto* row = Find(TableWarChessBlo::GetChapaterMap(WarChess().warChessData->chapterId), isHere);
  heroBehaviour->SetLookRotation(row ? WCDirection{row->direction} : WCDirection::Right);
}

void WCUnitHero::SetGrid(WCUnitGrid* value) {
  grid = value;
  ResetPosition();
}

void WCUnitHero::ResetPosition() {
  // A walking piece is not put on its cell, or its walk would jump to the end.
  if (grid && GetHeroState() != WCHeroState::Move) heroBehaviour->SetPostion(grid->position);
}

void WCUnitHero::SetState() {
  if (GetHeroState() == WCHeroState::Move) return;  // its end asks again
  if (currState == STATE_DEATH) return SwitchState(WCHeroState::Death);
  // Any other server state leaves both the shown state and the position alone.
  if (currState != STATE_NONE && currState != STATE_OVER) return;
  SwitchState(currState == STATE_NONE ? WCHeroState::Idle : WCHeroState::Over);
  ResetPosition();
}

void WCUnitHero::LeaveCurrState() {
  if (auto* state = Fsm.GetCurrentState()) state->Leave();
}

bool WCUnitHero::IsCanOperate(bool isCanMove) const {
  const WCHeroState state = GetHeroState();
  return IsHero() && (state == WCHeroState::Idle || (isCanMove && state == WCHeroState::Move));
}

void WCUnitHero::OnHeroMoveEnd() {
  WarChessCameraInput::Instance().StopTweenFollow();
  // Idle comes first, since SetState does nothing while the state is Move. OnMoveEnd runs before
  // the server's state is shown, so a piece that is over passes through Idle.
  SwitchState(WCHeroState::Idle);
  WarChess().operateManager->OnMoveEnd();
  SetState();
  if (!IsHero()) WarChess().OnAIPlayEnd();
}

void WCUnitHero::OnGridClick() {
  WarChess().mapManager->DrawWalkAndAttackArea(grid);
  for (const WCUnitHero* each : WarChess().unitManager->GetHeroList()) {
    // Only the chosen piece gets true here, and the counter icon is on only for pieces of another
    // camp, judged by the chosen one's heroType.
    each->heroBehaviour->SetApState(each == this);
    each->heroBehaviour->SetCounterIcon(each->camp != camp, heroType);
  }
}

void WCUnitHero::OnHeroLoaded(Node* model) {
  // Set even without a model, or CheckHeroIsLoadEnd would wait for this piece forever.
  isResLoaded = true;
  const bool isReady = WarChess().IsReadyState();
  if (!isReady) SetState();
  heroBehaviour->SetSailorAnimation(model ? model->Get<SailorAnimation>() : nullptr);
  // In the ready state SetState was passed over, and an idle hero of the player jumps forward
  // instead.
  if (IsHero() && isReady && GetHeroState() == WCHeroState::Idle) SwitchState(WCHeroState::JumpFoward);
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::WC_Hero_Substitude, &heroBehaviour->node);
}

void WCUnitHero::OnBattleHeroLoaded(Node& heroIns) {
  heroBehaviour->SetHeroIns(heroIns);
  SetState();
}

void WCUnitHero::OnHeroChange() { heroBehaviour->ChangeHero(*this); }
void WCUnitHero::RefreshUI() { heroBehaviour->RefreshUI(); }

void WCUnitHero::SetHp(const BattleHero& battleHero) {
  hp = static_cast<float>(battleHero.hp);
  maxHp = static_cast<float>(battleHero.maxHp);
  RefreshUI();
}

void WCUnitHero::SetApCount(const BattleHero& battleHero) {
  apCount = battleHero.actionPoint;
  RefreshUI();
}

void WCUnitHero::Upgrade(int newLv, int newExp) {
  level = newLv;
  exp = newExp;
  // The battle's hero keeps a level of its own, and there may be none for this unit.
  if (BattleHero* shown = WarChess().GetBattleHero(unitId)) shown->heroLevel = newLv;
}

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"

FightType BattleViewCtrl::GetFightType() { return BattleManager::Instance().GetFightType(); }

// Of the battle that shows; `Root().fight.fightSourceType` is that of the next one.
bool BattleViewCtrl::IsReplay() {
  const auto layer = BattleViewManager::enabled() ? BattleViewManager::Instance().connectLayer : nullptr;
  return layer && layer->IsReplay();
}

int BattleViewCtrl::GetFightMapId() const {
  const bool isTest = GetFightType() == FightType::PveTest || GetFightType() == FightType::PvpTest;
  return isTest ? GameMain::fightSceneId : fightSceneId;
}

bool BattleViewCtrl::IsCurrentWavePlayEntranceAnim() const {
  return unitManager && unitManager->IsPlayEntranceAnim(unitManager->RightWaveNum(), FightCampEnum::Right);
}

std::vector<BattleRole*> BattleViewCtrl::GetAllRoleInfo() const {
  std::vector<BattleRole*> roles;
  if (!unitManager) return roles;
  for (const auto& [uid, role] : unitManager->GetAllRoleInfo()) roles.push_back(role.get());
  return roles;
}

std::vector<BattleRole*> BattleViewCtrl::GetBattleRolesByCamp(FightCampEnum camp) const {
  return All(GetAllRoleInfo(), &BattleRole::camp, camp);
}

BattleRole* BattleViewCtrl::GetMySelfRole() const { return GetRoleInfo(Me().playerId); }
bool BattleViewCtrl::IsMySelfRole(const BattleRole* role) const { return role && role == GetMySelfRole(); }

BattleRole* BattleViewCtrl::CaptainOf(FightCampEnum camp) const {
  return unitManager ? unitManager->GetCaptain(camp) : nullptr;
}

std::string BattleViewCtrl::GetTeamName(FightCampEnum camp) const {
  const BattleRole* captain = CaptainOf(camp);
  if (!captain || (camp != FightCampEnum::Left && camp != FightCampEnum::Right)) return "";
  return IsMutiServerFight() ? T("part_server", captain->sid) + "-" + captain->nickName : captain->nickName;
}

int BattleViewCtrl::GetTeamLevel(FightCampEnum camp) const { return FieldOr(CaptainOf(camp), &BattleRole::level, 0); }
int BattleViewCtrl::GetTeamFlag(FightCampEnum camp) const { return FieldOr(CaptainOf(camp), &BattleRole::styleId, 0); }

bool BattleViewCtrl::IsMutiServerFight() const {
  const BattleRole *left = CaptainOf(FightCampEnum::Left), *right = CaptainOf(FightCampEnum::Right);
  return left && right && left->uid != -1 && right->uid != -1 && left->sid != right->sid;
}

BattleHeros BattleViewCtrl::GetAllLeftBattleHeros() const {
  return unitManager ? unitManager->GetCurSideBattleHeros(FightCampEnum::Left) : BattleHeros();
}

BattleHeros BattleViewCtrl::GetAllRightBattleHeros() const {
  return unitManager ? unitManager->GetCurSideBattleHeros(FightCampEnum::Right) : BattleHeros();
}

BattleHeros BattleViewCtrl::GetAllBattleHeros() const {
  return unitManager ? unitManager->GetCurAllBattleHeros() : BattleHeros();
}

BattleHeros BattleViewCtrl::GetTotalBattleHeros() const {
  return unitManager ? unitManager->GetTotalBattleHeros() : BattleHeros();
}

BattleHeros BattleViewCtrl::GetBattleHeros(FightCampEnum camp) const {
  return camp == FightCampEnum::Left ? GetAllLeftBattleHeros() : GetAllRightBattleHeros();
}

BattleHeros BattleViewCtrl::GetBattleHeroByCampAndHeroId(int heroId, FightCampEnum camp) const {
  return All(GetBattleHeros(camp), &BattleHero::heroId, heroId);
}

BattleHeros BattleViewCtrl::GetBattleHerosByPos(int row, int col, FightCampEnum camp) const {
  return All(GetBattleHeros(camp), &BattleHero::fPosition, FPosition(FPosition::ToFPId(row, col)));
}

BattleHero* BattleViewCtrl::GetBattleHeroByFPId(int fpId, FightCampEnum camp) const {
  return Find(GetBattleHeros(camp), &BattleHero::fPosition, FPosition(fpId));
}

BattleHero* BattleViewCtrl::GetBattleHeroByCampAndGuid(int64_t uid, FightCampEnum camp) const {
  return unitManager ? unitManager->GetBattleHero(uid, camp) : nullptr;
}

BattleHero* BattleViewCtrl::GetBattleHeroByCampAndGuid(_SingleHero hero) const {
  return GetBattleHeroByCampAndGuid(hero.uid, hero.camp);
}

BattleHero* BattleViewCtrl::GetBoss() const { return Find(GetAllRightBattleHeros(), &BattleHero::isBoss, true); }

bool BattleViewCtrl::IsAllShowOver(std::span<const int64_t> exceptUids) const {
  return std::ranges::all_of(GetAllBattleHeros(), [&](const BattleHero* hero) {
    if (std::ranges::count(exceptUids, hero->uid) > 0) return true;
    const BattleHeroCtrl& ctrl = *hero->battleHeroCtrl;
    return !ctrl.bhFunctionMgr.IsFunctionDoing() && (ctrl.AsIdle() || (ctrl.AsDead() && !ctrl.AsDead()->IsDying()));
  });
}

const BattleBlockSolt* BattleViewCtrl::GetBlock(int fpId, FightCampEnum camp) const {
  return Find(allBlocks, [&](const BattleBlockSolt& block) { return block.camp == camp && block.ToFPId() == fpId; });
}

const BattleBlockSolt* BattleViewCtrl::GetBlock(int row, int col, FightCampEnum camp) const {
  return Find(allBlocks,
              [&](const BattleBlockSolt& block) { return block.camp == camp && block.row == row && block.col == col; });
}

void BattleViewCtrl::OnHpChange() {
  for (const FightCampEnum camp : bothCamps) {
    CampFigures& total = Of(camp);
    total.hp = total.maxHp = total.sourceMaxHp = 0;
    for (const BattleHero* hero : GetBattleHeros(camp)) {
      total.hp += hero->hp;
      total.maxHp += hero->maxHp;
      total.sourceMaxHp += hero->sourceMaxHp;
    }
  }
}

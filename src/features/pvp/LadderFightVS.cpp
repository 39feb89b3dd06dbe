#include "features/pvp/LadderFightVS.h"

#include "battle/BattleManager.h"
#include "common/Sounds.h"
#include "data/formations/FormationWire.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/pvp/ladder/LadderFightPanel.h"
#include "features/pvp/Ladder3V3FormationData.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderManager.h"
#include "protocol/player.h"
#include "ui/widgets/Spawn.h"

using Side = LadderFightPanel::Side;
using Formation = std::shared_ptr<FormationData>;

static Formation OwnFormation() {
  const auto& ladder = LadderManager::Instance();
  switch (ladder.ladderType) {
    case LadderType::SSR:
    case LadderType::SR: return Role().GetCurFormationData();
    case LadderType::Triple: return Ladder3V3FormationData::Instance().GetCurrentFormation();
    default: return ladder.CurFormationData();
  }
}

// With heroes of their own: the player may have the same ones in other clothes.
static Formation OpponentFormation(const msg::PlayerFormation& record) {
  const auto formation = std::make_shared<FormationData>(record.formationId, FormationData::DEFAULT_ARRAY_ID);
  Seat(*formation, record, [](int64_t, int heroId) { return HeroData::FromTable(heroId); });
  for (const auto& item : record.formationItems) {
    if (const auto slot = formation->GetHeroByHeroId(item->heroId)) slot->battleHero->ChangeFashionId(item->fashionId);
  }
  return formation;
}

static Side OpponentOfLadder() {
  const auto& match = *LadderManager::Instance().ladderController;
  if (!match.playerInfo || !match.curOppoPlayerInfo) return {};
  return {match.playerInfo->serverId, match.playerInfo->nickName, OpponentFormation(*match.curOppoPlayerInfo)};
}

void LadderFightVS::Load(const std::string& path) {
  UnLoad();
  Node* place = Find("/GameMain/Canvas/LadderFight");
  if (!place) return;
  Node& holder = MakeNode("Versus", place);  // the template stays loaded as long as this
  holder.Add<Rect>().Stretch();
  fightPanel = Spawn<LadderFightPanel>("restobundle/" + path, holder);
  if (fightPanel) {
    fightPanel->node.SetActive(false);
  } else {
    DestroyNow(&holder);
  }
}

void LadderFightVS::UnLoad() {
  if (const auto panel = std::exchange(fightPanel, nullptr)) DestroyNow(panel->node.Parent());
}

void LadderFightVS::PlayStart() {
  if (!fightPanel) return;
  Side self{Me().serverId, Me().playerName, nullptr}, enemy;
  if (BattleManager::Instance().GetFightType() == FightType::LadderCompetition) {
    const auto& pair = LadderCompetitionManager::Instance().onceLadderCompetitionModel.ladderCompetitionPKPlayerData;
    self.formation = pair.selfFormationData;
    enemy = {pair.enemyServerId, pair.enemyName, pair.enemyFormationData};
  } else {
    self.formation = OwnFormation();
    enemy = OpponentOfLadder();
  }
  if (!self.formation || !enemy.formation) return;
  fightPanel->node.SetActive(true);
  CommonMethod::PlayUIAudio("ArenaPK_prepare");
  fightPanel->SetData(self, enemy);
  fightPanel->PlayBegin();
}

void LadderFightVS::PlayEnd() {
  if (fightPanel) fightPanel->PlayEnd();
}

float LadderFightVS::GetPlayTime(std::string_view clipName) {
  return fightPanel && fightPanel->IsActive() ? fightPanel->GetVSAnimatorTime(clipName) : 0;
}

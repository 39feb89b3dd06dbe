#include "scene/objects/KraShip.h"

#include "framework/events/EventManager.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableKraMonsterShip.h"
#include "tables/TableShip.h"

void KraShipObj::UpdateActorInfo(const msg::ActorInfo& info) {
  actorInfo = {info.hp, info.camp};
  SelfVisible = !info.hidden || IsHostPlayer();
  if (!info.buffInfos.empty()) NOT_BUILT("the buffs of ships on the open sea");
  hud.Refresh();
}

void KraPlayer::Init(const KraPlayerParam& param) {
  GameObj::Init(param);
  titleId = param.titleId;
  redNameId = param.redNameId;
  ServerID = param.ServerID;
  InvincibleTime = param.InvincibleTime;
  ShowOnMap = true;
  UpdateShipInfo(param.shipId);
}

void KraPlayer::UpdateShipInfo(int id) {
  shipId = id;
  ModelId = FieldOr(tableShipDao.GetById(id), &TableShip::modelId, 0);
  SetLook(ModelLook::OfSailor(ModelId, "_anim"));
}

void KraPlayer::UpdateActorInfo(const msg::ActorInfo& info) {
  KraShipObj::UpdateActorInfo(info);
  if (IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_HP, actorInfo.hp);
}

void KraPlayer::ChangeName(const std::string& name) {
  KraShipObj::ChangeName(name);
  if (IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::ON_SA_HOST_PLAYER_NAME_CHANGED, name);
}

void KraMonster::Init(const KraMonsterParam& param) {
  GameObj::Init(param);
  monsterId = param.MonsterId;
  invincible = param.invincible;
  ShowOnMap = true;
  const auto* row = TableSceneBlo::GetTableSceneMonster(monsterId);
  if (!row) return;
  ObjName = row->name;
  Level = row->level;
  const auto* ship = tableKraMonsterShipDao.GetById(row->modelId);
  ModelId = ship ? ship->ModelId : row->modelId;
  SetLook(ModelLook::OfSailor(ModelId, "_anim").Scaled(ship ? ship->scale : 1));
}

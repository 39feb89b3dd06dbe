#include "scene/objects/KraShip.h"

#include "framework/events/EventManager.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "render/ocean/OceanBuoyancy.h"
#include "render/ocean/Spindrift.h"
#include "render/water/PlanarReflection.h"
#include "scene/SceneManager.h"
#include "tables/TableKraMonsterShip.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

static OceanSystem* OceanOfTheScene() {
  const auto& scene = SceneManager::Instance().currentScene;
  return OceanSystem::Below(scene ? scene->SceneObjectRoot.Get() : nullptr);
}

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

void KraPlayer::BecomeHost() {
  KraShipObj::BecomeHost();
  if (auto* ocean = OceanOfTheScene()) ocean->InitOceanSystem(&Root());
  Node& wake = MakeNode("Wake", &Root());
  wake.SetLocalPosition({0, 0.5f, -1});  // over the crests
  wake.SetLocalScale(Vec3::one * 1.6f);
  wake.Add<Spindrift>();
}

void KraPlayer::OnModelLoaded(Node& loaded) {
  KraShipObj::OnModelLoaded(loaded);
  Destroy(buoyancy.Get());
  auto& floating = loaded.Add<OceanBuoyancy>();
  floating.oceanSystem = OceanOfTheScene();
  const float draft = FieldOr(tableShipModelDao.GetById(ModelId), &TableShipModel::SeaAreaShipDraft, 0.f);
  if (draft > 0) floating.buoyanceDraft = draft;
  buoyancy = floating;
  loaded.GetOrAdd<ReflectionObject>();
}

void KraPlayer::Release() {
  Destroy(buoyancy.Get());
  if (auto* ocean = IsHostPlayer() ? OceanOfTheScene() : nullptr) ocean->Clean();
  KraShipObj::Release();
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

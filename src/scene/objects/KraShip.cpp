/*
 * Keeps the ships of the open sea in step with what the server tells of them. The common part
 * holds health, camp, buffs and a single mark, and passes buffs, skills and loaded models on to
 * the ShipShow that is entered, if there is one. Player ships add buoyancy, and the host's own
 * also gets the ocean, a wake and events for the rest of the game. Monster ships take their look
 * and material from table rows. Work on the model itself is done in OnModelLoaded, and Release
 * undoes what was attached.
 */
#include "scene/objects/KraShip.h"

#include "features/open_sea/KraPlayerData.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/ocean/OceanBuoyancy.h"
#include "render/ocean/Spindrift.h"
#include "render/water/PlanarReflection.h"
#include "scene/areas/SceneAreas.h"
#include "scene/Events.h"
#include "scene/objects/ShipShow.h"
#include "scene/SceneManager.h"
#include "story/dialogs/DialogManager.h"
#include "tables/TableConfig.h"
#include "tables/TableKraMonsterShip.h"
#include "tables/TableKraShip.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"
#include "ui/pages/PageManager.h"

static OceanSystem* OceanOfTheScene() {
  // Without a current scene Below is given null. BecomeHost and Release test the result before
  // they use it.
  const auto& scene = SceneManager::Instance().currentScene;
  return OceanSystem::Below(scene ? scene->SceneObjectRoot.Get() : nullptr);
}

void KraShipObj::UpdateActorInfo(const msg::ActorInfo& info) {
  actorInfo = {info.hp, info.camp};
  // The host's own ship stays visible even when the server calls it hidden.
  SelfVisible = !info.hidden || IsHostPlayer();
  SetBuffs(info.buffInfos);
  hud.Refresh();
}

void KraShipObj::UpdateBuff(const msg::SCBuffUpdate& told) {
  // Changes a copy, so that SetBuffs can still compare the old buffs with the new ones.
  auto now = buffs;
  // Removals come first. If buff 5 is on the ship and the message both removes and adds 5, the old
  // entry leaves and the new one stays; in the other order none would be left.
  std::erase_if(now, [&](const auto& buff) { return std::ranges::count(told.removeBuffIds, buff->buffId) > 0; });
  for (const auto& added : told.addBuffInfos) {
    // A buff that is already there keeps its entry, so no id is added twice.
    if (!Find(now, &msg::ABuffInfo::buffId, added->buffId)) now.push_back(added);
  }
  SetBuffs(std::move(now));
}

void KraShipObj::SetBuffs(std::vector<msg::Ref<msg::ABuffInfo>> now) {
  if (now.empty() && buffs.empty()) return;
  // Must be read before `buffs` is replaced, or the change could not be seen.
  const bool wasSpedUp = IsSpedUp();
  buffs = std::move(now);
  if (ShipShow::entered) ShipShow::entered->buffs(*this);
  if (!IsHostPlayer() || IsSpedUp() == wasSpedUp) return;
  // Reached only when the state has flipped, so having been sped up before means that it has just
  // ended.
  EventManager::TriggerEvent(wasSpedUp ? CommonEvent::ON_SA_SPEED_UP_END : CommonEvent::ON_SA_SPEED_UP_BEGIN);
}

bool KraShipObj::IsSpedUp() const {
  return std::ranges::any_of(buffs, [](const auto& buff) { return buff->buffDictId == TableConfig::saSpeedUpBuffId; });
}

void KraShipObj::UsedSkill(const msg::SCUseSkill& use) {
  if (ShipShow::entered) ShipShow::entered->skill(*this, use);
}

void KraShipObj::OnModelLoaded(Node& loaded) {
  CharacterObj::OnModelLoaded(loaded);
  if (ShipShow::entered) ShipShow::entered->model(*this);
}

// Serves the rows of player and monster ships alike, as both give these four columns the same
// names. The braces fill Outfit by position, so their order must follow its fields. A missing row
// gives zeros.
template <class Row>
static KraShipObj::Outfit OutfitOf(const Row* row) {
  if (!row) return {};
  return {row->sprayEffectId, row->shipMotionlessEffectId, row->shellEffectId, row->fireEffectRadius};
}
KraShipObj::Outfit KraPlayer::GetOutfit() const { return OutfitOf(tableKraShipDao.GetById(shipId)); }
KraShipObj::Outfit KraMonster::GetOutfit() const { return OutfitOf(ship); }

// The old mark goes first in every case, so hiding is just this without the second half, and a new
// effect replaces whatever was shown.
void KraShipObj::ShowMark(CommonEffectResId effect, bool shown, float size) {
  if (mark) mark->Clear();
  mark = nullptr;
  if (!shown) return;
  const auto resize = [size](Node* made) { made->SetLocalScale(Vec3::one * size); };
  mark = CommonEffectManager::Instance().PlayEffectImmediate(effect, &Root(), resize);
}

void KraShipObj::Release() {
  if (mark) mark->Clear();
  CharacterObj::Release();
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
  // Release calls Clean on the ocean for the host alone, to match this.
  if (auto* ocean = OceanOfTheScene()) ocean->InitOceanSystem(&Root());
  Node& wake = MakeNode("Wake", &Root());
  wake.SetLocalPosition({0, 0.5f, -1});  // over the crests
  wake.SetLocalScale(Vec3::one * 1.6f);
  wake.Add<Spindrift>();
}

void KraPlayer::OnModelLoaded(Node& loaded) {
  KraShipObj::OnModelLoaded(loaded);
  // The component sits on the model, not on the ship, so the one from an earlier load has to be
  // taken off before another is made.
  Destroy(buoyancy.Get());
  auto& floating = loaded.Add<OceanBuoyancy>();
  floating.oceanSystem = OceanOfTheScene();
  const float draft = FieldOr(tableShipModelDao.GetById(ModelId), &TableShipModel::SeaAreaShipDraft, 0.f);
  // A missing row gives 0 as well, and then the component keeps its own default.
  if (draft > 0) floating.buoyanceDraft = draft;
  buoyancy = floating;
  loaded.GetOrAdd<ReflectionObject>();
}

void KraPlayer::Update(float seconds) {
  KraShipObj::Update(seconds);
  // The first test always differs from the empty optional. Other players' ships never fill it, so
  // a ship that becomes the host's is tested at its next update even if it lies still.
  if (IsHostPlayer() && std::exchange(areasTestedAt, TPosition()) != TPosition())
    SceneAreas::Instance().TellTriggers(*this);
}

void KraPlayer::Release() {
  // Taken off before the base class releases the ship, while the model still belongs to it.
  Destroy(buoyancy.Get());
  if (auto* ocean = IsHostPlayer() ? OceanOfTheScene() : nullptr) ocean->Clean();
  KraShipObj::Release();
}

void KraPlayer::UpdateShipInfo(int id) {
  // The id leads to the ship's row, that to the model, and the model to its scale, so `ModelId`
  // has to be set before the second lookup.
  shipId = id;
  ModelId = FieldOr(tableShipDao.GetById(id), &TableShip::modelId, 0);
  const double scale = FieldOr(tableShipModelDao.GetById(ModelId), &TableShipModel::SeaAreaScale, 0.f);
  SetLook(ModelLook::OfSailor(ModelId, "_anim").Scaled(scale));
}

void KraPlayer::UpdateActorInfo(const msg::ActorInfo& info) {
  // The base goes first, so that the event carries the new health and NoteDeath judges by it.
  KraShipObj::UpdateActorInfo(info);
  if (IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_HP, actorInfo.hp);
  NoteDeath();
}

void KraPlayer::UsedSkill(const msg::SCUseSkill& use) {
  KraShipObj::UsedSkill(use);
  if (IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::ON_SA_SKILLSTATECHANGE, use);
}

void KraPlayer::CannonAttackRange(bool visible) {
  const auto& cannon = KraPlayerData::Instance().Cannonade;
  // Without a cannon the mark is only cleared, and the 0 is never used as a size.
  ShowMark(CommonEffectResId::SeaArea_Ship_AttackRange, visible && cannon, cannon ? +cannon->releaseDistance : 0);
}

void KraPlayer::NoteDeath() {
  // After the exchange `wasDead` holds the present state. Alive to dead goes on; dead to dead
  // stops at the first test; dead to alive stops at the second and leaves the flag ready for the
  // next death.
  if (std::exchange(wasDead, isDead()) || !wasDead || !IsHostPlayer()) return;
  EventManager::TriggerEvent(CommonEvent::ON_SA_HOST_PLAYER_DEATH);
  if (DialogManager::Exists()) DialogManager::Instance().ClearAllDialogs(true);
  OpenPage("SailShipDamage");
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
  ship = tableKraMonsterShipDao.GetById(row->modelId);
  // The monster row's model number is first tried as the key of a ship row. Where there is none,
  // it is itself the model, at scale 1.
  ModelId = ship ? ship->ModelId : row->modelId;
  SetLook(ModelLook::OfSailor(ModelId, "_anim").Scaled(ship ? ship->scale : 1));
}

void KraMonster::OnModelLoaded(Node& loaded) {
  KraShipObj::OnModelLoaded(loaded);
  // Done at each load, since a newly loaded model does not wear the material yet.
  if (ship && !ship->materialName.empty()) GetModelRenderKit()->GetModelMaterialKit()->Wear(ship->materialName);
}

void KraMonster::SetAttackTargetEffect(bool on) { ShowMark(CommonEffectResId::SeaArea_Ship_AttackTarget, on); }

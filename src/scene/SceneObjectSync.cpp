/*
 * Creates, refreshes and removes scene objects as the server tells. The type of a told object
 * picks a maker from a table; the maker decodes the detail record, checks the position, fills the
 * parameters and hands them to the manager of that kind. `CreateOrRefresh` then sets speed,
 * movement and state in this order, and only after that announces the object. The host player
 * takes the same path with a flag that changes how it is created and keeps ordinary updates away
 * from it.
 */
#include "scene/SceneObjectSync.h"

#include "data/common/ChatMarkup.h"
#include "features/team/TeamData.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "protocol/Codec.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/NetPlayerMove.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/GameIslandManager.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "scene/objects/GameTpManager.h"
#include "scene/PointTool.h"

namespace {
// For each kind of object: what its detail record adds to its parameters.
void ReadDetail(PlayerParam& param, const msg::ScenePlayerObjectDetail& detail) {
  param.NickName = ChatMarkup::OfName(detail.name);
  param.ModelId = detail.model;
  param.Level = detail.level;
  // All traits are replaced at once, so a field left out of this list would fall back to its
  // default each time. Times of zero or less become -1, and flags are true only for 1.
  static_cast<PlayerTraits&>(param) = {.HeroID = detail.heroId,
                                       .fashionId = detail.fashionId,
                                       .ServerID = detail.serverId,
                                       .camp = detail.camp,
                                       .Hp = detail.hp,
                                       .InvincibleTime = detail.invincibleTime > 0 ? detail.invincibleTime : -1,
                                       .Icon = detail.icon,
                                       .unionName = ChatMarkup::OfName(detail.unionName),
                                       .AttackMode = detail.attackMode,
                                       .vipLevel = detail.vipLevel,
                                       .titleId = detail.titleId,
                                       .nameFrameId = detail.nameFrameId,
                                       .redNameId = detail.redNameID,
                                       .unionId = detail.unionId,
                                       .mainHeroStar = detail.mainHeroStar,
                                       .equipMasterId = detail.maxEquipmentMasterId,
                                       .isTeamLeader = detail.isTeamLeader == 1,
                                       .isInTeam = detail.isInTeam == 1,
                                       .followedGuid = detail.followedGuid,
                                       .mountId = detail.mountId,
                                       .petIds = detail.petIds,
                                       .buffData = {}};
  // The buffs are added one by one because the message holds them as separate records, of which
  // only guid and id are kept.
  for (const auto& buff : detail.sceneBuffList)
    param.buffData.buffs.push_back({buff->sceneBuffGuid, buff->sceneBuffId});
}

void ReadDetail(MonsterParam& param, const msg::SceneMonsterObjectDetail& detail) {
  param.MonsterId = detail.dictId;
  param.Hp = detail.hp;
  param.MsType = static_cast<msg::MonsterType>(detail.monsterType);
  param.bossId = detail.bossId;
}

void ReadDetail(ResourceParam& param, const msg::SceneResourceObjectDetail& detail) {
  param.ResourceDetailId = detail.dictId;
  param.ResourceId = detail.resourceId;
  param.TaskCollection = detail.taskCollection;
  param.gatheredTimes = detail.gatheredTimes;
  param.gatheringPlayerNum = detail.gatheringPlayerNum;
}

void ReadDetail(InteractiveObjParam& param, const msg::SceneInteractiveObjectDetail& detail) {
  param.ObjId = detail.dictId;
  param.state = detail.state;
}

void ReadDetail(KraMonsterParam& param, const msg::SceneKraMonsterObjectDetail& detail) {
  param.MonsterId = detail.dictId;
  param.invincible = detail.invincible;
}

void ReadDetail(KraPlayerParam& param, const msg::SceneKraPlayerObjectDetail& detail) {
  param.NickName = ChatMarkup::OfName(detail.name);
  param.shipId = detail.shipId;
  param.titleId = detail.titleId;
  param.redNameId = detail.redNameID;
  param.ServerID = detail.serverId;
  param.InvincibleTime = detail.invincibleTime > 0 ? detail.invincibleTime : -1;
}

void ReadDetail(NpcParam& param, const msg::SceneNpcObjectDetail& detail) { param.npcId = detail.dictId; }
void ReadDetail(TransferPointParam& param, const msg::SceneTransObjectDetail& detail) {
  param.transferId = detail.dictId;
}
void ReadDetail(IslandParam& param, const msg::SceneIslandObjectDetial& detail) { param.islandId = detail.dictId; }

// The kinds that the player can be.
template <class Manager, class Param>
auto* CreateHost(Manager& manager, const Param& param) {
  // The branches are chosen at compile time, since each of the members used here belongs to one
  // manager only and would not compile for the others.
  if constexpr (std::same_as<Manager, GamePlayerManager>) {
    manager.cachedPlayerParam = param;
    return &manager.CreateHost(param);
  } else {
    auto* object = manager.CreateObj(param);
    // The object is stored in the manager before `BecomeHost` runs, so code called from there
    // already finds it as the player's ship. The next line does the same for `PlayerObj`.
    if constexpr (std::same_as<Manager, GameShipObjManger>) (manager.PlayerShip = object)->BecomeHost();
    if constexpr (std::same_as<Manager, GameKraPlayerManager>) (manager.PlayerObj = object)->BecomeHost();
    return object;
  }
}

// No scene holds so many; a server that goes on telling of more would fill the memory.
struct Crowd {
  // One flag serves all kinds of objects and nothing here sets it back, so the warning is not
  // repeated for each object or each kind.
  bool isTold = false;
};
// The count is taken per manager: with 4999 objects one more is let in, with 5000 the next is left
// out.
bool IsCrowded(const GameObjManager& manager) {
  constexpr int most = 5000;
  if (manager.GetCount() < most) return false;
  if (!std::exchange(The<Crowd>().isTold, true))
    Log::Warning("the server puts more than {} objects of a kind into a scene: the others are left out", most);
  return true;
}

// Returns null if the object is left out or its record is refused, and nothing is created then.
// All checks come before the manager is touched.
template <class Manager, class Param, class Detail>
GameObj* CreateTold(const msg::SceneObject& told, bool isHost) {
  // The host is let in however full the scene is. A guid that the manager already has also passes,
  // since refreshing it adds nothing to the count.
  if (!isHost && IsCrowded(Manager::Instance()) && !Manager::Instance().FindObject(told.guid)) return nullptr;
  const auto detail = Codec::Read<Detail>(told.extCustom ? std::string(told.extCustom->data) : "");
  // Without a usable position the object is refused, while an unusable direction is just replaced
  // by a default vector further down.
  const auto position = PointTool::Checked(told.pos);
  if (!detail || !position) {
    Log::Warning("scene object {} is refused: {}", told.guid, detail ? "it stands nowhere" : detail.error());
    return nullptr;
  }
  Param param;
  param.ObjType = SceneObjectType(told.type);
  param.Guid = told.guid;
  param.Position = *position;
  param.Direction = PointTool::Checked(told.dir).value_or(Vec3());
  ReadDetail(param, *detail);
  // Objects already known come this way too, so `CreateObj` is also called with the guid of an
  // existing object.
  auto* object = isHost ? CreateHost(Manager::Instance(), param) : Manager::Instance().CreateObj(param);
  // Only some detail records have `actorInfo`; for the others this block is dropped at compile
  // time. It needs the finished object, so it cannot be part of `ReadDetail`.
  if constexpr (requires { detail->actorInfo; }) {
    if (detail->actorInfo) object->UpdateActorInfo(*detail->actorInfo);
  }
  return object;
}

// Players, robots and team bosses share one manager and one detail record; the `ObjType` in the
// parameters keeps them apart.
constexpr auto createPlayer = CreateTold<GamePlayerManager, PlayerParam, msg::ScenePlayerObjectDetail>;
using Told = SceneObjectType;
// A type that is not in this table has no maker, and `CreateOrRefresh` ignores its objects. A new
// kind needs a row here and a `ReadDetail` overload for its parameters.
constexpr std::pair<Told, GameObj* (*)(const msg::SceneObject&, bool)> objectMakers[] = {
    {Told::Player, createPlayer},
    {Told::SuccorRobot, createPlayer},
    {Told::TeamBoss, createPlayer},
    {Told::Ship, CreateTold<GameShipObjManger, PlayerParam, msg::ScenePlayerObjectDetail>},
    {Told::Monster, CreateTold<GameMonsterManager, MonsterParam, msg::SceneMonsterObjectDetail>},
    {Told::Npc, CreateTold<GameNpcManager, NpcParam, msg::SceneNpcObjectDetail>},
    {Told::Trans, CreateTold<GameTpManager, TransferPointParam, msg::SceneTransObjectDetail>},
    {Told::Resources, CreateTold<GamePickManager, ResourceParam, msg::SceneResourceObjectDetail>},
    {Told::Island, CreateTold<GameIslandManager, IslandParam, msg::SceneIslandObjectDetial>},
    {Told::InteractiveObj,
     CreateTold<GameInteractiveObjManager, InteractiveObjParam, msg::SceneInteractiveObjectDetail>},
    {Told::KraMonster, CreateTold<GameKraMonsterManager, KraMonsterParam, msg::SceneKraMonsterObjectDetail>},
    {Told::KraPlayer, CreateTold<GameKraPlayerManager, KraPlayerParam, msg::SceneKraPlayerObjectDetail>},
};

GameObj* CreateOrRefresh(const msg::SceneObject& told, bool isHost) {
  const auto* maker = Find(objectMakers, [&](const auto& one) { return one.first == Told(told.type); });
  if (!maker) return nullptr;
  const GameObj* known = GameObjManager::FindObjectScanAll(told.guid);
  if (known && known->IsHostPlayer() && !isHost) return nullptr;  // the client knows better where it is
  // A guid may come back as another kind. If 7 was a monster and is now told as an NPC, the
  // monster goes first, or two managers would hold the same guid. The qualified call runs the base
  // class's `DestroyObj` and not a manager's own.
  if (known && known->ObjType != maker->first)
    GameObjManager::ManagerOf(told.guid)->GameObjManager::DestroyObj(told.guid);

  // Kept as a handle because the state change and the event below run other code before the object
  // is returned.
  const Handle<GameObj> object = maker->second(told, isHost);
  if (!object) return nullptr;
  // Set before `WalkTo`, so that the walk starts at the told speed.
  NetPlayerMove::SetSpeed(*object, told.speed);
  // Only other objects are sent walking. The host, or an object without a usable goal, is stopped
  // instead, which matters on a refresh: it may still be on its way to an earlier goal.
  if (const auto goal = PointTool::Checked(told.dst); goal && !isHost) {
    NetPlayerMove::WalkTo(*object, *goal);
  } else {
    object->StopState(MoveState_Move);
  }
  // The state follows the movement and precedes the event, so listeners meet the object with its
  // told state already applied.
  if (told.extCustom && told.extCustom->stateData) SceneObjectSync::SetState(*object, *told.extCustom->stateData);
  EventManager::TriggerEvent(CommonEvent::On_SceneObjectCreate, object);
  // If the object belongs to a member of the team, following is worked out again, now that this
  // member is present in the scene.
  if (auto& team = Data<TeamData>(); TeamTools::GetPlayerDataInTeam(told.guid)) team.HandleTeamFollow(team.currentTeam);
  return object;
}
}

GameObj* SceneObjectSync::Appear(const msg::SceneObject& told) { return CreateOrRefresh(told, false); }
GameObj* SceneObjectSync::AppearAsHost(const msg::SceneObject& told) { return CreateOrRefresh(told, true); }

// The host player stays even when the server tells that it is gone. The reason passed on sets this
// removal apart from the one made when an object changes its kind.
void SceneObjectSync::Disappear(int64_t guid) {
  GameObjManager* manager = GameObjManager::ManagerOf(guid);
  if (manager && !manager->FindObject(guid)->IsHostPlayer()) manager->DestroyObj(guid, DestroyReason::Disappear);
}

/*
 * Chooses what the maps show for a scene object, namely its sprite, depth and scale, and converts
 * between scene and map positions. The sprite functions sort an object by its kind or class and
 * hand it to a helper for that class, with a table of default sprites as the last resort. Objects
 * are only read here, and an empty name stands for no sprite. The position functions share one
 * corner calculation, which keeps the two directions inverse to each other.
 */
#include "common/MiniMap.h"

#include "common/SceneChecks.h"
#include "engine/cameras/Camera.h"
#include "features/friends/FriendData.h"
#include "features/home_land/HomeLandData.h"
#include "features/team/TeamTools.h"
#include "features/town/minimap/MiniMapModule.h"
#include "queries/TableSceneBlo.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/objects/Resource.h"
#include "ui/pages/PageManager.h"

using Kind = SceneObjectType;

namespace {
// The marker on the map and the icon in the entity list can differ for the same object, so they
// are kept as a pair.
struct Sprites {
  std::string_view onMap, inList;
};
constexpr Sprites plainNpc{"UI_map_icon_npc", "UI_map_npc_duihua"};

Sprites SpritesOf(msg::NpcType type) {
  using enum msg::NpcType;
  static constexpr std::pair<msg::NpcType, Sprites> trades[] = {
      {SHOP, {"UI_map_icon_zahuopu", "UI_map_icon_zahuopu"}},
      {SMELTING, {"UI_map_icon_taofa", "UI_map_icon_tiejiangpu"}},
      {MEDICINE, {"UI_map_icon_yisheng", "UI_map_icon_yisheng"}},
      {COOKING, {"UI_map_icon_shipinpu", "UI_map_icon_shipinpu"}},
      {DAILY_TASK_PERSON_NPC, {"UI_map_icon_ricahng", "UI_map_icon_ricahng"}},
      {DAILY_TASK_TEAM_NPC, {"UI_map_icon_ricahng", "UI_map_icon_ricahng"}},
  };
  for (const auto& [trade, sprites] : trades) {
    if (trade == type) return sprites;
  }
  return plainNpc;
}

Sprites SpritesOf(const Npc& npc) {
  constexpr std::string_view offers = "UI_map_npc_lingjiangli", waits = "UI_map_npc_jierenwu";
  // The order must follow TaskMark from the value 1 on, with three entries to each kind of task. A
  // mark of 4 gives index 3, the first of the side tasks.
  static constexpr Sprites marks[] = {
      {"UI_map_icon_tanhao_red", offers},    {plainNpc.onMap, waits}, {"UI_map_icon_wenhao_red", waits},     // main
      {"UI_map_icon_tanhao_yellow", offers}, {plainNpc.onMap, waits}, {"UI_map_icon_wenhao_yellow", waits},  // side
      {"UI_map_icon_tanhao_blue", offers},   {plainNpc.onMap, waits}, {"UI_map_icon_wenhao_blue", waits},    // daily
  };
  if (npc.taskMark == TaskMark::None) return SpritesOf(npc.npcType);
  const Sprites* marked = At(marks, std::to_underlying(npc.taskMark) - 1);
  // A mark beyond the table shows nothing on the map but keeps the plain icon in the list.
  return marked ? *marked : Sprites{"", plainNpc.inList};
}

std::string_view SpriteOf(const Resource& resource) {
  // Indexed by resource type less 1. The numbers in the names do not follow that order: type 3 has
  // picture 04 and type 4 has 03.
  static constexpr std::string_view sprites[] = {"UI_map_icon_caiji_01", "UI_map_icon_caiji_02", "UI_map_icon_caiji_04",
                                                 "UI_map_icon_caiji_03"};
  const auto* sprite = At(sprites, std::to_underlying(resource.resourceType) - 1);
  return sprite ? *sprite : "";
}

std::string_view SpriteOf(const Monster& monster) {
  const auto& ai = monster.M_AI_Data;
  // Tested before the boss, so a monster that poses as an NPC never shows a boss icon.
  if (ai && ai->isNpc) return plainNpc.onMap;
  // Without AI data a monster is drawn as an ordinary one, whatever its type.
  const bool isBoss = ai && (ai->showBossEffect || monster.MsType == msg::MonsterType::BOUNTY_HUNT_BOSS);
  return isBoss ? "UI_zhujiemian_item_boss" : "UI_map_icon_hongming";
}

std::string_view SpriteOfPlayer(const GameObj& player) {
  if (player.IsHostPlayer()) return "UI_map_icon_ziji_s";
  // The order decides where several apply: a team member who is also an enemy is shown as an
  // enemy.
  const Contacter* contact = FriendData::GetContacter(player.GUID);
  if (contact && contact->IsInEnemy()) return "UI_wmap_dian";
  return TeamTools::GetPlayerDataInTeam(player.GUID) ? "UI_map_icon_duiwu" : "UI_map_icon_play";
}

bool IsPerson(Kind kind) { return kind == Kind::Player || kind == Kind::SuccorRobot || kind == Kind::TeamBoss; }

// The origin in the table is the middle of the map, so half the size is taken off to reach the
// lowest corner. An origin of (100, 50) and a size of 400 by 300 give (-100, -100), and the scene
// point x 0, z 0 then lies at (100, 100) on the map.
Vec2 CornerOf(const TableSceneClient& scene) {
  return {scene.minimapOriginX - scene.mapSizeX / 2, scene.minimapOriginY - scene.mapSizeZ / 2};
}

std::string HomeLandPicture(int sceneId) {
  std::vector<std::string> pictures;
  TableSceneBlo::GetMiniMapGroup(sceneId, pictures);
  // Fewer than three pictures give an empty name, which keeps the index below in range.
  if (pictures.size() < 3) return "";
  const int level = HomeLandData::Instance().HomeLobbyLevel();
  // Levels up to 2 take the first picture, 3 and 4 the second, and 5 or more the third.
  return pictures[level < 3 ? 0 : level < 5 ? 1 : 2];
}
}

Vec2 CommonMethod::ScenePosToMiniMapDisplayPos(int sceneId, Vec3 position) {
  const auto* scene = TableSceneBlo::GetTableSceneClient(sceneId);
  // The height is dropped, as the map's second axis is the scene's z.
  return scene ? Vec2{position.x, position.z} - CornerOf(*scene) : Vec2();
}

Vec3 CommonMethod::MiniMapDisplayPosToScenePos(int sceneId, Vec2 displayPos) {
  const auto* scene = TableSceneBlo::GetTableSceneClient(sceneId);
  if (!scene) return {};
  const Vec2 ground = displayPos + CornerOf(*scene);
  // The height cannot be won back from the map and is set to 0, so callers that need the ground
  // must find it themselves.
  return {ground.x, 0, ground.y};
}

Vec3 CommonMethod::WorldPosToUI(const Camera& camera, Vec3 position) {
  const Node* ui = FindTag("UICamera");
  const Camera* uiCamera = ui ? ui->Get<Camera>() : nullptr;
  // The viewport is the measure both cameras share: the point goes from the scene into the view of
  // the first camera, and from there into the world of the UI camera.
  return uiCamera ? uiCamera->ViewportToWorld(camera.WorldToViewport(position)) : Vec3();
}

std::string CommonMethod::GetMiniMapName(int sceneType, int sceneId, const TableSceneClient& scene) {
  return sceneType == msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND ? HomeLandPicture(sceneId) : std::string(scene.miniMap);
}

std::string CommonMethod::GetBigMapName(int sceneType, int sceneId, const TableSceneClient& scene) {
  return sceneType == msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND ? HomeLandPicture(sceneId) : std::string(scene.bigMap);
}

std::string_view CommonMethod::GetMiniMapObjSpriteName(const GameObj* object) {
  if (!object) return "";
  // IsPerson does not cover KraPlayer, so it is added for this function alone.
  if (IsPerson(object->ObjType) || object->ObjType == Kind::KraPlayer) return SpriteOfPlayer(*object);
  if (const auto* monster = dynamic_cast<const Monster*>(object)) return SpriteOf(*monster);
  if (const auto* npc = dynamic_cast<const Npc*>(object)) return SpritesOf(*npc).onMap;
  if (const auto* resource = dynamic_cast<const Resource*>(object)) return SpriteOf(*resource);
  // The default table has no entry for KraMonster, so it borrows the one for monsters.
  return GetMiniMapDefaultSprite(object->ObjType == Kind::KraMonster ? Kind::Monster : object->ObjType);
}

std::string_view CommonMethod::GetMiniMapEntityListSpriteName(const GameObj* object) {
  if (!object) return "";
  // Monsters are caught here by kind, so bosses get the same list icon as the others.
  if (IsPerson(object->ObjType) || object->ObjType == Kind::Monster) return plainNpc.inList;
  if (const auto* npc = dynamic_cast<const Npc*>(object)) return SpritesOf(*npc).inList;
  if (const auto* resource = dynamic_cast<const Resource*>(object)) return SpriteOf(*resource);
  // Of the remaining kinds only the chest has an icon in the list.
  return object->ObjType == Kind::CopyBox ? GetMiniMapDefaultSprite(Kind::CopyBox) : "";
}

std::string_view CommonMethod::GetMiniMapDefaultSprite(SceneObjectType type) {
  switch (type) {
    case Kind::Monster: return "UI_map_icon_hongming";
    case Kind::Npc: return plainNpc.onMap;
    case Kind::Trans: return "UI_map_icon_chuansong";
    case Kind::Resources: return "UI_map_icon_caiji_01";
    case Kind::CopyBox: return "UI_zhujiemian_item_baoxiang";
    default: return IsPerson(type) ? "UI_wmap_dian" : "";
  }
}

// From high to low the values run: the player's own unit 1000, NPCs with a task mark 603, other
// NPCs 602, passages 601, bosses 600, other persons 500, and the rest 0. A new kind needs a value
// that keeps this order.
int CommonMethod::GetMiniMapObjDepth(const GameObj* object) {
  if (!object) return 0;
  if (IsPerson(object->ObjType)) return object->IsHostPlayer() ? 1000 : 500;
  if (const auto* monster = dynamic_cast<const Monster*>(object)) return IsBossGameObj(*monster) ? 600 : 0;
  if (const auto* npc = dynamic_cast<const Npc*>(object)) return npc->taskMark == TaskMark::None ? 602 : 603;
  return object->ObjType == Kind::Trans ? 601 : 0;
}

float CommonMethod::GetMiniMapObjScale(const GameObj* object) {
  // The cast of a null object gives null, so no object has the scale 1.
  const auto* npc = dynamic_cast<const Npc*>(object);
  return npc && npc->npcType != msg::NpcType::TYPE_NONE ? 0.75f : 1;
}

int CommonMethod::GetMiniMapCount() {
  const auto* map = MiniMapModule::Find();
  return map ? map->GetEntityCount() : 0;
}

void CommonMethod::ClearMiniMap() {
  if (auto* map = MiniMapModule::Find()) map->RemoveAllEntities();
}

void CommonMethod::HideMiniMap() {
  if (auto* map = MiniMapModule::Find()) map->Hide();
}

/*
 * Ties a scene node to the level record it was made from. Start0 registers the node under the
 * record's id, SetUnit lends an NPC wider visibility, and GetData writes the present state back
 * into that same record. The destructor returns what the other two took: the NPC's old flag and
 * the registration.
 */
#include "scene/level/SceneObj.h"

#include "scene/level/GameBoxManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/SceneManager.h"
#include "tables/TableSceneClient.h"

void SceneObj::Start0() {
  // m_id is filled when registration succeeds; a node that was turned down keeps it empty and so
  // unregisters nothing later.
  if (MainSceneDataManager::Instance().RegisterObject(m_object_id, node)) m_id = m_object_id;
  node.SetActive(m_visible);
  node.SetLayer(layers::SceneObj);
}

void SceneObj::SetUnit(GameObj& unit) {
  gameObj = unit;
  if (!dynamic_cast<Npc*>(&unit)) return;
  const auto& scene = SceneManager::Instance().currentScene;
  const bool isCulled = scene && scene->SceneData && scene->SceneData->sceneEventNPCCull == 1;
  // With no scene or no row, isCulled is false and the NPC becomes always shown; the flag it had
  // before is kept for the destructor.
  m_savedFields_isAlwaysShow = std::exchange(unit.isAlwaysShow, unit.isAlwaysShow || !isCulled);
}

// Not `OnDestroy`, which a node that was never shown does not get. The id may have passed to another node by now.
SceneObj::~SceneObj() {
  if (auto* npc = dynamic_cast<Npc*>(gameObj.Get())) npc->isAlwaysShow = m_savedFields_isAlwaysShow;
  auto* level = IfMade<MainSceneDataManager>();
  if (level && !m_id.empty() && !level->FindSceneObject(m_id)) level->UnregisterObject(m_id);
}

// Where a story may have put it. Some records say their turn in angles, and some doors belong where they were made.
static bool FollowsItsNode(const ObjectData& record) {
  const auto* door = dynamic_cast<const DoorData*>(&record);
  using enum SceneObjType;
  const auto kinds = {Resources, Box, Area, Camera, PathNode, DamageArea, DamageAreaSpawn, ScanningUnit};
  return door ? !door->useDefultOffset : std::ranges::count(kinds, record.objectType) > 0;
}

std::shared_ptr<ObjectData> SceneObj::GetData() const {
  if (!orignalData) return nullptr;
  // The record is shared and changed in place, so other holders of the pointer see the new values
  // too.
  orignalData->visible = node.Active();
  if (FollowsItsNode(*orignalData)) {
    orignalData->SetPosition(node.LocalPosition());
    orignalData->SetRotation(node.Forward(), orignalData->Scale());
  }
  if (const auto* box = dynamic_cast<const CopyBox*>(gameObj.Get())) {
    static_cast<BoxData&>(*orignalData).isOpen = box->boxData.curBoxState == BoxState::Open;
  }
  const auto* monster = dynamic_cast<const Monster*>(gameObj.Get());
  auto* unit = dynamic_cast<UnitData*>(orignalData.get());
  if (monster && monster->M_AI_Data && unit) {
    const MonsterAIData0& ai = *monster->M_AI_Data;
    // With defultOffset set, the place it was born is reported, however far it has walked since.
    unit->SetPosition(ai.defultOffset ? ai.bornPosition : monster->Position());
    unit->SetRotation(ai.defultOffset ? ai.defultRote : monster->Direction(), ai.scale);
    // Just the MonsterAISettings part is overwritten; what MonsterAIInfo adds to it, such as the
    // path, stays as recorded.
    static_cast<MonsterAISettings&>(unit->unitExtrInfo) = ai;
  }
  return orignalData;
}

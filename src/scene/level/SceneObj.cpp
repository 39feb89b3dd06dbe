#include "scene/level/SceneObj.h"

#include "scene/level/GameBoxManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/objects/Monster.h"

void SceneObj::Start0() {
  if (MainSceneDataManager::Instance().RegisterObject(m_object_id, node)) m_id = m_object_id;
  node.SetActive(m_visible);
  node.SetLayer(layers::SceneObj);
}

// Not `OnDestroy`, which a node that was never shown does not get. The id may have passed to another node by now.
SceneObj::~SceneObj() {
  auto* level = IfMade<MainSceneDataManager>();
  if (level && !m_id.empty() && !level->FindSceneObject(m_id)) level->UnregisterObject(m_id);
}

std::shared_ptr<ObjectData> SceneObj::GetData() const {
  if (!orignalData) return nullptr;
  orignalData->visible = node.Active();
  if (const auto* box = dynamic_cast<const CopyBox*>(gameObj.Get())) {
    static_cast<BoxData&>(*orignalData).isOpen = box->boxData.curBoxState == BoxState::Open;
  }
  const auto* monster = dynamic_cast<const Monster*>(gameObj.Get());
  auto* unit = dynamic_cast<UnitData*>(orignalData.get());
  if (monster && monster->M_AI_Data && unit) {
    unit->SetPosition(monster->Position());
    unit->SetRotation(monster->Direction(), unit->Scale());
    static_cast<MonsterAISettings&>(unit->unitExtrInfo) = *monster->M_AI_Data;
  }
  return orignalData;
}

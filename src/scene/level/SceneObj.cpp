#include "scene/level/SceneObj.h"

#include "scene/level/MainSceneDataManager.h"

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
  NOT_BUILT("the record of a node as it stands now; keeping a story's NPC in sight");
  return orignalData;
}

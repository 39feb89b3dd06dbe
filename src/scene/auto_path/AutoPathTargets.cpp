#include "scene/auto_path/AutoPathTargets.h"

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromPoint(int sceneId, int lineId, Vec3 position) {
  auto target = std::make_shared<AutoPathTarget_Point>();
  target->sceneId = sceneId;
  target->lineId = lineId;
  target->position = position;
  return target;
}

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromSceneArea(int sceneAreaId) {
  auto target = std::make_shared<AutoPathTarget_SceneArea>();
  target->sceneAreaId = sceneAreaId;
  return target;
}

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromNpc(int npcId) {
  auto target = std::make_shared<AutoPathTarget_Npc>();
  target->npcId = npcId;
  return target;
}

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromGenericGameObj(int64_t objGuid, int fallbackSceneAreaId,
                                                                    int lineId) {
  auto target = std::make_shared<AutoPathTarget_GenericGameObj>();
  target->objGuid = objGuid;
  target->fallbackSceneAreaId = fallbackSceneAreaId;
  target->lineId = lineId;
  return target;
}

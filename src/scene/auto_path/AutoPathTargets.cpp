/*
 * Builds the targets of auto-path trips and writes them out as text. Each factory fills in the
 * fields its caller knows and leaves the others at their defaults, which the resolvers read as
 * "none" or "any". Apart from the scene of a monster's area, nothing is looked up here, so a wrong
 * id shows only when the target is resolved. `ToString` frames the text that each type gives of
 * its own fields.
 */
#include "scene/auto_path/AutoPathTargets.h"

#include "base/EnumText.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/ScenePosition.h"

std::string AutoPathTarget::ToString() const {
  const auto fallback = fmt::format(", fallbackSceneAreaId='{}'", fallbackSceneAreaId);
  // Relies on the enum's order: `Point`, `SceneArea` and `TransferPoint` come before `Npc` and are
  // written without a fallback area. An NPC target for 12 reads `npcId='12'`, followed by its
  // fallback.
  return fmt::format("([{}]: {}{})", text::NameOf(type), FieldsText(), type >= AutoPathTargetType::Npc ? fallback : "");
}

std::string AutoPathTarget_Point::FieldsText() const {
  // The position is rounded to one decimal, so 3.14 reads 3.1, and the line is not written.
  return fmt::format("sceneId='{}', position='{}'", sceneId, ScenePosition::TextOf(position));
}
std::string AutoPathTarget_SceneArea::FieldsText() const { return fmt::format("sceneAreaId='{}'", sceneAreaId); }
std::string AutoPathTarget_TransferPoint::FieldsText() const { return fmt::format("transferId='{}'", transferId); }
std::string AutoPathTarget_Npc::FieldsText() const { return fmt::format("npcId='{}'", npcId); }
std::string AutoPathTarget_Monster::FieldsText() const {
  return fmt::format("sceneId='{}', monsterId='{}', monsterGuid='{}'", sceneId, monsterId, monsterGuid);
}
std::string AutoPathTarget_Resource::FieldsText() const {
  return fmt::format("resourceId='{}', resourceDetailId='{}', resourceGuid='{}'", resourceId, resourceDetailId,
                     resourceGuid);
}
std::string AutoPathTarget_InteractiveObj::FieldsText() const {
  return fmt::format("interactiveObjId='{}', interactiveObjDetailId='{}'", interactiveObjId, interactiveObjDetailId);
}
std::string AutoPathTarget_GenericGameObj::FieldsText() const { return fmt::format("objGuid='{}'", objGuid); }

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromPoint(int sceneId, Vec3 position) {
  // `InvalidTableId` as the line leaves the choice of line open.
  return FromPoint(sceneId, AutoPathConsts::InvalidTableId, position);
}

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

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromTransferPoint(int transferId) {
  auto target = std::make_shared<AutoPathTarget_TransferPoint>();
  target->transferId = transferId;
  return target;
}

// Gets no fallback area, as the resolver takes the area from the NPC's table row.
std::shared_ptr<AutoPathTarget> AutoPathTargets::FromNpc(int npcId) {
  auto target = std::make_shared<AutoPathTarget_Npc>();
  target->npcId = npcId;
  return target;
}

// Stands for this one monster. Scene and fallback area stay unset, so the resolver finds no
// successor when it is gone.
std::shared_ptr<AutoPathTarget> AutoPathTargets::FromMonster(int64_t monsterGuid) {
  auto target = std::make_shared<AutoPathTarget_Monster>();
  target->monsterGuid = monsterGuid;
  return target;
}

std::shared_ptr<AutoPathTarget> AutoPathTargets::FromMonster(int monsterId, int sceneAreaId) {
  auto target = std::make_shared<AutoPathTarget_Monster>();
  // An unknown area leaves the scene at `InvalidTableId`, and the resolver then chooses no
  // monster, as that is not the player's scene. The GUID is filled in once the resolver has chosen
  // one.
  if (const auto* area = TableSceneBlo::GetTableSceneAreaById(sceneAreaId)) target->sceneId = area->sceneId;
  target->monsterId = monsterId;
  target->fallbackSceneAreaId = sceneAreaId;
  return target;
}

// Names no object yet: the resolver picks a resource around the area and stores its GUID. With
// `InvalidTableId` as detail id it takes the nearest one of any kind.
std::shared_ptr<AutoPathTarget> AutoPathTargets::FromResource(int resourceId, int resourceDetailId, int sceneAreaId) {
  auto target = std::make_shared<AutoPathTarget_Resource>();
  target->resourceId = resourceId;
  target->resourceDetailId = resourceDetailId;
  target->fallbackSceneAreaId = sceneAreaId;
  return target;
}

// The detail id stays unset, so once this resource is gone the nearest of any kind around the
// fallback area may take its place.
std::shared_ptr<AutoPathTarget> AutoPathTargets::FromResource(int64_t resourceGuid, int fallbackSceneAreaId) {
  auto target = std::make_shared<AutoPathTarget_Resource>();
  target->resourceGuid = resourceGuid;
  target->fallbackSceneAreaId = fallbackSceneAreaId;
  return target;
}

// The resolver finds both the object and its row by `interactiveObjId`, not by the detail id.
std::shared_ptr<AutoPathTarget> AutoPathTargets::FromInteractiveObj(int interactiveObjId, int interactiveObjDetailId,
                                                                    int fallbackSceneAreaId) {
  auto target = std::make_shared<AutoPathTarget_InteractiveObj>();
  target->interactiveObjId = interactiveObjId;
  target->interactiveObjDetailId = interactiveObjDetailId;
  target->fallbackSceneAreaId = fallbackSceneAreaId;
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

/*
 * Shows an interactive object by its state and sends the request to open it. Open leaves the state
 * as it is; the look changes when SetState is called.
 */
#include "scene/objects/GameInteractiveObjManager.h"

#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneInteractiveBlo.h"
#include "ui/boxes/Confirm.h"

void InteractiveObj::Init(const InteractiveObjParam& param) {
  GameObj::Init(param);
  // Must come before SetState, which finds the row by ObjId.
  ObjId = param.ObjId;
  SetState(param.state);
  const auto* row = TableSceneInteractiveBlo::GetTableSceneInteractiveById(ObjId);
  if (!row) return;
  ObjName = row->name;
  SetLook(ModelLook::OfScriptable(ModelId = row->modelId).Scaled(row->modelScale));
}

void InteractiveObj::SetState(int value) {
  state = value;
  const auto* row = TableSceneInteractiveBlo::GetTableSceneInteractiveById(ObjId);
  // Without a row the name is empty and the effect stays untouched.
  ChangeIdleStateAnimator(row && state != 0 ? row->openAniName : "");
  if (row) SetEffect(state != 0 ? row->openEffectId : row->effectId);
}

void InteractiveObj::Open() const {
  if (state != 0) return Tip(T("Scene_ChestIsEmpty"));
  Tell(msg::CSSceneOpenChest{.guid = GUID});
}

#include "scene/objects/GameTpManager.h"

#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneTransformTableBlo.h"

void TransferPoint::Init(const TransferPointParam& param) {
  GameObj::Init(param);
  transferId = param.transferId;
  row = TableSceneTransformTableBlo::GetPointDataById(transferId);
  if (!row) return;
  ObjName = row->name;
  ShowOnMap = row->showOnMap;
  SetLook(ModelLook::OfScriptable(ModelId = row->modelId));
}

bool TransferPoint::Contains(const GameObj& object) const {
  return row && GroundDistanceTo(object.Position()) <= static_cast<float>(row->transformRadius);
}

void TransferPoint::OnPlayerEnter() {
  NOT_BUILT("what a transfer point demands, asks and plays before it is used");
  Use();
}

void TransferPoint::Use() {
  if (!std::exchange(isBusy, true)) Tell(msg::CSTransferPoint{.guid = GUID});
}

/*
 * Describes a chest from a level record or a table row, sets it up in the scene and opens it.
 */
#include "scene/level/GameBoxManager.h"

#include "assets/AssetPrefixes.h"
#include "queries/TableScriptableModelBlo.h"
#include "scene/level/ObjectData.h"
#include "tables/TableRaidRunMapBox.h"
#include "ui/widgets/Spawn.h"

CopyBoxData::CopyBoxData(const BoxData& record)
    : curBoxState(record.isOpen ? BoxState::Open : BoxState::Close),
      boxRes(FieldOr(TableScriptableModelBlo::GetModelDataById(record.modelId), &TableScriptableModel::ModelResPath,
                     "baoxiang_obj_901_model")),
      openEffectRes(FieldOr(tableRaidRunMapBoxDao.GetById(record.serverId), &TableRaidRunMapBox::BoxEffect1, "")),
      boxDirection(record.Forward()),
      boxPosition(record.Position()),
      boxId(record.serverId),
      boxModelResId(record.modelId) {}

// A row gives only the two resources; state, place and ids keep their defaults.
CopyBoxData::CopyBoxData(const TableRaidRunMapBox& row) : boxRes(row.BoxRes), openEffectRes(row.BoxEffect1) {}

void CopyBox::Init(const BoxParam& param) {
  GameObj::Init(param);
  boxData = param.boxData;
  // The state in the parameter wins over the one copied with the data.
  boxData.curBoxState = param.boxState;
  ModelId = boxData.boxModelResId;
  SetDirection(boxData.boxDirection);
  SetLook(ModelLook::OfSimpleModel(param.boxRes));
}

void CopyBox::Open() {
  // From here on a click in the run map sends no request, as that asks for a closed chest.
  boxData.curBoxState = BoxState::Open;
  PlayOpenBox("open");
  if (!boxData.openEffectRes.empty()) Spawn(AssetPrefixes::particlePrefix + boxData.openEffectRes, Root());
}

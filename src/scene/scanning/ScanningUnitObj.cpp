/*
 * Carries a searchlight's settings between the placed object and its data record. Record gathers
 * them, InitScanningData writes them back, and OnCreate feeds a new record to the preview unit. A
 * setting must appear in both directions, or it is lost on the way through a record.
 */
#include "scene/scanning/ScanningUnitObj.h"

#include "engine/templates/Class.h"

static Class<ScanningUnitObj> scanningUnitObjEntry{"ScanningUnitObj"};

void ScanningUnitObj::OnCreate() {
  if (!helpCom) return;
  helpCom->InitScanningData(*Record());
  // Must come second, because InitScanningData leaves the unit switched off.
  helpCom->StartScanning();
}

std::shared_ptr<ScanningUnitData> ScanningUnitObj::Record() const {
  auto data = RecordOf<ScanningUnitData>(node, node.Euler());
  data->Root = StoredTransformOf(Root);
  data->EffectRoot = StoredTransformOf(effectTransformOffset);
  data->BoxRoot = StoredTransformOf(boxTransformOffset);
  data->EffectPianRoot = StoredTransformOf(effectPianTransformOffset);
  // Stored as the plain number of the enumerator and cast back in InitScanningData, so reordering
  // ScanningType would change what existing records mean.
  data->ScanningType = std::to_underlying(*scanningType);
  data->startForward = StartForward;
  data->endForward = EndForward;
  data->scanningInterval = scanningInterval;
  data->scanningSpeed = scanningSpeed;
  data->EffectPath = EffectPath;
  data->EffectPianPath = EffectPianPath;
  return data;
}

void ScanningUnitObj::InitScanningData(const ScanningUnitData& originData) {
  InitTranformFromOrigion(Root, originData.Root);
  InitTranformFromOrigion(effectTransformOffset, originData.EffectRoot);
  InitTranformFromOrigion(boxTransformOffset, originData.BoxRoot);
  InitTranformFromOrigion(effectPianTransformOffset, originData.EffectPianRoot);
  scanningType = static_cast<ScanningType>(originData.ScanningType);
  StartForward = originData.startForward;
  EndForward = originData.endForward;
  scanningInterval = originData.scanningInterval;
  scanningSpeed = originData.scanningSpeed;
  EffectPath = originData.EffectPath;
  EffectPianPath = originData.EffectPianPath;
}

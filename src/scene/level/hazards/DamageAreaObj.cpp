#include "scene/level/hazards/DamageAreaObj.h"

#include "engine/space/Collider.h"
#include "engine/templates/Class.h"

namespace {
Class<DamageAreaObj> damageAreaObjEntry{"DamageAreaObj"};
Class<DamageAreaSpawnObj> damageAreaSpawnObjEntry{"DamageAreaSpawnObj"};

void FindOrMakeChild(Handle<Node>& child, Node& parent, const std::string& name) {
  if (!child) child = parent.Find(name);
  if (!child) child = MakeNode(name, &parent);
}

template <class Data>
void ExportBoxSize(const Node& node, Data& data) {
  const auto* box = node.Get<BoxCollider>();
  if (box) std::tie(data.size_x, data.size_y, data.size_z) = std::tie(box->Size().x, box->Size().y, box->Size().z);
}
}

void DamageAreaObj::OnCreate() {
  FindOrMakeChild(FrequencyEffectRoot, node, "FrequeneEffectRoot");
  FindOrMakeChild(warningAnimRoot, node, "WarringEffectRoot");
}

void DamageAreaObj::Init(const DamageAreaData& record) {
  node.GetOrAdd<BoxCollider>().SetSize({record.size_x, record.size_y, record.size_z});
  objectVisible = record.visible;
  Circle = record.areaType == DamageAreaType::CircleDamageArea;
  radius = record.Radius;
  lifeSpan = record.lifeSpan;
  warningFrameTime = record.warningFrameTime;
  areaDamageEnableTime = record.areaDamageEnableTime;
  areaDamageEnableInteral = record.areaDamageEnableInteral;
  buffId = record.buffId;
  warningFrameEffectId = record.warningFrameEffectId;
  SimpleEffectId = record.SimpleModelId;
  FrequencyEffectId = record.FrequencyEffectId;
  isLocalEffect = record.isLocalEffect;
  DisplayFrequency = record.DisplayFrequency;
  OnCreate();
  InitTranformFromOrigion(FrequencyEffectRoot, record.FrequencyEffectRoot, isLocalEffect);
  InitTranformFromOrigion(warningAnimRoot, record.WarningEffectRoot, isLocalEffect);
}

std::shared_ptr<ObjectData> DamageAreaObj::GetObjectData() const {
  const auto stored = [this](const Node* root) {
    StoredTransform pose = StoredTransformOf(root);
    if (root && isLocalEffect) pose.worldPos = root->LocalPosition();
    return pose;
  };
  auto data = RecordOf<DamageAreaData>(node, node.Forward());
  ExportBoxSize(node, *data);
  data->visible = objectVisible;
  data->areaType = Circle ? DamageAreaType::CircleDamageArea : DamageAreaType::Rectangular;
  data->Radius = radius;
  data->lifeSpan = lifeSpan;
  data->warningFrameTime = warningFrameTime;
  data->areaDamageEnableTime = areaDamageEnableTime;
  data->areaDamageEnableInteral = areaDamageEnableInteral;
  data->buffId = buffId;
  data->warningFrameEffectId = warningFrameEffectId;
  data->SimpleModelId = SimpleEffectId;
  data->FrequencyEffectId = FrequencyEffectId;
  data->isLocalEffect = isLocalEffect;
  data->DisplayFrequency = DisplayFrequency;
  data->FrequencyEffectRoot = stored(FrequencyEffectRoot);
  data->WarningEffectRoot = stored(warningAnimRoot);
  return data;
}

void DamageAreaSpawnObj::Init(DamageAreaObj* prefab, const DamageAreaSpawnData& record) {
  node.GetOrAdd<BoxCollider>().SetSize({record.size_x, record.size_y, record.size_z});
  damageAreaPrefab = prefab;
  objectVisible = record.visible;
  spawnCount = record.spawnCount;
  circleRange = record.circleRange;
  intervalTime = record.intervalTime;
  startRectValue = record.startRectValue;
  endRectValue = record.EndRectValue;
}

std::shared_ptr<ObjectData> DamageAreaSpawnObj::GetObjectData() const {
  auto data = RecordOf<DamageAreaSpawnData>(node, node.Forward());
  ExportBoxSize(node, *data);
  if (damageAreaPrefab) data->damageModel = std::static_pointer_cast<DamageAreaData>(damageAreaPrefab->GetObjectData());
  data->visible = objectVisible;
  data->spawnCount = spawnCount;
  data->circleRange = circleRange;
  data->intervalTime = intervalTime;
  data->startRectValue = startRectValue;
  data->EndRectValue = endRectValue;
  return data;
}

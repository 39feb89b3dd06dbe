/*
 * Carries damage areas and their spawners between the records of a level and the components on its
 * nodes. `Init` writes a record into a component and its box collider, and `GetObjectData` builds
 * a record from them again. Both directions go through one list of field pairs, `ShareArea` or
 * `ShareSpawns`, and the `copy` handed in decides which side is written. A spawner's record also
 * holds the record of its prefab.
 */
#include "scene/level/hazards/DamageAreaObj.h"

#include "engine/space/Collider.h"
#include "engine/templates/Class.h"

namespace {
Class<DamageAreaObj> damageAreaObjEntry{"DamageAreaObj"};
Class<DamageAreaSpawnObj> damageAreaSpawnObjEntry{"DamageAreaSpawnObj"};

// A handle that is already set is kept, then a child of that name is taken, and only then is one
// made, so repeated calls add no second child.
void FindOrMakeChild(Handle<Node>& child, Node& parent, const std::string& name) {
  if (!child) child = parent.Find(name);
  if (!child) child = MakeNode(name, &parent);
}

template <class Data>
void ExportBoxSize(const Node& node, Data& data) {
  const auto* box = node.Get<BoxCollider>();
  // Without a box collider the sizes keep the record's defaults.
  if (box) std::tie(data.size_x, data.size_y, data.size_z) = std::tie(box->Size().x, box->Size().y, box->Size().z);
}

// A new field needs only its pair here to be both loaded and saved. A pair missing here is lost
// both ways.
void ShareArea(auto& marker, auto& record, auto copy) {
  copy(marker.objectVisible, record.visible);
  copy(marker.radius, record.Radius);
  copy(marker.lifeSpan, record.lifeSpan);
  copy(marker.warningFrameTime, record.warningFrameTime);
  copy(marker.areaDamageEnableTime, record.areaDamageEnableTime);
  copy(marker.areaDamageEnableInteral, record.areaDamageEnableInteral);
  copy(marker.buffId, record.buffId);
  copy(marker.warningFrameEffectId, record.warningFrameEffectId);
  // The two sides name this field differently.
  copy(marker.SimpleEffectId, record.SimpleModelId);
  copy(marker.FrequencyEffectId, record.FrequencyEffectId);
  copy(marker.isLocalEffect, record.isLocalEffect);
  copy(marker.DisplayFrequency, record.DisplayFrequency);
}

void ShareSpawns(auto& marker, auto& record, auto copy) {
  copy(marker.objectVisible, record.visible);
  copy(marker.spawnCount, record.spawnCount);
  copy(marker.circleRange, record.circleRange);
  copy(marker.intervalTime, record.intervalTime);
  copy(marker.startRectValue, record.startRectValue);
  copy(marker.endRectValue, record.EndRectValue);
}
}

void DamageAreaObj::OnCreate() {
  FindOrMakeChild(FrequencyEffectRoot, node, "FrequeneEffectRoot");
  FindOrMakeChild(warningAnimRoot, node, "WarringEffectRoot");
}

void DamageAreaObj::Init(const DamageAreaData& record) {
  node.GetOrAdd<BoxCollider>().SetSize({record.size_x, record.size_y, record.size_z});
  ShareArea(*this, record, TakeOver);
  Circle = record.areaType == DamageAreaType::CircleDamageArea;
  // Makes sure that both roots exist before they are placed, even if `Init` comes before the
  // engine's own call.
  OnCreate();
  // `isLocalEffect` has been taken from the record by now, and it decides how the stored poses are
  // read.
  InitTranformFromOrigion(FrequencyEffectRoot, record.FrequencyEffectRoot, isLocalEffect);
  InitTranformFromOrigion(warningAnimRoot, record.WarningEffectRoot, isLocalEffect);
}

std::shared_ptr<ObjectData> DamageAreaObj::GetObjectData() const {
  const auto stored = [this](const Node* root) {
    StoredTransform pose = StoredTransformOf(root);
    // For local effects `worldPos` holds the position relative to the parent, so the flag and the
    // pose have to be saved together.
    if (root && isLocalEffect) pose.worldPos = root->LocalPosition();
    return pose;
  };
  auto data = RecordOf<DamageAreaData>(node, node.Forward());
  ExportBoxSize(node, *data);
  ShareArea(*this, *data, HandOut);
  data->areaType = Circle ? DamageAreaType::CircleDamageArea : DamageAreaType::Rectangular;
  data->FrequencyEffectRoot = stored(FrequencyEffectRoot);
  data->WarningEffectRoot = stored(warningAnimRoot);
  return data;
}

void DamageAreaSpawnObj::Init(DamageAreaObj* prefab, const DamageAreaSpawnData& record) {
  node.GetOrAdd<BoxCollider>().SetSize({record.size_x, record.size_y, record.size_z});
  damageAreaPrefab = prefab;
  ShareSpawns(*this, record, TakeOver);
}

std::shared_ptr<ObjectData> DamageAreaSpawnObj::GetObjectData() const {
  auto data = RecordOf<DamageAreaSpawnData>(node, node.Forward());
  ExportBoxSize(node, *data);
  // The cast holds because `DamageAreaObj::GetObjectData` makes a `DamageAreaData`. Without a
  // prefab the record gets no model.
  if (damageAreaPrefab) data->damageModel = std::static_pointer_cast<DamageAreaData>(damageAreaPrefab->GetObjectData());
  ShareSpawns(*this, *data, HandOut);
  return data;
}

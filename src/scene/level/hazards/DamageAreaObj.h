/*
 * Holds the settings of damage areas and of the spawners that refer to them, in two components
 * that can each be filled from a record and written back to one. `Init` loads, `GetObjectData`
 * saves, and the sizes have no setting here because they stay in the collider.
 */
#pragma once
#include "scene/level/BaseObj.h"

// What designers put on nodes to place a level's damage areas. The node's box collider gives the size.

class DamageAreaObj : public BaseObj {
 public:
  // `Circle` stands for the record's `areaType`: true is a circular area, false a rectangular one.
  Setting<bool> objectVisible{this, "objectVisible"}, Circle{this, "Circle", true};
  Setting<float> radius{this, "radius"}, lifeSpan{this, "lifeSpan"}, warningFrameTime{this, "warningFrameTime"};
  Setting<float> areaDamageEnableTime{this, "areaDamageEnableTime"};
  Setting<float> areaDamageEnableInteral{this, "areaDamageEnableInteral"};
  Setting<int> buffId{this, "buffId"}, warningFrameEffectId{this, "warningFrameEffectId"};
  Setting<int> SimpleEffectId{this, "SimpleEffectId"}, FrequencyEffectId{this, "FrequencyEffectId"};
  Setting<bool> isLocalEffect{this, "isLocalEffect"}, DisplayFrequency{this, "DisplayFrequency"};
  // Child nodes that `OnCreate` finds or makes, unless they are already set.
  Handle<Node> warningAnimRoot, FrequencyEffectRoot;

  void Init(const DamageAreaData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
  void OnCreate() override;
};

class DamageAreaSpawnObj : public BaseObj {
 public:
  // May be empty, since saving checks it first.
  Handle<DamageAreaObj> damageAreaPrefab;
  Setting<bool> objectVisible{this, "objectVisible"};
  Setting<int> spawnCount{this, "spawnCount"};
  Setting<float> circleRange{this, "circleRange"}, intervalTime{this, "intervalTime"};
  Setting<float> startRectValue{this, "startRectValue", 0.2f}, endRectValue{this, "endRectValue", 0.5f};

  void Init(DamageAreaObj* prefab, const DamageAreaSpawnData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

/*
 * Holds the settings of a placed searchlight, together with the nodes whose transforms belong to
 * them. GetObjectData gives all this out as one record, InitScanningData takes it back in.
 */
#pragma once
#include "scene/level/BaseObj.h"
#include "scene/scanning/ScanningUnit.h"

// A searchlight as its designer places it. The unit `helpCom` shows how it will sweep.
class ScanningUnitObj : public BaseObj {
 public:
  Setting<ScanningType> scanningType{this, "scanningType"};
  Setting<float> scanningInterval{this, "scanningInterval"}, scanningSpeed{this, "scanningSpeed"};
  Maybe<Node> Root{this, "Root"}, boxTransformOffset{this, "boxTransformOffset"};
  Maybe<Node> effectTransformOffset{this, "effectTransformOffset"};
  Maybe<Node> effectPianTransformOffset{this, "effectPianTransformOffset"};
  Setting<Vec3> StartForward{this, "StartForward"}, EndForward{this, "EndForward"};
  Setting<std::string> EffectPath{this, "EffectPath"}, EffectPianPath{this, "EffectPianPath"};
  // May be absent; OnCreate then does nothing.
  Maybe<ScanningUnit> helpCom{this, "helpCom"};

  std::shared_ptr<ObjectData> GetObjectData() const override { return Record(); }
  void InitScanningData(const ScanningUnitData& originData);

  void OnCreate() override;
  // The object's own rotation is undone every frame, so the sweep has to be aimed with
  // StartForward and EndForward.
  void OnFrame() override { node.SetEuler(Vec3::zero); }

 private:
  std::shared_ptr<ScanningUnitData> Record() const;
};

/*
 * Reads material values off curves and hands them to a ModelRenderKit, a number from one curve and
 * a color from four. The caller keeps the clock: it can learn the length from GetDuration and
 * passes the times to Apply. The two Assign functions fill the cells from template records.
 */
#include "render/models/looks/MaterialTransData.h"

#include "common/Nodes.h"
#include "engine/templates/Class.h"
#include "render/models/ModelRenderKit.h"

using CommonMethod::GetCurveDuration;

namespace {
// Carried by some models, and without effect.
class MaterialTonemaper : public Component {
 public:
  Setting<Renderer::MaterialList> materials{this, "materials"};
  void InitSetting() {}
};

Class<MaterialTransData> materialTransDataEntry{"MaterialTransData"};
Class<MaterialTonemaper> materialTonemaperEntry{"MaterialTonemaper",
                                                {{"InitSetting", &MaterialTonemaper::InitSetting}}};
}

// With a red curve of 1 second and a green one of 2, a time of 1.2 reads red at 0.2 and green at
// 1.2.
Color TransColorCell::GetColorByTime(float time) const {
  const auto at = [=](const Curve& curve) {
    return curve.At(CommonMethod::GetFloatMod(time, GetCurveDuration(curve)));
  };
  return {at(curveR), at(curveG), at(curveB), at(curveA)};
}

float MaterialTransData::GetDuration() const {
  float longest = -1;
  for (const auto& cell : *transCells) longest = std::max(longest, GetCurveDuration(cell.curve));
  for (const auto& cell : *transColorCells) {
    for (const Curve* curve : {&cell.curveR, &cell.curveG, &cell.curveB, &cell.curveA}) {
      longest = std::max(longest, GetCurveDuration(*curve));
    }
  }
  return longest;
}

// There are two times because numbers are read at the time as given, whereas colors wrap in
// GetColorByTime. A caller that repeats the curves has to wrap the first one itself.
void MaterialTransData::Apply(ModelRenderKit& kit, float numbersAt, float colorsAt) const {
  for (const auto& cell : *transCells) kit.ChangeRenderMaterialArgs(cell.transTarget, cell.curve.At(numbersAt));
  for (const auto& cell : *transColorCells)
    kit.ChangeRenderMaterialArgs(cell.transTarget, cell.GetColorByTime(colorsAt));
}

void Assign(TransCell& to, const form::Value& value, const form::Place& place) {
  for (const auto& field : form::As<form::Record>(value, "a record").fields) form::AssignSetting(to, field, place);
}

void Assign(TransColorCell& to, const form::Value& value, const form::Place& place) {
  for (const auto& field : form::As<form::Record>(value, "a record").fields) form::AssignSetting(to, field, place);
}

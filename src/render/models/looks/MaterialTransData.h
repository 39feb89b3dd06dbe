#pragma once
#include "engine/animation/Curve.h"
#include "engine/looks/PropertyId.h"
#include "engine/templates/Ui.h"

class ModelRenderKit;

struct TransCell {
  PropertyId transTarget = "";
  Curve curve{};  // over seconds
};

struct TransColorCell {
  PropertyId transTarget = "";
  Curve curveR{}, curveG{}, curveB{}, curveA{};

  Color GetColorByTime(float time) const;  // each channel repeats by itself
};

// Templates write them as records, though a text alone could make one.
void Assign(TransCell& to, const form::Value& value, const form::Place& place);
void Assign(TransColorCell& to, const form::Value& value, const form::Place& place);

// A passing look of a model: a material, and how its values go over time. On the root of "MaterialTrans/" + name.
class MaterialTransData : public Component {
 public:
  Setting<bool> isCommonMaterial{this, "isCommonMaterial"};  // of battles, for all renderers; else the model's own
  Setting<std::vector<std::string>> targetMeshRenderNames{this, "targetMeshRenderNames"};
  Setting<std::string> materialName{this, "materialName"};
  Setting<std::vector<TransCell>> transCells{this, "transCells"};
  Setting<std::vector<TransColorCell>> transColorCells{this, "transColorCells"};
  Setting<float> delayTime{this, "delayTime"};

  float GetDuration() const;  // of the longest curve; -1 without any
  void Apply(ModelRenderKit& kit, float numbersAt, float colorsAt) const;
};

#pragma once
#include "features/sea_treasure/units/STBoxUnit.h"
#include "features/union_fight/views/entities/UFEntityBase.h"
#include "features/union_fight/views/entities/UFModel.h"

// The model of a chest.
class STBoxEntity : public UFEntityBase {
 public:
  void SetData(STBoxType boxType) { _boxType = boxType; }
  void Load() override;
  void Unload() override;
  Node* GetModel() const { return model ? model->Root() : nullptr; }
  void OnStart() override { node.SetLayerBelow(layers::Models); }

 private:
  Routine LoadModel();

  STBoxType _boxType = STBoxType::Copper;
  std::unique_ptr<UFModel> model;
};

#include "features/sea_treasure/views/STBoxEntity.h"

#include "engine/templates/Class.h"

static const Class<STBoxEntity> treasureBoxEntityEntry{"STBoxEntity"};

void STBoxEntity::Load() {
  Unload();
  const char* name = _boxType == STBoxType::Copper ? "SeaBattle_baoxiang_501" : "SeaBattle_baoxiang_502";
  model = std::make_unique<UFModel>(fmt::format("Models/{0}/{0}", name));
  RunLoad(LoadModel());
}

Routine STBoxEntity::LoadModel() {
  co_await Until([this] { return model->IsLoaded(); });
  isLoaded = true;
  constexpr int modelId = 0;  // no row tells of its looks
  constexpr float scale = 0.08f;
  if (Node* made = model->Create(node, modelId)) made->SetLocalScale(Vec3::one * scale);
  SetColliderSize(1);
}

void STBoxEntity::Unload() {
  StopLoad();
  model.reset();
  UFEntityBase::Unload();
}

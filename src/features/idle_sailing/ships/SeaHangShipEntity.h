#pragma once
#include <memory>

#include "features/union_fight/views/entities/UFModel.h"
#include "framework/effects/CommonEffect.h"

// How a ship of the idle sea looks.
struct SeaHangShipLook {
  enum class ShipModelType { Normal, Monster };

  int shipModelId = 0;
  ShipModelType type = ShipModelType::Normal;
  CommonEffectResId spray{};
  std::string material = {};  // a transition that lasts as long as the ship
  bool isDead = false;        // she comes as a wreck
};

// Her model, which rides the waves, and the spray at her bow.
class SeaHangShipEntity : public Component {
 public:
  void Load(SeaHangShipLook wanted);
  bool IsLoaded() const { return isLoaded; }  // or known to have nothing to show
  Node* GetModelTransform() const { return model ? model->Root() : nullptr; }
  float GetShipScale() const { return scale; }
  void PlayAnimation(std::string_view name);
  void SetSprayEffect(bool isLandslide);  // while all sail ahead it is larger
  void OnDestroy() override;

 private:
  Routine LoadModel();
  void CreateModel();
  void PlaySpray(CommonEffectResId effect);

  SeaHangShipLook look;
  std::unique_ptr<UFModel> model;
  HeldAsset material;
  std::shared_ptr<CommonEffect> spray;
  float scale = 1;
  bool isLoaded = false;
};

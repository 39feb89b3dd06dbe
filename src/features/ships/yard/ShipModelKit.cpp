/*
 * Keeps a ship's animator at normal pace while the game's time runs faster or slower, and moves
 * the model's node between a place and the kit. OnFrame sets the inverse of the time scale as the
 * animator's speed; SetModel, ClearModel and OnDestroy undo it before they call the base class.
 */
#include "features/ships/yard/ShipModelKit.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "render/water/PlanarReflection.h"

static Class<ShipModelKit> shipModelKitEntry{"ShipModelKit"};

void ShipModelKit::SetModel(std::string_view res, Node& parent, std::string_view modelAniType) {
  KeepNormalPace();
  ChangeModelTrans(parent);
  UIModelKit::SetModel(res, modelAniType, "UISceneActor");
}

void ShipModelKit::ChangeModelTrans(Node& trans) {
  if (modelTrans->Parent() != &trans) modelTrans->SetParent(&trans, Keep::Local);
}

void ShipModelKit::ClearModel() {
  KeepNormalPace();
  UIModelKit::ClearModel();
  ChangeModelTrans(node);
}

Animator* ShipModelKit::ModelAnimator() const { return model ? model->GetBelow<Animator>(true) : nullptr; }

void ShipModelKit::AddReflectionCompoment() {
  if (model) model->GetOrAdd<ReflectionObject>();
}

void ShipModelKit::OnFrame() {
  UIModelKit::OnFrame();
  const float scale = TheClock().scale;
  Animator* shown = ModelAnimator();
  // At a scale of 0 there is no inverse, so the last speed stays.
  if (!shown || scale <= 0 || (shown == animator && scale == timeScale)) return;
  animator = shown;
  timeScale = scale;
  // At a time scale of 2 the speed becomes 0.5, and the product stays 1.
  shown->SetSpeed(1 / scale);
}

void ShipModelKit::KeepNormalPace() {
  if (animator) animator->SetSpeed(1);
  animator = nullptr;
}

void ShipModelKit::OnDestroy() {
  KeepNormalPace();
  UIModelKit::OnDestroy();
}

template ClassInfo& ClassInfo::Of<ShipModelKit>();

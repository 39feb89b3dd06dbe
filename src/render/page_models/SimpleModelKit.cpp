/*
 * Loads a model and its animation controller by the id of a table row, then answers through a
 * callback. LoadSimpleModel finds the row and starts Load, which waits for both assets, copies the
 * model and sets its Animator going. The play methods do nothing until that Animator is there.
 */
#include "render/page_models/SimpleModelKit.h"

#include "assets/AssetManager.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "queries/TableScriptableModelBlo.h"

static Class<SimpleModelKit> simpleModelKitEntry{"SimpleModelKit"};

void SimpleModelKit::LoadSimpleModel(int simpleModelId, Result callback) {
  // The earlier load has to stop before its callback is replaced, or it would answer the new
  // caller with the old model.
  loading.Stop();
  loadResult = std::move(callback);
  mSimpleModelId = simpleModelId;
  const auto* row = TableScriptableModelBlo::GetModelDataById(simpleModelId);
  if (!row || row->ModelResPath.empty()) return ExcuteCallback(false, nullptr);
  // A ModelResPath of "box" asks for "SimpleModels/box/box_model" and "SimpleModels/box/box_anim".
  const std::string stem = fmt::format("SimpleModels/{0}/{0}", row->ModelResPath);
  loading = Run(Load(stem + "_model", stem + "_anim"));
}

// The model is a plain copy and is made last, so that it needs neither a pool nor this kit, and a failure leaves none.
Routine SimpleModelKit::Load(std::string mSimpleModelRes, std::string mSimpleAnimRes) {
  if (!modelAsset.Request(mSimpleModelRes) || !controllerAsset.Request(mSimpleAnimRes)) {
    co_return ExcuteCallback(false, nullptr);
  }
  co_await Until([this] { return modelAsset.IsLoaded() && controllerAsset.IsLoaded(); });
  const auto model = AssetManager::Instance().GetAsset<Template>(mSimpleModelRes);
  const auto states = AssetManager::Instance().GetAsset<Controller>(mSimpleAnimRes);
  // A load can end without a usable asset, so both are checked before anything is copied.
  if (!model || !states) co_return ExcuteCallback(false, nullptr);

  modelObject = Copy(*model);
  mAnimator = modelObject->GetOrAdd<Animator>();
  mAnimator->SetController(states);
  ExcuteCallback(true, modelObject);
}

void SimpleModelKit::PlayAnimation(std::string_view animName, float speed) {
  PlayAnimationSpeed(speed);
  if (mAnimator) mAnimator->Play(animName);
}

void SimpleModelKit::PlayAnimationSpeed(float speed) {
  if (mAnimator) mAnimator->SetSpeed(speed);
}

void SimpleModelKit::OnDestroy() {
  modelAsset.Release();
  controllerAsset.Release();
}

/*
 * Shows a scaffold during a promotion, with its clips and effects. Build starts Raise, which loads
 * the assets, sets up the model once, plays the first clip and passes on to GoOn for the work
 * itself. Fail breaks this off and hands Hide to the closing effect as its callback. The routine
 * in raising must be stopped before another course begins, or it would go on to change the clip.
 */
#include "features/union_fight/units/UFPromotionScaffold.h"

#include "assets/AssetManager.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Template.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "render/water/PlanarReflection.h"
#include "tables/TableSailorModel.h"

static constexpr int scaffoldModel = 3055;

void UFPromotionScaffold::Build() {
  raising.Stop();
  raising = Run(Raise());
}

Routine UFPromotionScaffold::Raise() {
  using enum CommonEffectResId;
  const auto* row = tableSailorModelDao.GetById(scaffoldModel);
  if (!row) co_return;
  const std::string stem = fmt::format("Models/{0}/{0}", row->ModelRes);
  if (!modelAsset.Request(stem + "_model") || !controllerAsset.Request(stem + "_anim")) co_return;
  // Stand takes both assets from the manager, so neither may still be loading.
  co_await Until([this] { return modelAsset.IsLoaded() && controllerAsset.IsLoaded(); });
  // Only the first run builds the model; later ones show the same copy again.
  if (!scaffold && !Stand(stem)) co_return;
  scaffold->SetActive(true);
  Play("jianzao01");
  CommonEffectManager::Instance().PlayEffectImmediate(UnionSeaFight_Fortress_Promotion_Begin, &node);
  co_await Seconds(AnimatorCtrl::GetAniLength(animator, "jianzao01"));
  GoOn();
}

bool UFPromotionScaffold::Stand(const std::string& stem) {
  const auto model = AssetManager::Instance().GetAsset<Template>(stem + "_model");
  if (!model) return false;
  scaffold = Copy(*model, &node);
  scaffold->SetLayerBelow(node.Layer());
  ModelRenderKit::Of(*scaffold, scaffoldModel).Initialize();
  scaffold->GetOrAdd<ReflectionObject>();
  auto* known = scaffold->GetBelow<Animator>(true);
  animator = known ? *known : scaffold->Add<Animator>();
  animator->SetController(AssetManager::Instance().GetAsset<Controller>(stem + "_anim"));
  return true;
}

void UFPromotionScaffold::Play(std::string_view state) const {
  if (animator) animator->Play(state);
}

void UFPromotionScaffold::GoOn() {
  if (!scaffold) return EndEffect();
  Play("jianzao02");
  // An effect that is still running is kept, so repeated calls do not pile up.
  if (working && !working->IsOver()) return;
  working = CommonEffectManager::Instance().PlayEffectImmediate(
      CommonEffectResId::UnionSeaFight_Fortress_Promotion_Doing, &node);
}

void UFPromotionScaffold::Fail() {
  raising.Stop();
  // Done before the scaffold is checked, since the effect can run without one.
  EndEffect();
  if (!scaffold) return;
  Play("jianzao03");
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UnionSeaFight_Fortress_Promotion_Fail, &node,
                                                      {}, {this, &UFPromotionScaffold::Hide});
}

void UFPromotionScaffold::Hide() {
  // A routine still waiting would otherwise show the scaffold again.
  raising.Stop();
  if (scaffold) scaffold->SetActive(false);
}

void UFPromotionScaffold::EndEffect() {
  // Empties the field before clearing, so the ended effect cannot be reached through it any more.
  if (const auto ended = std::exchange(working, nullptr)) ended->Clear();
}

void UFPromotionScaffold::OnDestroy() {
  modelAsset.Release();
  controllerAsset.Release();
}

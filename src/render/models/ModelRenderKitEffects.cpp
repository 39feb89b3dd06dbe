/*
 * Starts and ends the effects and added materials that table rows name for a model. Standing
 * effects enter `modelParticles` through `SetupModelParticles`, guarded by
 * `isSceneParticleSetuped`, and leave through `ClearModelParticles`. Effects tied to an animation
 * sit in `animParticleCache`, which the next `OnBodyAnimationPlay` replaces. Both groups ask
 * `MayShow`, so entries marked 1 need `showsSceneParticle`, but a change of that flag rebuilds
 * only the standing group.
 */
#include "base/Parse.h"
#include "base/Text.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelAdditionMaterialKit.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/parts/ModelParticlePlay.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "render/models/parts/ModelSkinTransTask.h"
#include "tables/Positions.h"

// What the model tables make a model carry, and start with each of its animations.

namespace {
// Of "bone#x,y,z".
Vec3 OffsetIn(const std::vector<std::string_view>& pieces) {
  return pieces.size() < 2 || pieces[1].empty() ? Vec3::zero : CommonMethod::GetPosition(pieces[1]);
}
}

ParticleCtrl* ModelRenderKit::GetParticleCtrl() const {
  auto* play = GetModelFunction<ModelParticlePlay>();
  return play ? play->GetParticleCtrl() : nullptr;
}

void ModelRenderKit::RemoveParticle(ParticleObj* particleObj) {
  if (auto* ctrl = GetParticleCtrl()) ctrl->UnSpawnParticleObj(particleObj);
}

void ModelRenderKit::SetShowSceneParticle(bool value) {
  // `exchange` gives back the old value, so setting the same value twice does not restart the
  // effects.
  if (std::exchange(showsSceneParticle, value) != value) OnShowSceneParticleValueChange();
}

void ModelRenderKit::OnShowSceneParticleValueChange() {
  // Clearing must come first: it resets the flag that would otherwise make `SetupModelParticles`
  // return at once.
  ClearModelParticles();
  SetupModelParticles();
}

void ModelRenderKit::SetupModelParticles() {
  // The flag is set before the row is looked up, so a model without a row is not tried again until
  // `ClearModelParticles` has run.
  if (std::exchange(isSceneParticleSetuped, true)) return;
  const auto* row = DictData();
  if (!row) return;
  PlayStandingParticles(*row);
  AddTableMaterials(row->AdditionMaterialArgs);
}

void ModelRenderKit::PlayStandingParticles(const TableSailorModel& row) {
  // The columns are read in parallel, so the shortest one sets the limit: 3 ids with 2 args and 3
  // flags play 2 effects.
  const size_t count = std::min({row.ParticleIds.size(), row.ParticleArgs.size(), row.IsPlayerSceneParticle.size()});
  for (size_t i = 0; i < count; ++i) {
    if (!MayShow(row.IsPlayerSceneParticle[i])) continue;
    auto pieces = text::Split(row.ParticleArgs[i], "#");
    // Only the exact form "bone#x,y,z" is used. Anything else, even a lone "bone", plays at the
    // default bone without offset.
    if (pieces.size() != 2) pieces = {""};
    if (auto* cell = PlayParticle(row.ParticleIds[i], pieces[0], OffsetIn(pieces))) modelParticles.emplace_back(*cell);
  }
}

// "sceneOnly#renderer,material;...#renderer,material;...", for the fine and the plain build of the model.
void ModelRenderKit::AddTableMaterials(std::string_view additionMaterialArgs) {
  const auto pieces = text::Split(additionMaterialArgs, "#");
  // Piece 0 is the flag, so "0#body,gold#body,plain" gives "body,gold" to the fine build and
  // "body,plain" to the other.
  const size_t mine = isHighQuality ? 1 : 2;
  auto* addition = GetModelFunction<ModelAdditionMaterialKit>();
  if (!addition || pieces.size() <= mine || (text::ParseOr(pieces[0], 0) >= 1 && !showsSceneParticle)) return;
  for (const auto pair : text::Split(pieces[mine], ";")) {
    const auto names = text::Split(pair, ",");
    if (names.size() != 2) continue;
    auto* renderer = GetRenderer(names[0]);
    const auto material = GetMaterial(names[1]);
    // `ClearModelParticles` takes back particles but not materials, so a repeated setup can meet a
    // material that is already on its renderer.
    if (renderer && material && !addition->HasMaterial(*material, *renderer))
      addition->AddMaterial(material, *renderer);
  }
}

void ModelRenderKit::ClearModelParticles() {
  if (!std::exchange(isSceneParticleSetuped, false)) return;
  for (const auto& playing : std::exchange(modelParticles, {})) RemoveParticle(playing.Get());
}

void ModelRenderKit::OnBodyAnimationPlay(const std::string& aniName) {
  if (auto* skins = GetModelFunction<ModelSkinRenderCtrl>()) {
    for (const auto* row : TableSailorModelBlo::GetTableSailorModelSkinTrans(modelId, aniName)) {
      skins->DoSkinTransTask(ModelSkinTransTask::CreateModelSkinTransTask(*skins, *row));
    }
  }
  // The argument is evaluated before the exchange, so the new effects start before the old ones
  // are ended. An animation without a row yields an empty list, which still ends the old ones.
  for (const auto& playing : std::exchange(animParticleCache, CalcTransParticle(modelId, aniName))) {
    if (auto* cell = playing.Get()) cell->InValid();
  }
  if (auto* materials = GetModelMaterialKit()) materials->OnBodyAnimationPlay(aniName);
}

std::vector<ParticlePlaying> ModelRenderKit::CalcTransParticle(int modelId, std::string_view aniName) {
  const auto* row = TableSailorModelBlo::GetTableSailorModelAnimationByModelIdAndAnimationName(modelId, aniName);
  if (!row || row->ParticleTypes.empty()) return {};
  const size_t count = std::min(
      {row->ParticleIds.size(), row->ParticleArgs.size(), row->IsPlayerSceneParticle.size(), row->isBindAnim.size()});
  // A model shown on a page keeps its effects on its own layer; elsewhere they go to
  // `SceneParticle`.
  const bool isOnPage = node.Layer() == layers::Recruit || node.Layer() == layers::UI;
  const int layer = isOnPage ? node.Layer() : layers::SceneParticle;

  std::vector<ParticlePlaying> bound;
  for (size_t i = 0; i < count; ++i) {
    if (!MayShow(row->IsPlayerSceneParticle[i])) continue;
    const auto pieces = text::Split(row->ParticleArgs[i], "#");
    auto* cell = PlayParticle(row->ParticleIds[i], pieces.empty() ? "" : pieces[0], OffsetIn(pieces), {}, layer);
    // An effect that neither loops nor has `isBindAnim` 1 is left out of the result, so the next
    // animation does not cut it short.
    if (cell && (cell->IsLoop() || row->isBindAnim[i] == 1)) bound.emplace_back(*cell);
  }
  return bound;
}

/*
 * Turns table ids and plain names into the asset paths and measures of a model. An id without a
 * row gives a default look, whose empty path keeps ViewModelItem from loading it.
 */
#include "scene/views/ModelLook.h"

#include "assets/AssetPrefixes.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableSceneCustomModelBlo.h"
#include "queries/TableScriptableModelBlo.h"

// The name serves as folder and as file stem: prefix "p/", name "crab" and animations "_town" give
// "p/crab/crab_model" and "p/crab/crab_town".
static ModelLook LookIn(std::string_view prefix, std::string_view name, std::string_view animations) {
  ModelLook look;
  look.modelPath = fmt::format("{0}{1}/{1}_model", prefix, name);
  look.controllerPath = fmt::format("{0}{1}/{1}{2}", prefix, name, animations);
  return look;
}

ModelLook ModelLook::OfSailor(int modelId, std::string_view animations) {
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return {};
  ModelLook look = LookIn(AssetPrefixes::modelPrefix, row->ModelRes, animations);
  look.sailorModelId = modelId;
  look.scale = TableSceneCustomModelBlo::GetSceneModelScale(modelId, false);
  // A cell of 0 or less leaves the default radius of 0.5, and likewise the height of 1.8.
  if (row->Radius > 0) look.radius = static_cast<float>(row->Radius);
  if (row->Height > 0) look.height = static_cast<float>(row->Height);
  return look;
}

ModelLook ModelLook::OfScriptable(int modelId) {
  const auto* row = TableScriptableModelBlo::GetModelDataById(modelId);
  if (!row) return {};
  ModelLook look = OfSimpleModel(row->ModelResPath);
  look.scale = TableSceneCustomModelBlo::GetSceneModelScale(modelId, true);
  if (row->Height > 0) look.height = static_cast<float>(row->Height);
  return look;
}

ModelLook ModelLook::OfSimpleModel(std::string_view name) {
  return LookIn(AssetPrefixes::simpleModelPrefix, name, "_anim");
}

ModelLook ModelLook::Scaled(double factor) const {
  ModelLook scaled = *this;
  // Factors multiply: Scaled(2).Scaled(3) is six times the table's scale.
  if (factor > 0) scaled.scale *= static_cast<float>(factor);
  return scaled;
}

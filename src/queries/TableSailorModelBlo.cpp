/*
 * Holds the model queries that need more than one table. Skin transitions are matched to a model
 * through their animation, and a hero's model is found through the hero queries.
 */
#include "queries/TableSailorModelBlo.h"

#include "queries/TableHeroBlo.h"
#include "queries/TableSceneFightBlo.h"
#include "tables/Positions.h"

namespace {
// A transition carries an animation id here, and the model is read from that animation. Null means
// that the animation is missing or belongs to another model.
const TableSailorModelAnimation* AnimationOf(const TableSailorModelSkinTrans& transition, int modelId) {
  const auto* animation = tableSailorModelAnimationDao.GetById(transition.MAId);
  return animation && animation->ModelId == modelId ? animation : nullptr;
}
}

std::vector<TableSailorModelSkinTrans*> TableSailorModelBlo::GetAllTableSailModelorModelSkinTransByModelId(
    int modelId) {
  return All(tableSailorModelSkinTransDao,
             [&](const auto& transition) { return AnimationOf(transition, modelId) != nullptr; });
}

std::vector<TableSailorModelSkinTrans*> TableSailorModelBlo::GetTableSailorModelSkinTrans(
    int modelId, std::string_view animationName) {
  // Checks the model as well as the name, so an animation of the same name on another model does
  // not match.
  return All(tableSailorModelSkinTransDao, [&](const auto& transition) {
    const auto* animation = AnimationOf(transition, modelId);
    return animation && animation->AniName == animationName;
  });
}

TableSailorModel* TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(int heroId, int fashionId) {
  return GetTableSailorModel(TableHeroBlo::GetHeroModelId(heroId, fashionId));
}

Vec3 TableSailorModelBlo::GetHugeModelOffset(int modelId, int sceneId) {
  const auto* setting = TableSceneFightBlo::GetTableSceneFightHugeModelSetting(modelId, sceneId);
  // Without a setting, or with an empty offset text, the result is a default vector and the text
  // is never parsed.
  return setting && !setting->PosOffset.empty() ? CommonMethod::GetPosition(setting->PosOffset) : Vec3();
}

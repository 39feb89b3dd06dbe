/*
 * Gathers the lookups around a hero's model: the model row, its offset, animations, skins,
 * transitions and sounds. The model id ties most of them together, either as a table's id, as its
 * index or as a filtered column. Queries that join several tables are defined in the source file.
 */
#pragma once
#include "base/Find.h"
#include "base/maths/Vectors.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSailorModelAnimation.h"
#include "tables/TableSailorModelAudio.h"
#include "tables/TableSailorModelOffset.h"
#include "tables/TableSailorModelSkin.h"
#include "tables/TableSailorModelSkinTrans.h"
#include "tables/TableSailorModelTrans.h"
#include "tables/TableSailorSkillAnimation.h"

// Models of heroes with their animations, skins and sounds.
struct TableSailorModelBlo {
  static TableSailorModel* GetTableSailorModel(int modelId) { return tableSailorModelDao.GetById(modelId); }
  static TableSailorModelOffset* GetTableSailorModelOffset(int modelId) {
    return tableSailorModelOffsetDao.GetById(modelId);
  }
  static Rows<TableSailorModelAnimation> GetTableSailorModelAnimationByModelId(int modelId) {
    return tableSailorModelAnimationDao.GetByOneIndex(modelId);
  }
  static TableSailorModelAnimation* GetTableSailorModelAnimation(int id) {
    return tableSailorModelAnimationDao.GetById(id);
  }
  // Looks only at the animations of this model, so the name needs to be unique within the model
  // and not in the whole table.
  static TableSailorModelAnimation* GetTableSailorModelAnimationByModelIdAndAnimationName(int modelId,
                                                                                          std::string_view aniName) {
    return Find(tableSailorModelAnimationDao.GetByOneIndex(modelId), &TableSailorModelAnimation::AniName, aniName);
  }
  static TableSailorSkillAnimation* GetTableSailorSkillAnimation(int id) {
    return tableSailorSkillAnimationDao.GetById(id);
  }
  static Rows<TableSailorModel> GetAllTableSailorModel() { return tableSailorModelDao.CacheList(); }
  // Any IsMain above 0 counts as main, while the query for sub models asks for exactly 0. A row
  // with a negative value would be in neither list.
  static std::vector<TableSailorModel*> GetAllMainTableSailorModel() {
    return All(tableSailorModelDao, [](const TableSailorModel& model) { return model.IsMain > 0; });
  }
  static std::vector<TableSailorModel*> GetAllSubTableSailorModel() {
    return All(tableSailorModelDao, &TableSailorModel::IsMain, 0);
  }
  static TableSailorModelSkin* GetTableSailorModelSkin(int mSId) { return tableSailorModelSkinDao.GetById(mSId); }
  // Both the model and the name have to match, so models can share skin names.
  static TableSailorModelSkin* GetTableSailorModelSkinBySkinName(int modelId, std::string_view mSName) {
    return Find(tableSailorModelSkinDao, &TableSailorModelSkin::ModelId, modelId, &TableSailorModelSkin::MSName,
                mSName);
  }
  // A model can have several default skins, one for each row with IsDefault above 0. The result
  // holds views of the names and not copies, so it depends on the text behind them staying in
  // place.
  static std::vector<std::string_view> GetTableSailorModelDefaultSkins(int modelId) {
    const auto isDefault = [](const TableSailorModelSkin& skin) { return skin.IsDefault > 0; };
    return Each(All(tableSailorModelSkinDao.GetByOneIndex(modelId), isDefault), &TableSailorModelSkin::MSName);
  }
  // Selects the transitions whose animation belongs to the model.
  static std::vector<TableSailorModelSkinTrans*> GetAllTableSailModelorModelSkinTransByModelId(int modelId);
  // Narrows the same selection to one animation name.
  static std::vector<TableSailorModelSkinTrans*> GetTableSailorModelSkinTrans(int modelId,
                                                                              std::string_view animationName);
  // The id here is an index value and not a row id, so one sMTId yields a list of rows.
  static Rows<TableSailorModelTrans> GetTableSailorModelTransTasks(int sMTId) {
    return tableSailorModelTransDao.GetByOneIndex(sMTId);
  }
  static std::vector<TableSailorModelAudio*> GetTableSailorModelHitAudios(int modelId) {
    return All(tableSailorModelAudioDao, [&](const TableSailorModelAudio& audio) {
      // Audio types 1 to 10, both included, are taken as hit sounds: 0 and 11 are left out.
      return audio.ModelId == modelId && audio.AudioType >= 1 && audio.AudioType <= 10;
    });
  }
  // Does not apply the range of 1 to 10; it matches whichever audio type the caller passes.
  static std::vector<TableSailorModelAudio*> GetTableSailorModelHitAudioByModelIdAndAudioType(int modelId,
                                                                                              int audioType) {
    return All(tableSailorModelAudioDao, &TableSailorModelAudio::ModelId, modelId, &TableSailorModelAudio::AudioType,
               audioType);
  }
  // Resolves the pair to a model id first, then reads that model's row.
  static TableSailorModel* GetTableSailorModelByHeroIdAndAppearence(int heroId, int fashionId);
  // An unknown model gives 0, which a caller cannot tell from a stored height of 0; check before
  // dividing by it. The same holds for GetModelHeight.
  static double GetModelStandHeight(int modelId) {
    return FieldOr(tableSailorModelDao.GetById(modelId), &TableSailorModel::StandHeight, 0);
  }
  static double GetModelHeight(int modelId) {
    return FieldOr(tableSailorModelDao.GetById(modelId), &TableSailorModel::Height, 0);
  }
  // The offset belongs to the pair of model and scene, so one model can be shifted differently
  // from scene to scene.
  static Vec3 GetHugeModelOffset(int modelId, int sceneId);
};

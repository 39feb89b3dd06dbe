/*
 * Reads the scale of a custom scene model.
 */
#pragma once
#include "base/Find.h"
#include "base/maths/Vectors.h"
#include "tables/TableSceneCustomModel.h"

struct TableSceneCustomModelBlo {
  static Vec3 GetSceneModelScale(int modelId, bool isScriptableModel) {
    const auto* row = First(tableSceneCustomModelDao.GetByTwoIndex(modelId, isScriptableModel));
    /* A model without a row gets a scale of one on each axis, which keeps its size. */
    return row ? Vec3(row->scaleX, row->scaleY, row->scaleZ) : Vec3::one;
  }
};

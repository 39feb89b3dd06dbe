#pragma once
#include "base/Fields.h"
#include "base/Handle.h"

class UIModelKit;

// Shrinks a model that is taller or wider than a page has room for, by what its row says of it.
struct ReadModelTable {
  enum class EnumModelType { SAILOR_MODEL_TABLE, SIMPLE_MODEL_TABLE };
  enum class EnumActionType { READSCALE_LIMITHEIGHT };

  bool isAuto = false;  // whenever the kit makes a model
  EnumModelType modelType = EnumModelType::SAILOR_MODEL_TABLE;
  EnumActionType actionType = EnumActionType::READSCALE_LIMITHEIGHT;
  int modelId = -1;
  float heightLimit = 1.85f, radiusLimite = 0.8f;
  float modelScale = 1;
  Handle<UIModelKit> modelKit{};

  using Self = ReadModelTable;
  using Fields = FieldList<&Self::isAuto, &Self::modelType, &Self::actionType, &Self::modelId, &Self::heightLimit,
                           &Self::radiusLimite>;

  void AutoRead();
  void ReadScaleLimitHeight();
};

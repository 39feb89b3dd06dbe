#pragma once
#include "base/Find.h"
#include "tables/TablePlayerReturnLoginBackgroundImage.h"

struct TablePlayerReturnLoginBackgroundImageBlo {
  static std::string_view GetBackGroundImageByGroupId(int rechargeGroupId) {
    return FieldOr(tablePlayerReturnLoginBackgroundImageDao.GetById(rechargeGroupId),
                   &TablePlayerReturnLoginBackgroundImage::playerReturnLoginImg, "zhaohui_ui_di_1");
  }
};

#pragma once
#include "tables/TableCarnivalItemData.h"

struct TableCarnivalItemBlo {
  static TableCarnivalItemData* GetCarnivalItemById(int id) { return tableCarnivalItemDataDao.GetById(id); }
};

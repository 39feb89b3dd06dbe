#pragma once
#include "framework/core/Singleton_Plano.h"
#include "tables/TableMedalMarquee.h"

// The medals that players wear.
class MedalModelManager : public Singleton_Plano<MedalModelManager> {
 public:
  const TableMedalMarquee* GetTableMedalMarquee(int id) const { return tableMedalMarqueeDao.GetById(id); }
};

#pragma once
#include "framework/core/Singleton_Plano.h"

// The sea war between unions.
class UnionFightBattleCtrl : public Singleton_Plano<UnionFightBattleCtrl> {
 public:
  bool IsEnterUnionFight = false;
};

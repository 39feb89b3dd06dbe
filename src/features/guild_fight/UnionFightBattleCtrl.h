#pragma once
#include "data/LoginData.h"

// The sea war between unions.
class UnionFightBattleCtrl : public LoginData {
 public:
  static UnionFightBattleCtrl& Instance() { return Data<UnionFightBattleCtrl>(); }
  void Reset() override { ResetDataAndHandler(); }

  bool IsEnterUnionFight = false;

  void ResetDataAndHandler() { IsEnterUnionFight = false; }  // forgets a visit
};

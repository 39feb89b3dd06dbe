#pragma once
#include "data/LoginData.h"

// The bosses that are fought for a score.
class ExploreDataManager : public LoginData {
 public:
  static constexpr int formationType = 44;
  static ExploreDataManager& Instance() { return Data<ExploreDataManager>(); }
  void Reset() override { curId = 1; }
  static void SendCSGetCommonFormation();

  int curId = 1;
};

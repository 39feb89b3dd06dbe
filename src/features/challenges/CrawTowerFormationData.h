#pragma once
#include "data/LoginData.h"

class FormationData;

// The formations that the player climbs the crawl tower with.
class CrawTowerFormationData : public LoginData {
 public:
  static CrawTowerFormationData& Instance() { return Data<CrawTowerFormationData>(); }

  std::shared_ptr<FormationData> CurrentDefineFormation;  // shown or edited; none before the tower was opened

  void Reset() override { CurrentDefineFormation = nullptr; }
};

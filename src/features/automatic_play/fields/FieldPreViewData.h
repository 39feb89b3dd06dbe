#pragma once
#include "tables/ItemStrings.h"

struct TableSceneBotMonster;

// A field of the world: what lives and grows there, and where its ways lead.
struct FieldWorldMapData {
  int fieldMapId = 0;  // the scene
  std::string mapName{}, mapIcon{}, mapLevel{};
  bool isOpen = false;
  std::vector<std::string> canTopath{};
  std::vector<const TableSceneBotMonster*> mosnters{};
  ItemList collectHorb{};
};

struct FieldPreViewData {
  static std::vector<FieldWorldMapData> GetFieldPreviewerData();  // in the order of the scenes' table
};

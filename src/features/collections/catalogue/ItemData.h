#pragma once
#include <memory>
#include <string>
#include <vector>

#include "data/items/TextureType.h"
#include "features/collections/catalogue/ContentType.h"

// A target of an entry: what it takes, and what it gives.
struct SubItemData {
  int id = 0;  // of its row, by which it is activated
  std::string condition = {}, property = {};
  ActiveStateType state = ActiveStateType::UNABLE_TO_ACTIVATE;
};

// An entry of the catalogue, such as a hero, a ship or a suit of equipment, with its targets.
struct ItemData {
  int id = 0;            // of its first row
  std::string tag = {};  // the targets as the table writes them: server, rows and entries meet by it
  ActiveStateType state = ActiveStateType::UNABLE_TO_ACTIVATE;
  int activationProgress = 0, totalActivationProgress = 0;
  int activationValue = 0, totalActivationValue = 0;
  std::vector<SubItemData> subItemDatas = {};
  bool fold = true;

  // What its card shows.
  struct Piece {
    std::string icon;
    bool isCollected;
  };
  bool isWhole = false;  // activated at once, not target by target
  bool isGray = false, isLocked = false;
  bool alienation = false;  // the suit has its second form
  std::string title = {}, description = {}, property = {};
  TextureType textureType = TextureType::None;
  std::string picture = {};                   // or the sprite of a title
  std::vector<Piece> pieces = {};             // of a suit
  std::vector<int> positions = {};            // of a formation
  ContentType summarised = ContentType::ALL;  // the category that an entry of the overview stands for

  bool red() const;  // something waits to be activated
  SubItemData* Target(int rowId);
};
using ItemDataPtr = std::shared_ptr<ItemData>;

#pragma once

enum class BagTabButtomType { BagItem, BagEquip, BagGem, BagRes, BagDerise };

// What the bag page opens with.
struct BagpageParam {
  BagTabButtomType tabtype = BagTabButtomType::BagItem;
  bool isShopDebris = false;
};

#pragma once

enum class BagTabButtomType { BagItem, BagEquip, BagGem, BagRes, BagDerise };

// What the bag page opens with. Without one it opens at the tab that was seen last.
struct BagpageParam {
  BagTabButtomType tabtype = BagTabButtomType::BagItem;
  bool isShopDebris = false;  // to exchange fragments at once
};

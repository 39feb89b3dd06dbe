/*
 * Declares a panel that is filled with items and then shown; closing it only hides it.
 */
#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// What a chapter may bring.
class RewardShow : public Component {
 public:
  void ShowRewards(const ItemList& items) {
    root = items;
    node.SetActive(true);
  }
  void Close() { node.SetActive(false); }

 private:
  Ui<CommonIconCreateTools> root{this, "root"};
};
extern template ClassInfo& ClassInfo::Of<RewardShow>();

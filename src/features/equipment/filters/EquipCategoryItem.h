#pragma once
#include "features/equipment/filters/CategoryProp.h"

// A group of filters for equipment: by property, by the number of holes, or by the suits of one level.
class EquipCategoryItem : public Component {
 public:
  enum class EquipCategory { Prop, Hole, EquipSuit };
  using Ids = std::vector<int>;

  void InitProps(const Ids& selected, const CategoryProp::Clicked& clicked);
  void InitHoles(const Ids& selected, const CategoryProp::Clicked& clicked);
  void InitSuit(int level, const Ids& suitIds, const Ids& selected, const CategoryProp::Clicked& clicked);

 private:
  using Entries = std::vector<std::pair<int, std::string>>;
  void Fill(const Entries& entries, const Ids& selected, const CategoryProp::Clicked& clicked);

  Ui<Text> title{this, "title"};
  Cell<CategoryProp> pref{this, "pref"};
};

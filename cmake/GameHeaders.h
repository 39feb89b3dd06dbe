#pragma once
#include "EngineHeaders.h"

#include <future>

#include "base/Clock.h"
#include "base/Date.h"
#include "base/Find.h"
#include "base/OrderedMap.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "engine/layout/Rect.h"
#include "engine/templates/Template.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Toggle.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/core/Singleton_Plano.h"
#include "network/Talk.h"
#include "tables/ConstantTable.h"
#include "tables/DaoBase.h"
#include "tables/TableTextBlo.h"

// Never called. The templates that it uses are compiled once, with this header, instead of in every file.
namespace precompiled {
struct Sample : Component {
  Ui<Button> button{this, "", &Sample::Click};
  Cell<Text> cell{this, ""};
  Setting<int> number{this, ""};
  Setting<std::string> words{this, ""};
  void Click() {}

  template <class... Widget>
  void UseParts() {
    ((Ui<Widget>{this, ""}, Maybe<Widget>{this, ""}, UiList<Widget>{this, ""}), ...);
  }
};

template <class Item>
void UseList(std::vector<Item> list = {}, Item item = {}) {
  list.push_back(item);
  list.push_back(std::move(item));
  auto other = list;
  other = list;
  other = {item};
  other.insert(other.end(), list.begin(), list.end());
  other.erase(other.begin());
  other.clear();
  list = std::move(other);
}

template <class Map>
void UseMap(Map map = {}, typename Map::key_type key = {}) {
  auto other = map;
  if (other.contains(key)) other[key] = map.at(key);
  other.erase(key);
  other.clear();
}

inline void Use(Sample& page, std::string text, int number, int64_t large, float real) {
  page.UseParts<Node, Rect, Graphic, Text, Button, Image, RawImage, Toggle>();
  Class<Sample>{"", {{"", &Sample::Click}}};
  UseList<int>(), UseList<int64_t>(), UseList<std::string>(), UseList<Any>(), UseList<Handle<Node>>();
  UseMap<std::map<int, int>>(), UseMap<std::unordered_map<int, int>>(), UseMap<std::map<std::string, std::string>>();
  text = fmt::format("{}", number) + fmt::format("{}{}", text, large) + fmt::format("{}", real) + T("", number) +
         T("", text) + "";
  CoroutineManager::Instance();
}
}

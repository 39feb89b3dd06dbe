#pragma once
#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"

namespace sample {
// What the local server sells, by the number of a good. Features add their own, which the mall has among its tickets
// unless they say otherwise:
//   server.Shared<Shop>().goods[9101] = {Money(msg::ItemBaseType::DIAMOND, 60), Item(214012)};
struct Shop {
  struct Good {
    msg::ItemBase price, thing;
    int shopType = msg::ShopType::DIAMOND, pageId = 3;
    int limit = 0;  // for a day; 0: there is none
    int salePercent = 100;
    bool isPresent = false;  // friends may get it
    std::string condition = {};
  };
  std::map<int, Good> goods;
  std::map<int, int> bought;

  static constexpr Span span = ForToday;
  auto Saved() { return std::tie(bought); }
  int Bought(int index) const { return bought.contains(index) ? bought.at(index) : 0; }
};
}

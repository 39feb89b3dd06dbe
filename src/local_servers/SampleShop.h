#pragma once
#include "local_servers/GameServer.h"
#include "local_servers/SampleThings.h"

namespace sample {
// What the local server sells by the number of a good. Features add their own:
//   server.Shared<Shop>().goods[9101] = {Money(msg::ItemBaseType::DIAMOND, 60), Item(214012)};
struct Shop {
  struct Good {
    msg::ItemBase price, thing;
  };
  std::map<int, Good> goods;
};
}

#pragma once
#include <string>

struct TableTipWordBlo {
  static std::string GetRandomTip();  // what loading screens say
};

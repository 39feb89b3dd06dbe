#pragma once
#include "engine/text/Text.h"

// An amount of money in few letters, in a colour for its size: `price = 123456789;` shows "123456K".
class CurrencyNumText : public Component {
 public:
  void SetNum(int64_t num);
  void SetMain(int64_t num) { SetNum(num); }
  static void Blank(Node& node) { node.Add<Text>(); }

 private:
  Needs<Text> m_text{this};
};
extern template ClassInfo& ClassInfo::Of<CurrencyNumText>();

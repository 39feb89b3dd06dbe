#pragma once
#include "engine/text/Text.h"

// A price in gold: red while there is too little of it, with a bubble where money may take its place.
class GoldPrice : public Component {
 public:
  void SetMain(int64_t gold);
  int64_t Cost() const { return cost; }

 private:
  Setting<float> bubbleSide{this, "bubbleSide", 1};  // where it begins above the price: 0 left, 1 right
  Ui<Text> amount{this, "amount"};
  std::optional<Color> usual;
  Handle<Node> bubble;
  int64_t cost = 0;
};

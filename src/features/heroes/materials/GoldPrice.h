#pragma once
#include "engine/text/Text.h"

// A price in gold: red while there is too little of it, with a bubble where money may take its place.
class GoldPrice : public Component {
 public:
  void SetMain(int64_t gold);
  int64_t Cost() const { return cost; }

 private:
  Ui<Text> amount{this, "amount"};
  std::optional<Color> usual;
  Handle<Node> bubble;
  int64_t cost = 0;
};

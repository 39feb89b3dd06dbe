#pragma once
#include "battle/results/PopIn.h"

// A panel of the bounty pages. It asks for its contents whenever it is shown, and its cards come in one by one.
class TargetListBase : public Component {
 public:
  void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }

 protected:
  template <class T>
  void BringIn(const Cell<T>& cards) {
    coming.Stop();
    coming = Run(PopInOneByOne(cards));
  }

 private:
  Running coming;
};

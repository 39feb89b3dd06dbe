#pragma once
#include "engine/templates/Ui.h"

// A panel of the bounty pages. It asks for its contents whenever it is shown, and its cards come in one by one.
class TargetListBase : public Component {
 public:
  void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }

 protected:
  template <class T>
  void BringIn(const Cell<T>& cards) {
    std::vector<Handle<Node>> all;
    for (const auto& card : cards.Shown()) all.emplace_back(card->node);
    BringIn(std::move(all));
  }

 private:
  void BringIn(std::vector<Handle<Node>> cards);

  Running coming;
};

#pragma once
#include "engine/templates/Ui.h"

// How the blocks of result screens come in.
void PopIn(Node& block);
void StampIn(Node& banner);     // from above the screen, with a bounce
float StampRecord(Node& mark);  // the same, with sparks; answers how long they last

// A list whose cards come one after the other: `Run(PopInOneByOne(card))`.
Routine PopInOneByOne(std::vector<Handle<Node>> cards);
template <class T>
Routine PopInOneByOne(const Cell<T>& cards) {
  std::vector<Handle<Node>> all;
  for (const auto& card : cards.Shown()) all.emplace_back(card->node);
  return PopInOneByOne(std::move(all));
}

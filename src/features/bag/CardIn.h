#pragma once
#include "engine/layout/Rect.h"
#include "ui/widgets/Spawn.h"

// The card of an item or of a piece of equipment, as a part of another page. It is made when it is first needed.
template <class Card>
Card* CardIn(Node& root, Handle<Card>& card, const char* path) {
  if (!card) {
    card = Spawn<Card>(path, root);
    if (card) card->node.template GetOrAdd<Rect>().Stretch();
  }
  if (card) card->HideMask();
  return card;
}

#pragma once
#include "data/items/BagData.h"
#include "kit/game/Online.h"

// Fills a bag from its first cell on, as the server would. Its row in TableBagConfig and the session come first.
inline void GivenBag(Online& test, int bagType, int openCells, const std::vector<msg::Item>& items) {
  msg::ContainerUpdateData bag{.bagType = bagType, .totalSize = openCells};
  for (int index = 0; index < openCells; ++index) {
    msg::Cell cell{.index = index};
    if (index < std::ssize(items)) cell.item = items[index];
    bag.cells.push_back(cell);
  }
  test.server.Push(msg::SCUpdateContainer{.updateData = bag});
  test.Frames(1);
}

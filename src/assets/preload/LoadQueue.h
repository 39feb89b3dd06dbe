#pragma once
#include "framework/containers/Deque.h"

class WebItem;

namespace Cache {
// The files that wait, by their urgency.
class LoadQueue {
 public:
  void Enqueue(std::shared_ptr<WebItem> item);
  std::shared_ptr<WebItem> Dequeue(bool isSequential);  // only one routine takes those that must keep their order

 private:
  Deque<std::shared_ptr<WebItem>> sequentialQueue, highQueue, normalQueue{64}, lowQueue;
};
}

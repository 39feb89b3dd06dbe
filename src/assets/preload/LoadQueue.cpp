/*
 * Sorts waiting files into four queues and hands them out by urgency, first come first served
 * within each.
 */
#include "assets/preload/LoadQueue.h"

#include "assets/preload/WebItem.h"

void Cache::LoadQueue::Enqueue(std::shared_ptr<WebItem> item) {
  const uint16_t flag = item->flag();
  // The first match wins: a flag of 24 (16 + 8) is sequential, 12 (8 + 4) is high.
  auto& queue = flag & WebFlags::SequentialLoading ? sequentialQueue
                : flag & WebFlags::HighPriority    ? highQueue
                : flag & WebFlags::LowPriority     ? lowQueue
                                                   : normalQueue;
  queue.PushBack(std::move(item));
}

std::shared_ptr<WebItem> Cache::LoadQueue::Dequeue(bool isSequential) {
  // Other routines pass over waiting sequential files, and may get null although some are left.
  if (isSequential && sequentialQueue.Count() > 0) return sequentialQueue.PopFront();
  for (auto* queue : {&highQueue, &normalQueue, &lowQueue}) {
    if (queue->Count() > 0) return queue->PopFront();
  }
  return nullptr;
}

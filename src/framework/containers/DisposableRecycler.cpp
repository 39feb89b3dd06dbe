#include "framework/containers/DisposableRecycler.h"

#include "base/Log.h"
#include "base/The.h"
#include "base/TypeName.h"

namespace {
struct RecyclerQueue {
  std::mutex locker;
  std::vector<std::shared_ptr<IPoolObj>> receivedItems;

  auto TakeAll() {
    const std::lock_guard guard(locker);
    return std::exchange(receivedItems, {});
  }
};
}

void DisposableRecycler::Add(std::shared_ptr<IPoolObj> obj) {
  auto& queue = The<RecyclerQueue>();
  const std::lock_guard guard(queue.locker);
  if (obj) queue.receivedItems.push_back(std::move(obj));
}

void DisposableRecycler::Tick() {
  for (const auto& item : The<RecyclerQueue>().TakeAll()) {
    IPoolObj& obj = *item;
    Log::Warning("[DisposableRecycler.Tick] invalid log! obj.Type = {}", TypeName(typeid(obj)));
    obj.Release();
  }
}

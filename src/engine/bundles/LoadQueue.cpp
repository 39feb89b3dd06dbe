#include "engine/bundles/LoadQueue.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "engine/nodes/Engine.h"

constexpr uint64_t BytesEachFrame = 4 << 20;

LoadQueue::LoadQueue() { TheEngine().At(Step::HandOver).Add({this, &LoadQueue::Work}); }

std::shared_ptr<LoadRequest> LoadQueue::Add(std::weak_ptr<Bundle> bundle, std::string_view name, AssetType type,
                                            int priority) {
  auto request = std::make_shared<LoadRequest>();
  request->bundle = std::move(bundle);
  request->name = name;
  request->type = type;
  request->priority = priority;
  request->frame = TheClock().frame;
  waiting.push_back(request);
  return request;
}

void LoadQueue::Work() {
  std::vector<std::shared_ptr<LoadRequest>> wanted;
  for (auto& request : std::exchange(waiting, {})) {
    if (auto still = request.lock()) wanted.push_back(std::move(still));
  }
  SortBy(wanted, [](auto& a, auto& b) { return a->priority > b->priority; });
  uint64_t bytes = 0;
  for (auto& request : wanted) {
    if (request->frame == TheClock().frame || bytes > BytesEachFrame) {
      waiting.push_back(request);
      continue;
    }
    if (auto bundle = request->bundle.lock()) {
      bytes += bundle->SizeOf(request->name, request->type);
      request->object = bundle->Load(request->name, request->type);
    }
    request->done = true;
  }
}

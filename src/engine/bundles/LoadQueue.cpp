#include "engine/bundles/LoadQueue.h"

#include "base/Clock.h"
#include "base/Log.h"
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
  auto from = request->bundle.lock();
  if (auto read = from ? from->Reader(name, type) : nullptr) {
    auto promise = std::make_shared<std::promise<std::shared_ptr<Asset>>>();
    request->made = promise->get_future();
    jobs.Add([promise, read = std::move(read), wanted = std::weak_ptr(request)] {
      std::shared_ptr<Asset> object;
      if (!wanted.expired()) Guarded("loading", [&] { object = read(); });
      promise->set_value(std::move(object));
    });
  }
  waiting.push_back(request);
  return request;
}

// A driven clock waits for the other threads, so that a test sees the same frames each time.
bool LoadQueue::IsDue(const LoadRequest& request) const {
  if (request.frame == TheClock().frame) return false;
  if (!request.made.valid() || TheClock().IsDriven()) return true;
  return request.made.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void LoadQueue::Work() {
  std::vector<std::shared_ptr<LoadRequest>> wanted;
  for (auto& request : std::exchange(waiting, {})) {
    if (auto still = request.lock()) wanted.push_back(std::move(still));
  }
  SortBy(wanted, [](auto& a, auto& b) { return a->priority > b->priority; });
  uint64_t bytes = 0;
  for (auto& request : wanted) {
    bool apart = request->made.valid();
    if (!IsDue(*request) || (!apart && bytes > BytesEachFrame)) {
      waiting.push_back(request);
      continue;
    }
    Guarded("loading", [&] {
      auto bundle = request->bundle.lock();
      if (bundle && apart) {
        request->object = bundle->Keep(request->name, request->type, request->made.get());
      } else if (bundle) {
        bytes += bundle->SizeOf(request->name, request->type);
        request->object = bundle->Load(request->name, request->type);
      }
    });
    request->done = true;
  }
}

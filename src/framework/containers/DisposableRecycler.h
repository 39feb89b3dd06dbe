#pragma once
#include "framework/containers/LruCache.h"

// Lets any thread hand pooled objects to the main thread, which alone may release them.
namespace DisposableRecycler {
void Add(std::shared_ptr<IPoolObj> obj);  // any thread
void Tick();                              // the main thread
}

/*
 * Loads every table from one bundle, in turn or on background threads. Init fetches all texts on
 * the calling thread; when threaded, each parse becomes a job, and the job that ends last hands
 * Finish over to a later frame. Finish marks the tables as loaded and calls the callback. The one
 * Loading object carries the state between these steps.
 */
#include "tables/TableDataManager.h"

#include "base/BackgroundJobs.h"
#include "base/Clock.h"
#include "base/HandOver.h"
#include "base/Log.h"
#include "base/The.h"
#include "tables/OwnTexts.h"
#include "tables/TableFile.h"
#include "tables/TableSource.h"
#include "tables/TableText.h"

namespace {
// Two cores are left to the rest of the client where there are many.
int ThreadCount() {
  const int cores = static_cast<int>(std::thread::hardware_concurrency());
  // hardware_concurrency may answer 0, hence the minimum of 1. 8 cores give 6 threads, and 6 cores
  // give 6 as well.
  return std::max(1, cores > 6 ? cores - 2 : cores);
}

struct Loading {
  std::atomic<size_t> left = 0;
  double started = 0;
  std::function<void()> whenLoaded;
  bool loaded = false;
  std::unique_ptr<BackgroundJobs> threads;  // last, so that they end first
};

std::string TextOf(TableSource* source, const std::string& bundle, const TableFile& table) {
  if (!source) return {};
  auto text = source->Text(table.Name());
  if (!text) Log::Error("Asset not found in bundle: {} from {}", table.Name(), bundle);
  return std::move(text).value_or(std::string());
}

void Finish() {
  auto& loading = The<Loading>();
  // Init refuses to start as long as the threads exist, so this also opens the way for another
  // load.
  loading.threads.reset();
  loading.loaded = true;
  Log::Info("<color=green>LoadTable Real Cost Time</color>:{}", TheClock().Real() - loading.started);
  // The callback is taken out before the call, so it may start another Init with a callback of its
  // own.
  if (const auto whenLoaded = std::exchange(loading.whenLoaded, {})) whenLoaded();
}

void LoadInBackground(Loading& loading, TableFile& table, std::string text) {
  loading.threads->Add([&left = loading.left, &table, text = std::move(text)]() mutable {
    if (const auto result = table.Load(std::move(text)); !result) {
      Log::Error("Read data error {}.csv exception: {}", table.Name(), result.error());
    }
    if (--left == 0) HandOver::Add(Finish);
  });
}
}

bool TableDataManager::IsLoaded() { return The<Loading>().loaded; }

Result<> TableDataManager::Init(const std::string& dataPath, bool threaded, std::function<void()> whenLoaded) {
  auto& loading = The<Loading>();
  if (loading.threads) return Failure("the tables are being loaded already");
  const std::string bundle = dataPath + ".ab";
  const auto source = TableSource::open(bundle);
  if (!source) Log::Error("Bundle not found: {}", bundle);
  loading.loaded = false;
  loading.started = TheClock().Real();
  loading.whenLoaded = std::move(whenLoaded);
  if (threaded) {
    // The count is set before the first job is added; otherwise an early job could bring it to 0
    // while others are still to come.
    loading.left = All().size();
    loading.threads = std::make_unique<BackgroundJobs>(ThreadCount());
  }
  for (TableFile* table : All()) {
    std::string text = TextOf(source.get(), bundle, *table);
    // This has to come before text is moved into the load below.
    if (table == &tableTextDao) OwnTexts::StandBehind(text);
    if (threaded) {
      LoadInBackground(loading, *table, std::move(text));
    } else if (auto result = table->Load(std::move(text)); !result) {
      return Failure("{}.csv: {}", table->Name(), result.error());
    }
  }
  if (!threaded) Finish();
  return {};
}

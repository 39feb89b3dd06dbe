/*
 * Keeps bundle files open and makes each of their objects once, at its first use. A bundle enters
 * itself in a shared list when it is opened and leaves it when it closes; the searches walk that
 * list from the newest to the oldest, so a later bundle hides an earlier one. Objects are cached
 * under the address of their table entry, so a name in any case finds the same object. For work on
 * other threads, `Reader` hands out the job and `Keep` takes the result into the cache.
 */
#include "engine/bundles/Bundle.h"

#include "base/Log.h"
#include "base/Text.h"
#include "base/The.h"
#include "engine/bundles/AssetFiles.h"
#include "engine/bundles/LoadQueue.h"

#include <ranges>

namespace {
struct OpenBundles {
  std::vector<Bundle*> bundles;
  std::vector<std::shared_ptr<Asset>> leftOver;  // of bundles that closed without them
};
}

Bundle::Bundle(std::string path, BundleFile file)
    : path(std::move(path)), file(std::make_shared<BundleFile>(std::move(file))) {
  The<OpenBundles>().bundles.push_back(this);
}

// After an earlier `Close` this does nothing, so objects that were left over then stay where they
// are.
Bundle::~Bundle() { Close(true); }

std::shared_ptr<Bundle> Bundle::Open(const std::filesystem::path& path) {
  auto file = BundleFile::Open(path);
  if (file) return std::shared_ptr<Bundle>(new Bundle(path.string(), std::move(*file)));
  Log::Error("bundle {} cannot be opened: {}", path.string(), file.error());
  return nullptr;
}

std::vector<std::pair<AssetType, std::string>> Bundle::Objects() const {
  std::vector<std::pair<AssetType, std::string>> objects;
  if (!file) return objects;
  for (auto& entry : file->Entries()) objects.emplace_back(entry.type, entry.name);
  return objects;
}

std::vector<std::string> Bundle::Names() const {
  std::vector<std::string> names;
  for (auto& [type, name] : Objects()) names.push_back(name);
  return names;
}

uint64_t Bundle::SizeOf(std::string_view name, AssetType type) const {
  auto entry = file ? file->Find(name, type) : nullptr;
  return entry ? entry->size : 0;
}

std::shared_ptr<Asset> Bundle::Load(std::string_view name, AssetType type) {
  auto entry = file ? file->Find(name, type) : nullptr;
  if (!entry) return nullptr;
  if (auto known = objects.find(entry); known != objects.end()) return known->second;
  auto object = MakeAsset(type, std::string(entry->name), file->Read(*entry), path);
  // A failure is not remembered: the next call reads the file again.
  if (object) objects[entry] = object;
  return object;
}

std::function<std::shared_ptr<Asset>()> Bundle::Reader(std::string_view name, AssetType type) const {
  auto entry = file ? file->Find(name, type) : nullptr;
  auto maker = AssetMaker::Of(type);
  if (!entry || objects.contains(entry) || !maker || maker->thread != AssetMaker::Thread::Any) return nullptr;
  // The job shares the file, not the bundle. `entry` and its name lie in that file's memory, so
  // they stay valid even if the bundle closes before the job runs.
  return [file = file, entry, path = path] {
    return MakeAsset(entry->type, std::string(entry->name), file->Read(*entry), path);
  };
}

std::shared_ptr<Asset> Bundle::Keep(std::string_view name, AssetType type, std::shared_ptr<Asset> object) {
  auto entry = file ? file->Find(name, type) : nullptr;
  if (!entry || !object) return nullptr;
  return objects.try_emplace(entry, std::move(object)).first->second;  // somebody may have loaded it meanwhile
}

std::shared_ptr<LoadRequest> Bundle::LoadLater(std::string_view name, AssetType type, int priority) {
  // The queue gets a weak pointer, so a waiting request does not keep the bundle open.
  return The<LoadQueue>().Add(weak_from_this(), name, type, priority);
}

void Bundle::Close(bool withObjects) {
  if (!file) return;
  auto& open = The<OpenBundles>();
  std::erase(open.bundles, this);
  if (!withObjects) {
    for (auto& [entry, object] : objects) open.leftOver.push_back(object);
  }
  // The objects must go before the file, because their keys point to its entries.
  objects.clear();
  file.reset();
}

// "/data/android/ui/icons.ab" gives "ui/icons.ab" and "/data/extra.ab" gives "extra.ab". Without
// any slash, `npos + 1` is 0 and the whole path stays.
static std::string_view ShortPath(std::string_view path) {
  constexpr std::string_view platform = "/android/";
  auto folder = path.rfind(platform);
  return path.substr(folder == path.npos ? path.rfind('/') + 1 : folder + platform.size());
}

std::shared_ptr<Bundle> FindBundle(std::string_view path) {
  for (auto* bundle : std::views::reverse(The<OpenBundles>().bundles)) {
    if (text::SameIgnoringCase(ShortPath(bundle->Path()), path)) return bundle->shared_from_this();
  }
  return nullptr;
}

std::shared_ptr<Asset> FindInBundles(std::string_view name, AssetType type) {
  for (auto* bundle : std::views::reverse(The<OpenBundles>().bundles)) {
    // A bundle whose copy is damaged answers none, so the search goes on to an older one.
    if (auto found = bundle->Load(name, type)) return found;
  }
  return nullptr;
}

void FreeUnused() {
  // A count of 1 is the reference of the container itself, so nobody else holds the object.
  auto unused = [](auto& object) { return object.use_count() == 1; };
  auto& open = The<OpenBundles>();
  // Freeing one object may let go of others that it held.
  for (size_t before = SIZE_MAX, left = 0; left < before;) {
    before = std::exchange(left, 0);
    std::erase_if(open.leftOver, unused);
    left += open.leftOver.size();
    for (auto* bundle : open.bundles) {
      std::erase_if(bundle->objects, [&](auto& entry) { return unused(entry.second); });
      left += bundle->objects.size();
    }
  }
}

/*
 * Loads web pictures for many owners and shares one texture per address and type. LoadTexture
 * counts a reference and queues the key; OnFrame moves at most one due key per frame to the
 * loading list and runs Load, which tries the file cache, then the web, and ends in OnLoadFinish
 * or TryAgain. The entry of a key holds the references, the texture and those still waiting. Each
 * LoadTexture needs one UnloadTexture with the same address and type.
 */
#include "features/social_zone/pictures/UrlTextureLoader.h"

#include "base/Clock.h"
#include "engine/device/Desktop.h"
#include "engine/device/Paths.h"
#include "engine/device/WebRequest.h"

namespace {
constexpr std::string_view separator = "TextureType";

std::string KeyOf(const std::string& url, UrlTextureLoader::TextureType type) {
  return fmt::format("{}{}{}", url, separator, text::NameOf(type));
}
// Searches from the end, since an address may contain the separator itself.
std::string GetLoadPath(const std::string& key) { return key.substr(0, key.rfind(separator)); }
}

void UrlTextureLoader::LoadTexture(const std::string& url, const Object* obj, Finished onFinish, TextureType type) {
  const std::string key = KeyOf(url, type);
  Entry& entry = entries[key];
  ++entry.references;
  // The copy keeps the texture alive while the callback runs, even if that unloads it. The
  // callback is called before LoadTexture returns.
  if (const Picture texture = entry.texture) return onFinish(texture);
  entry.waiting.push_back({obj, std::move(onFinish)});
  if (std::ranges::count(LoadingList, key) > 0) return;
  // Moved to the end, where OnFrame looks first.
  std::erase(NeedLoadList, key);
  NeedLoadList.push_back(key);
}

void UrlTextureLoader::UnloadTexture(const std::string& url, const Object* obj, TextureType type) {
  const std::string key = KeyOf(url, type);
  const auto found = entries.find(key);
  if (found == entries.end()) return;
  Entry& entry = found->second;
  if (const auto own = std::ranges::find(entry.waiting, obj, &LoadingObject::obj); own != entry.waiting.end())
    entry.waiting.erase(own);
  // A load that already runs goes on; OnLoadFinish drops the result when the entry is gone.
  if (entry.waiting.empty()) std::erase(NeedLoadList, key);
  if (--entry.references > 0) return;
  if (entry.texture) AddDeletTx(entry.texture);
  entries.erase(found);
}

void UrlTextureLoader::OnFrame() {
  for (int i = 0; i < MaxDelCount && !DeleteQueue.empty(); ++i) DeleteQueue.pop_front();
  if (std::ssize(LoadingList) >= MaxLoadCount) return;
  const auto isDue = [this](const std::string& key) { return entries[key].notBefore <= TheClock().Real(); };
  const auto next = std::ranges::find_if(NeedLoadList | std::views::reverse, isDue);
  if (next == NeedLoadList.rend()) return;
  // A copy, as the erase would invalidate the string that next points to.
  const std::string key = *next;
  std::erase(NeedLoadList, key);
  LoadingList.push_back(key);
  Run(Load(key));
}

Routine UrlTextureLoader::Load(std::string key) {
  if (!cache) cache = std::make_shared<PictureCache>(ThePaths().cache + "/CacheImages/");
  const std::string url = GetLoadPath(key);
  // Both are shared with Download, which fills them in. The failure set here is what sends a
  // picture without a cached file on to the web.
  const auto picture = std::make_shared<Result<::Picture>>(Failure("it was not loaded"));
  const auto mayComeLater = std::make_shared<bool>(false);
  if (cache->Has(url)) {
    *picture = co_await PictureReading([cache = cache, url] { return cache->Read(url); });
  }
  if (!*picture) co_await Download(key, picture, mayComeLater);
  if (*mayComeLater) {
    TryAgain(key);
    co_return;
  }
  std::shared_ptr<Texture> texture;
  if (*picture) {
    texture = std::make_shared<Texture>(Surface(**picture));
    texture->name = key;
  } else {
    Log::Warning("Load Texture Failed:{}: {}", key, picture->error());
  }
  OnLoadFinish(key, texture);
}

// Only addresses of the web: strangers choose them.
Routine UrlTextureLoader::Download(std::string key, std::shared_ptr<Result<::Picture>> picture,
                                   std::shared_ptr<bool> mayComeLater) {
  const std::string url = GetLoadPath(key);
  if (!IsWebAddress(url)) {
    *picture = Failure("this is no address of the web");
    co_return;
  }
  const WebRequest request(WebAsk{.address = url, .timeout = 60, .limit = PictureCache::largestPicture});
  co_await request;
  if (!request.Error().empty()) {
    // 404 is final, while 503 or a status below 200 leads to TryAgain.
    const bool isMissing = request.Status() >= 200 && request.Status() < 500;  // or it is too large
    *mayComeLater = !isMissing;
    *picture = Failure("{}", request.Error());
    co_return;
  }
  *picture = co_await PictureReading([cache = cache, url, request] {
    // Decoded before it is stored, so data that is no picture does not get into the cache.
    auto decoded = PictureCache::Decode(request.Bytes());
    if (decoded) cache->Write(url, request.Bytes());
    return decoded;
  });
}

// After ever longer pauses.
void UrlTextureLoader::TryAgain(const std::string& key) {
  std::erase(LoadingList, key);
  const auto found = entries.find(key);
  if (found == entries.end() || found->second.waiting.empty()) return;
  Log::Warning("加载图片出错重新加载Error={}", key);
  // The pauses are 1, 2, 4, 8, 16, 32 and then 60, as 64 is capped.
  found->second.notBefore = TheClock().Real() + std::min(1 << std::min(found->second.failures++, 6), 60);
  NeedLoadList.push_back(key);
}

void UrlTextureLoader::OnLoadFinish(const std::string& key, const Picture& texture) {
  std::erase(LoadingList, key);
  const auto found = entries.find(key);
  if (found == entries.end()) return;  // nobody wants it any more
  found->second.texture = texture;
  // The list is taken out first, because a callback may load or unload and so change it or erase
  // the entry.
  for (const auto& waiting : std::exchange(found->second.waiting, {}))
    Guarded("a picture's owner", [&] { waiting.finishCallBack(texture); });
}

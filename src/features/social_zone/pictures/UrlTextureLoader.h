#pragma once
#include <deque>

#include "engine/looks/Texture.h"
#include "features/social_zone/pictures/PictureCache.h"
#include "framework/core/Singleton_Enjin.h"

class WebRequest;

// Pictures by their address on the web. All who ask for one share it, and it stays as long as one of them holds it.
// Three are loaded at a time, the latest wish first; one that cannot be reached is tried again while somebody waits.
//   UrlTextureLoader::Instance().LoadTexture(url, this, {this, &Cell::Show});  // none where there is no such picture
//   UrlTextureLoader::Instance().UnloadTexture(url, this);
class UrlTextureLoader : public Singleton_Enjin<UrlTextureLoader> {
 public:
  static constexpr int MaxLoadCount = 3, MaxDelCount = 2;
  static UrlTextureLoader* IfThere() { return existing; }  // for those who let go as the client ends
  enum class TextureType { Default, RGB565 };              // the second for many small ones
  using Picture = std::shared_ptr<const Texture>;
  using Finished = Callback<void(const Picture&)>;

  void LoadTexture(const std::string& url, const Object* obj, Finished onFinish,
                   TextureType type = TextureType::Default);
  void UnloadTexture(const std::string& url, const Object* obj, TextureType type = TextureType::Default);
  bool IsLoading() const { return !LoadingList.empty() || !NeedLoadList.empty(); }

 private:
  struct LoadingObject {
    const Object* obj;
    Finished finishCallBack;
  };
  struct Entry {
    int references = 0;
    Picture texture;
    std::vector<LoadingObject> waiting;
    int failures = 0;
    double notBefore = 0;  // real time
  };

  void OnCreate() override { existing = this; }
  void OnFrame() override;
  Routine Load(std::string key);
  Routine Download(std::string key, std::shared_ptr<Result<::Picture>> picture, std::shared_ptr<bool> mayComeLater);
  void OnLoadFinish(const std::string& key, const Picture& texture);
  void TryAgain(const std::string& key);
  void AddDeletTx(Picture texture) { DeleteQueue.push_back(std::move(texture)); }

  std::map<std::string, Entry> entries;  // by address and type
  std::vector<std::string> NeedLoadList, LoadingList;
  std::deque<Picture> DeleteQueue;
  std::shared_ptr<PictureCache> cache;
  static inline Handle<UrlTextureLoader> existing;
};

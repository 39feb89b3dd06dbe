#pragma once
#include "base/Object.h"
#include "base/Result.h"

#include <memory>
#include <string>

enum class AssetType : uint8_t {
  Template,
  Clip,
  Audio,
  Texture,
  Material,
  Text,
  Font,
  Controller,
  AvatarMask,
  Scene,
  Shader,
  Ignore,
  Other,
  Error
};

// Something that is loaded once and shared: a texture, a sound, a template. Whoever uses it holds a `shared_ptr`;
// it lives on while anybody does, also when its bundle is closed. A class of assets says what it is:
//   static constexpr AssetType Type = AssetType::Texture;
class Asset : public Object {
 public:
  std::string name;
  bool isStandIn = false;  // made because the file was missing
};

// How an asset is read as a T. Plain data that an asset holds, such as a `Surface`, has a specialization.
template <class T>
struct AssetTraits {
  static constexpr AssetType type = T::Type;
  static std::shared_ptr<T> In(const std::shared_ptr<Asset>& asset) { return std::dynamic_pointer_cast<T>(asset); }
};

// By path, without extension and whatever the case: from an open bundle or the content folder, else a template made
// from the class of that name, else a stand-in, else none.
std::shared_ptr<Asset> FindAsset(std::string_view path, AssetType type);
template <class T>
auto FindAsset(std::string_view path) {
  return AssetTraits<T>::In(FindAsset(path, AssetTraits<T>::type));
}

// How the assets of a type come to be, entered in the source file of their class:
//   static AssetMaker texture{AssetType::Texture, &Texture::Read, &Texture::StandIn, AssetMaker::Thread::Any};
struct AssetMaker {
  using Made = std::shared_ptr<Asset>;
  using Read = Result<Made> (*)(std::string_view bytes, const std::string& name);
  using StandIn = Made (*)(const std::string& path);  // none if this path gets none

  enum class Thread { Main, Any };  // where `read` may be called

  AssetMaker(AssetType type, Read read, StandIn standIn = nullptr, Thread thread = Thread::Main);
  static const AssetMaker* Of(AssetType type);

  Read read;
  StandIn standIn;
  Thread thread;
};

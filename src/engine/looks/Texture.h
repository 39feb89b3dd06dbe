#pragma once
#include "base/maths/Shapes.h"
#include "engine/drawing/Surface.h"
#include "engine/nodes/Asset.h"

struct Sprite;

// A picture as an asset. Where one is missing a single pixel of that name takes its place.
class Texture : public Asset, public Surface {
 public:
  static constexpr AssetType Type = AssetType::Texture;

  explicit Texture(Surface surface) : Surface(std::move(surface)) {}
  static Result<std::shared_ptr<Asset>> Read(std::string_view file, const std::string& name);
  static std::shared_ptr<Asset> StandIn(const std::string& path);

 private:
  friend struct AssetTraits<Sprite>;
  std::weak_ptr<Sprite> whole;  // the picture as a sprite, while somebody uses it
};

// A picture, or a part of one, as widgets show it.
struct Sprite {
  std::string name;
  std::shared_ptr<const Surface> texture;
  Area part;    // of the texture, in pixels; all of it when empty
  Vec4 border;  // left, bottom, right, top: what Sliced images do not stretch

  Vec2 Size() const;
};

template <>
struct AssetTraits<Surface> {
  static constexpr AssetType type = AssetType::Texture;
  static std::shared_ptr<Surface> In(const std::shared_ptr<Asset>& asset) {
    return std::dynamic_pointer_cast<Texture>(asset);
  }
};

template <>
struct AssetTraits<Sprite> {
  static constexpr AssetType type = AssetType::Texture;
  static std::shared_ptr<Sprite> In(const std::shared_ptr<Asset>& asset);
};

/*
 * Reads a small PNG from memory and asks for it both as a surface and as a sprite, which must
 * share the same pixels.
 */
#include "engine/looks/Texture.h"

#include "engine/device/Picture.h"
#include "kit/Play.h"

TEST(Texture, APictureServesAsTextureAndAsSprite) {
  // The second pixel is green with an alpha of 0, so multiplying leaves nothing of it.
  const Picture picture{2, 1, {255, 0, 0, 255, 0, 255, 0, 0}};
  const auto asset = Texture::Read(Png(picture), "flag").value();
  asset->name = "flag";
  const std::shared_ptr<Surface> surface = AssetTraits<Surface>::In(asset);
  EXPECT_EQ(surface->At(0, 0), Color32(255, 0, 0));
  EXPECT_EQ(surface->At(1, 0), Color32(0, 0, 0, 0)) << "multiplied by its alpha";
  const auto sprite = AssetTraits<Sprite>::In(asset);
  EXPECT_EQ(sprite->name, "flag");
  EXPECT_EQ(sprite->texture, surface);
  EXPECT_EQ(sprite->Size(), Vec2(2, 1));
  // Asking again gives the same sprite, not a second one.
  EXPECT_EQ(AssetTraits<Sprite>::In(asset), sprite);
  EXPECT_EQ(Texture::Read("GIF89a", "flag").error(), "flag: neither PNG nor JPEG");
}

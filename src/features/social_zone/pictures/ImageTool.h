#pragma once
#include "engine/looks/Texture.h"

// The player's own pictures: picked on the device, cut to the zone's sizes, and put into its store.
class ImageTool {
 public:
  // Behind an address: the small and the large form of a picture.
  static constexpr const char *ICON_POSTFIX = "!icon", *STYLE_POSTFIX = "!style";
  using Picture = std::shared_ptr<const Texture>;

  static void SelectImageFromFile();  // the answer is PLATFORM_PHOTO_PICK_RESULT
  static void LoadLocalTexture(const std::string& path, Callback<void(const Picture&)> loadFinishCallBack);  // or none

  // All of them make an opaque one; what was transparent is black.
  static Surface ClipTextureCenter(const Surface& source);  // its middle square
  static Surface Resized(const Surface& source, int width, int height);
  static Picture CreateHeadPicSize(const Surface& source);
  static Picture Scale2MoodPicSize(const Surface& source);
  static Vec2 GetMoodPicSize(float width, float height);  // never larger than it is

  struct UploadImage {
    std::string url, sign, bytes;
    // An address of the zone's service has the signature behind it: "http://store/picture?sign=word".
    static UploadImage Of(std::string_view signedAddress, const Surface& picture);
  };
  // One after another; a picture that the store does not take holds back none behind it.
  static void PutImagesToCOS(std::vector<UploadImage> uploadImages, Callback<void(bool allTaken)> endCallBack);

  static Result<> SaveImage(const Surface& texture, const std::string& name);  // for the player to keep
};

/*
 * Turns a photo into the forms the social zone uses and moves it between the device and the
 * picture store. Loading and uploading run as coroutines and answer through callbacks, while
 * cropping and scaling return a new surface. A head picture is cropped to its middle square and
 * then scaled; a mood picture keeps its shape and only shrinks. UploadImage::Of encodes the result
 * as JPEG and splits the signed address, and PutImagesToCOS sends what it made.
 */
#include "features/social_zone/pictures/ImageTool.h"

#include "base/The.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/WebRequest.h"
#include "features/social_zone/pictures/PictureCache.h"
#include "framework/core/Singleton_Enjin.h"
#include "network/http/HttpUtil.h"
#include "platform/PlatformSDK.h"
#include "tables/TableSocialConfig.h"

namespace {
struct Uploads {
  int running = 0;
};

Color32 Mixed(const Color32& a, const Color32& b, float share) {
  const auto mix = [share](uint8_t from, uint8_t to) {
    // The subtraction is done in int, so a falling channel works too: from 200 to 100 with a share
    // of 0.25 gives 175.
    return static_cast<uint8_t>(std::lround(static_cast<float>(from) + static_cast<float>(to - from) * share));
  };
  return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), 255};
}

// Where the middle of each new pixel falls between two old ones.
struct Between {
  int first, second;
  float share;
};
std::vector<Between> Places(int from, int to) {
  std::vector<Between> places;
  for (int i = 0; i < to; ++i) {
    // From 4 pixels to 2 the first place is 0.5 * 4 / 2 - 0.5 = 0.5, half way between pixels 0 and
    // 1. From 2 to 4 it would be -0.25 and is raised to 0; the last is 1.25, where first and
    // second are both pixel 1, so no index passes the edge.
    const float at =
        std::max((static_cast<float>(i) + 0.5f) * static_cast<float>(from) / static_cast<float>(to) - 0.5f, 0.f);
    const int first = std::min(static_cast<int>(at), from - 1);
    places.push_back({first, std::min(first + 1, from - 1), at - static_cast<float>(first)});
  }
  return places;
}

// Takes the list by value, so it lives in the coroutine's own frame across the waits. done is
// called after the last picture, and an empty list answers true.
Routine Put(std::vector<ImageTool::UploadImage> images, Callback<void(bool)> done) {
  bool allTaken = true;
  for (auto& image : images) {
    WebRequest request;
    const bool isStarted = Guarded("a picture's upload", [&] {
      request = WebRequest(WebAsk{.address = HttpUtil::GetUri(image.url),
                                  .method = "PUT",
                                  .headers = {{"Authorization", image.sign}, {"x-cos-acl", "public-read"}},
                                  .body = std::move(image.bytes),
                                  .timeout = 60});
    });
    // Awaited outside the guarded lambda, since a co_await in there would make the lambda itself a
    // coroutine.
    if (isStarted) co_await request;
    if (isStarted && request.Error().empty()) continue;
    allTaken = false;
    if (isStarted) Log::Warning("a picture was not taken: {}", request.Error());
  }
  --The<Uploads>().running;
  done(allTaken);
}
}

void ImageTool::SelectImageFromFile() { PlatformSDK::PhotoPick(); }

void ImageTool::LoadLocalTexture(const std::string& path, Callback<void(const Picture&)> loadFinishCallBack) {
  // The lambda captures nothing: its temporary object is gone once this statement ends, while
  // parameters are kept in the coroutine's frame.
  CoroutineManager::Instance().Run([](std::string file, Callback<void(const Picture&)> done) -> Routine {
    const auto picture = co_await PictureReading([file]() -> Result<::Picture> {
      const auto bytes = ReadFile(file, size_t{64} << 20);
      return bytes ? ReadPicture(*bytes) : std::unexpected(bytes.error());
    });
    if (!picture) Log::Warning("[ImageTool]Load local texture failed:{}", file);
    done(picture ? std::make_shared<const Texture>(Surface(*picture)) : nullptr);
  }(path, std::move(loadFinishCallBack)));
}

Surface ImageTool::ClipTextureCenter(const Surface& source) {
  const int side = std::min(source.width, source.height);
  // 300 x 200 gives a side of 200 with x = 50 and y = 0; 200 x 300 gives x = 0 and y = 50.
  const int x = source.width > source.height ? (source.width - side) / 2 : 0;
  const int y = x > 0 ? 0 : (source.height - side) / 2;
  Surface square(side, side);
  for (int row = 0; row < side; ++row)
    for (int column = 0; column < side; ++column) {
      square.At(column, row) = source.At(x + column, y + row);
      square.At(column, row).a = 255;
    }
  return square;
}

Surface ImageTool::Resized(const Surface& source, int width, int height) {
  Surface scaled(std::max(width, 1), std::max(height, 1));
  // Has to come before Places, which would give the index -1 for a side of 0.
  if (source.pixels.empty()) return scaled;
  const auto columns = Places(source.width, scaled.width), rows = Places(source.height, scaled.height);
  for (int y = 0; y < scaled.height; ++y) {
    const auto& [top, bottom, down] = rows[static_cast<size_t>(y)];
    for (int x = 0; x < scaled.width; ++x) {
      const auto& [left, right, across] = columns[static_cast<size_t>(x)];
      scaled.At(x, y) = Mixed(Mixed(source.At(left, top), source.At(right, top), across),
                              Mixed(source.At(left, bottom), source.At(right, bottom), across), down);
    }
  }
  return scaled;
}

static ImageTool::Picture AsTexture(Surface surface) { return std::make_shared<const Texture>(std::move(surface)); }

ImageTool::Picture ImageTool::CreateHeadPicSize(const Surface& source) {
  return AsTexture(
      Resized(ClipTextureCenter(source), TableSocialConfig::spaceThumbWidth, TableSocialConfig::spaceThumbHeight));
}

ImageTool::Picture ImageTool::Scale2MoodPicSize(const Surface& source) {
  const Vec2 size = GetMoodPicSize(static_cast<float>(source.width), static_cast<float>(source.height));
  // The fractions are cut off, and Resized raises a side that became 0 to 1 pixel.
  return AsTexture(Resized(source, static_cast<int>(size.x), static_cast<int>(size.y)));
}

Vec2 ImageTool::GetMoodPicSize(float width, float height) {
  Vec2 size{width, height};
  const auto widest = static_cast<float>(TableSocialConfig::spacePiceturWidth),
             highest = static_cast<float>(TableSocialConfig::spacePiceturHeight);
  // With limits of 600 x 400, for example, 1200 x 900 first becomes 600 x 450 and then 533.3 x
  // 400.
  if (size.x > size.y && size.x > widest) size = size * (widest / size.x);
  if (size.y > highest) size = size * (highest / size.y);
  return size;
}

ImageTool::UploadImage ImageTool::UploadImage::Of(std::string_view signedAddress, const Surface& picture) {
  constexpr int quality = 90;
  constexpr size_t nameOfParameter = 5;  // "sign="
  // For "store/picture?sign=word" the address is "store/picture" and the signature "word". Without
  // a question mark the whole text is the address and the signature stays empty; the clamping
  // keeps substr from throwing.
  const size_t end = std::min(signedAddress.find('?'), signedAddress.size());
  const std::string_view behind = signedAddress.substr(std::min(end + 1, signedAddress.size()));
  return {std::string(signedAddress.substr(0, end)),
          std::string(behind.substr(std::min(nameOfParameter, behind.size()))), Jpeg(picture.ToPicture(), quality)};
}

void ImageTool::PutImagesToCOS(std::vector<UploadImage> uploadImages, Callback<void(bool)> endCallBack) {
  ++The<Uploads>().running;
  CoroutineManager::Instance().Run(Put(std::move(uploadImages), std::move(endCallBack)));
}

Result<> ImageTool::SaveImage(const Surface& texture, const std::string& name) {
  return WriteFile(ThePaths().persistent + "/DownloadImages/" + name, Png(texture.ToPicture()));
}

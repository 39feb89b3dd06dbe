#include "engine/device/Picture.h"

#include <png.h>

#include "base/Errors.h"
#include "engine/device/Jpeg.h"

namespace {
Result<Picture> ReadPng(std::string_view file) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  const std::unique_ptr<png_image, void (*)(png_image*)> end(&image, png_image_free);
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) return Failure("{}", image.message);
  if (auto fits = CheckPictureSize(image.width, image.height); !fits) return std::unexpected(fits.error());
  image.format = PNG_FORMAT_RGBA;
  Picture picture{static_cast<int>(image.width), static_cast<int>(image.height), {}};
  picture.pixels.resize(PNG_IMAGE_SIZE(image));
  if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) return Failure("{}", image.message);
  return picture;
}
}

Result<> CheckPictureSize(uint64_t width, uint64_t height) {
  constexpr uint64_t longest = 16384, largest = 8192 * 8192;
  if (width == 0 || height == 0 || width > longest || height > longest || width * height > largest) {
    return Failure("a picture of {} x {} is refused", width, height);
  }
  return {};
}

void CheckPixels(const Picture& picture) {
  if (picture.width <= 0 || picture.height <= 0 ||
      picture.pixels.size() != size_t{4} * picture.width * picture.height) {
    throw BadArgument(
        fmt::format("{} bytes are no picture of {} x {}", picture.pixels.size(), picture.width, picture.height));
  }
}

std::string Png(const Picture& picture) {
  CheckPixels(picture);
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = picture.width;
  image.height = picture.height;
  image.format = PNG_FORMAT_RGBA;
  std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
  png_alloc_size_t size = file.size();
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, picture.pixels.data(), 0, nullptr)) {
    throw InvalidOperation(image.message);
  }
  file.resize(size);
  return file;
}

Result<Picture> ReadPicture(std::string_view file) {
  if (file.starts_with("\x89PNG")) return ReadPng(file);
  if (file.starts_with("\xff\xd8")) return ReadJpeg(file);
  return Failure("neither PNG nor JPEG");
}

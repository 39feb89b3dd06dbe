#pragma once
#include "base/Result.h"

struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;  // red, green, blue, alpha; the top row first
};

// Plain functions for any thread.
std::string Png(const Picture& picture);
std::string Jpeg(const Picture& picture, int quality);
Result<Picture> ReadPicture(std::string_view file);  // PNG or JPEG, told by its first bytes

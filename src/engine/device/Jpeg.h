#pragma once
#include "engine/device/Picture.h"

// Inside of ReadPicture and Png.
Result<Picture> ReadJpeg(std::string_view file);
Result<> CheckPictureSize(uint64_t width, uint64_t height);
void CheckPixels(const Picture& picture);

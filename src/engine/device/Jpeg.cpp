#include "engine/device/Jpeg.h"

#include <csetjmp>

#include <jpeglib.h>

#include <jerror.h>

#include "base/Errors.h"

namespace {
// The library leaves its calls by a jump when a file is bad. So the functions that it jumps back into own nothing:
// all that must be freed belongs to their callers.
struct JpegErrors : jpeg_error_mgr {
  JpegErrors() {
    jpeg_std_error(this);
    error_exit = [](j_common_ptr image) {
      auto& errors = *static_cast<JpegErrors*>(image->err);
      errors.format_message(image, errors.text);
      std::longjmp(errors.back, 1);
    };
    emit_message = [](j_common_ptr image, int) {
      const int code = image->err->msg_code;  // a file that ends early would be filled up with grey
      if (code == JWRN_JPEG_EOF || code == JWRN_HIT_MARKER) image->err->error_exit(image);
    };
  }
  std::jmp_buf back;
  char text[JMSG_LENGTH_MAX] = "";
};

bool ReadHeader(jpeg_decompress_struct& image, JpegErrors& errors, std::string_view file) {
  if (setjmp(errors.back)) return false;
  jpeg_mem_src(&image, reinterpret_cast<const unsigned char*>(file.data()), file.size());
  jpeg_read_header(&image, TRUE);
  return true;
}

bool ReadRows(jpeg_decompress_struct& image, JpegErrors& errors, Picture& picture) {
  if (setjmp(errors.back)) return false;
  image.out_color_space = JCS_EXT_RGBA;
  jpeg_start_decompress(&image);
  while (image.output_scanline < image.output_height) {
    JSAMPROW row = &picture.pixels[size_t{4} * picture.width * image.output_scanline];
    jpeg_read_scanlines(&image, &row, 1);
  }
  jpeg_finish_decompress(&image);
  return true;
}

struct Memory {
  ~Memory() { std::free(bytes); }
  unsigned char* bytes = nullptr;
  unsigned long size = 0;
};

bool WriteRows(jpeg_compress_struct& image, JpegErrors& errors, const Picture& picture, int quality, Memory& file) {
  if (setjmp(errors.back)) return false;
  jpeg_mem_dest(&image, &file.bytes, &file.size);
  image.image_width = picture.width;
  image.image_height = picture.height;
  image.input_components = 4;
  image.in_color_space = JCS_EXT_RGBA;
  jpeg_set_defaults(&image);
  jpeg_set_quality(&image, quality, TRUE);
  jpeg_start_compress(&image, TRUE);
  while (image.next_scanline < image.image_height) {
    auto* row = const_cast<uint8_t*>(&picture.pixels[size_t{4} * picture.width * image.next_scanline]);
    jpeg_write_scanlines(&image, &row, 1);
  }
  jpeg_finish_compress(&image);
  return true;
}
}

Result<Picture> ReadJpeg(std::string_view file) {
  jpeg_decompress_struct image{};
  JpegErrors errors;
  image.err = &errors;
  jpeg_create_decompress(&image);
  const std::unique_ptr<jpeg_decompress_struct, void (*)(jpeg_decompress_struct*)> end(&image, jpeg_destroy_decompress);

  if (!ReadHeader(image, errors, file)) return Failure("{}", errors.text);
  if (auto fits = CheckPictureSize(image.image_width, image.image_height); !fits) return std::unexpected(fits.error());
  Picture picture{static_cast<int>(image.image_width), static_cast<int>(image.image_height), {}};
  picture.pixels.resize(size_t{4} * picture.width * picture.height);
  if (!ReadRows(image, errors, picture)) return Failure("{}", errors.text);
  return picture;
}

std::string Jpeg(const Picture& picture, int quality) {
  CheckPixels(picture);
  jpeg_compress_struct image{};
  JpegErrors errors;
  image.err = &errors;
  jpeg_create_compress(&image);
  const std::unique_ptr<jpeg_compress_struct, void (*)(jpeg_compress_struct*)> end(&image, jpeg_destroy_compress);

  Memory file;
  if (!WriteRows(image, errors, picture, quality, file)) throw InvalidOperation(errors.text);
  return std::string(reinterpret_cast<char*>(file.bytes), file.size);
}

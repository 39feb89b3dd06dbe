/*
 * Keeps a surface as a GL texture, in one of two ways that the constructor chooses. Ordinary
 * pixels are uploaded and sent again by `Update` when their revision differs. A render texture
 * gets a frame buffer with colour, depth or both, and is never uploaded to. All of this needs a
 * current context and binds its textures on a spare unit.
 */
#include "engine/gpu/GpuTexture.h"

#include <GLES3/gl3.h>

#include <bit>

namespace {

GLuint NewTexture(GLenum format, int width, int height, int levels, GLint filter, GLint wrap) {
  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  // The storage cannot change its size later, so a surface of another size needs a new texture,
  // which `Fits` tells. GL refuses a size of zero, hence at least 1.
  glTexStorage2D(GL_TEXTURE_2D, levels, format, std::max(width, 1), std::max(height, 1));
  // A filter that reads smaller copies is only chosen where there are levels for them.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  return name;
}

// One that no program reads, so that what is bound for a draw stays.
void UseSpareUnit() { glActiveTexture(GL_TEXTURE14); }

GLenum ColorFormat(RenderTexture::Format format) {
  // Half floats can be drawn into only where an extension allows it. Elsewhere such a target gets
  // 8 bits a channel, and values above 1 are cut off.
  if (format != RenderTexture::Format::Half) return GL_RGBA8;
  const std::string_view extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
  return extensions.contains("color_buffer_half_float") || extensions.contains("color_buffer_float") ? GL_RGBA16F
                                                                                                     : GL_RGBA8;
}

GLint WrapOf(RenderTexture::Wrap wrap) {
  using enum RenderTexture::Wrap;
  return wrap == Repeat ? GL_REPEAT : wrap == Clamp ? GL_CLAMP_TO_EDGE : GL_MIRRORED_REPEAT;
}
}

GpuTexture::GpuTexture(const Surface& surface) : width(surface.width), height(surface.height) {
  UseSpareUnit();
  if (const RenderTexture* target = surface.OnGpu()) {
    MakeTarget(*target);
    return;
  }
  hasSmallerCopies = surface.revision == 0;  // not worth making anew for a picture that changes
  // One level for each halving down to 1 pixel: for 300 by 200, bit_width(300) is 9, with longer
  // sides 300, 150, 75, 37, 18, 9, 4, 2, 1.
  const int levels = hasSmallerCopies ? std::bit_width(static_cast<unsigned>(std::max({width, height, 1}))) : 1;
  color = NewTexture(GL_RGBA8, width, height, levels, GL_LINEAR, GL_REPEAT);
  Upload(surface);
}

GpuTexture::~GpuTexture() {
  // GL ignores the name 0, so parts that were never made need no test.
  glDeleteFramebuffers(1, &frameBuffer);
  glDeleteTextures(1, &color);
  glDeleteTextures(1, &depth);
}

bool GpuTexture::Fits(const Surface& surface) const { return width == surface.width && height == surface.height; }

void GpuTexture::Update(const Surface& surface) {
  if (frameBuffer || revision == surface.revision) return;
  UseSpareUnit();
  glBindTexture(GL_TEXTURE_2D, color);
  Upload(surface);
}

void GpuTexture::Upload(const Surface& surface) {
  revision = surface.revision;
  // Pixels that do not match the size are not sent, and the texture keeps what it had. The
  // revision is noted already, so the next try comes only with the next change. The product is
  // taken in 64 bits so that it cannot overflow.
  if (std::ssize(surface.pixels) != int64_t{width} * height) return;
  std::vector<Color32> turned;
  turned.reserve(surface.pixels.size());
  // The surface has its top row first and GL wants the bottom row first, so the rows are copied
  // from the last to the first.
  for (int y = height - 1; y >= 0; --y) turned.insert(turned.end(), &surface.At(0, y), &surface.At(0, y) + width);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, turned.data());
  if (hasSmallerCopies) glGenerateMipmap(GL_TEXTURE_2D);
}

void GpuTexture::MakeTarget(const RenderTexture& target) {
  GLint before = 0;
  // A target may be made while another is being drawn into, so that binding is put back at the
  // end.
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &frameBuffer);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frameBuffer);
  // Without a colour texture `Name` answers the depth, which is then what programs read.
  const bool onlyDepth = target.format == RenderTexture::Format::Depth;
  if (!onlyDepth) {
    color = NewTexture(ColorFormat(target.format), width, height, 1, GL_LINEAR, WrapOf(target.wrap));
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color, 0);
  }
  if (onlyDepth || target.depthBits > 0) {  // always of one format, since depths are copied
    depth = NewTexture(GL_DEPTH_COMPONENT24, width, height, 1, GL_NEAREST, GL_CLAMP_TO_EDGE);
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
  }
  // glClear leaves depths alone while the depth mask is off, as a draw before may have left it.
  // New storage has undefined contents, so it must be cleared.
  glDepthMask(GL_TRUE);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, before);
}

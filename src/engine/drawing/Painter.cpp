/*
 * Gathers quads and draws as many as possible in one call. Add places, sharpens and tints their
 * corners, NumberOf gives each picture a place among the texture units, and Flush draws what has
 * been gathered and empties the lists. A change of material or a lack of free units forces a Flush
 * in between. The caller has to Flush at the end, and a material must live until then.
 */
#include "engine/drawing/Painter.h"

#include "engine/drawing/Blend.h"
#include "engine/looks/Material.h"

namespace {
using FourPoints = std::array<Vec2, 4>;

Vec4 AsVector(const PixelArea& area) { return {1.f * area.left, 1.f * area.top, 1.f * area.right, 1.f * area.bottom}; }

// Least x and y, then the greatest.
Vec4 Extent(const FourPoints& p) {
  return {std::min(std::min(p[0].x, p[1].x), std::min(p[2].x, p[3].x)),
          std::min(std::min(p[0].y, p[1].y), std::min(p[2].y, p[3].y)),
          std::max(std::max(p[0].x, p[1].x), std::max(p[2].x, p[3].x)),
          std::max(std::max(p[0].y, p[1].y), std::max(p[2].y, p[3].y))};
}

Vec2 SizeOf(const Surface& picture) { return {1.f * picture.width, 1.f * picture.height}; }

// From the middle of the first texel to that of the last; everything, where the picture repeats.
Vec4 Readable(const FourPoints& uv, Vec2 size) {
  constexpr float endless = 1e9f, slack = 0.01f;
  const Vec4 extent = Extent(uv);
  // A little beyond the edge is taken for rounding; more than that means the picture repeats, and
  // then no limit may apply.
  if (extent.x < -slack || extent.y < -slack || extent.z > 1 + slack || extent.w > 1 + slack)
    return {-endless, -endless, endless, endless};
  const auto first = [](float at, float texels) {
    // In a picture 100 texels wide, 0.1 to 0.3 gives 0.105 to 0.295, so smoothing does not draw in
    // texels from next to the part. The slack keeps an edge that is a hair off from counting as
    // another texel.
    return (std::floor(std::max(at, 0.f) * texels + slack) + 0.5f) / texels;
  };
  const auto last = [](float at, float texels) {
    return (std::ceil(std::min(at, 1.f) * texels - slack) - 0.5f) / texels;
  };
  const Vec2 from{first(extent.x, size.x), first(extent.y, size.y)};
  // For a part without width the last texel would come before the first, so it is raised to it.
  return {from.x, from.y, std::max(last(extent.z, size.x), from.x), std::max(last(extent.w, size.y), from.y)};
}

// What is shown texel for pixel, as letters are, stays sharp by lying on whole pixels.
void Sharpen(FourPoints& at, const FourPoints& uv, Vec2 size) {
  const Vec2 pixels = at[2] - at[0], texels = (uv[2] - uv[0]) * size;
  // Turned or scaled quads are left alone. The heights are added because y and the texture's v run
  // in opposite directions.
  if (at[0].y != at[1].y || std::abs(pixels.x - texels.x) > 0.02f || std::abs(pixels.y + texels.y) > 0.02f) return;
  // A corner at 10.3 moves to 10, one at 10.6 to 11. The whole quad is shifted by the same amount
  // and keeps its size.
  const Vec2 shift = Vec2{std::ceil(at[0].x - 0.49f), std::ceil(at[0].y - 0.49f)} - at[0];
  for (Vec2& point : at) point += shift;
}
}

Painter::Painter(Gpu& gpu, const PixelArea& whole, bool manyPictures)
    : gpu(gpu), whole(whole), mostPictures(manyPictures ? Gpu::QuadUnits : 1) {}

void Painter::Add(const Quads& quads, const Placement& place, const PixelArea& clip, const Look& look) {
  const Vec4 open = AsVector(clip.Within(whole));
  if (clip.Within(whole).Empty()) return;
  // What is gathered belongs to the old material and must be drawn before that changes.
  if (look.material != material) Flush();
  material = look.material;
  const Color32 tint(Color{look.shade, look.shade, look.shade, 1} * look.alpha);
  const bool isTinted = tint != Color32(255, 255, 255);
  for (const Quad& quad : quads) {
    FourPoints at, uv;
    for (size_t i = 0; i < 4; ++i) at[i] = place.At(quad.corners[i].position), uv[i] = quad.corners[i].uv;
    const Vec4 extent = Extent(at);
    // Drops quads that lie outside or merely touch the edge. Those partly inside stay whole and
    // carry the clip area in their corners, so quads with different clips can share a call.
    if (!(extent.x < open.z && extent.y < open.w && extent.z > open.x && extent.w > open.y)) continue;
    Vec4 inside;
    if (quad.surface) {
      const Vec2 size = SizeOf(*quad.surface);
      Sharpen(at, uv, size);
      inside = Readable(uv, size);
    }
    // This may Flush and so empty `corners`; it has to come before the quad's first corner is
    // added, or the quad would be torn apart.
    const auto picture = static_cast<float>(NumberOf(quad.surface));
    for (size_t i = 0; i < 4; ++i) {
      // A red of 200 at alpha 128 becomes 100, and the tint is applied to that.
      const Color32 color = blend::Multiplied(quad.corners[i].color);
      corners.push_back({at[i], uv[i], open, inside, isTinted ? blend::Tinted(color, tint) : color, picture});
    }
  }
}

int Painter::NumberOf(const std::shared_ptr<const Surface>& picture) {
  if (!picture) return -1;
  if (const auto found = std::ranges::find(pictures, picture); found != pictures.end()) {
    return static_cast<int>(found - pictures.begin());
  }
  // After the Flush the numbers start again at 0. With room for one picture, each change of
  // picture costs a call.
  if (pictures.size() == mostPictures) Flush();
  pictures.push_back(picture);
  return static_cast<int>(pictures.size()) - 1;
}

void Painter::Flush() {
  using enum GpuBuffer::Attribute::Kind;
  static constexpr GpuBuffer::Attribute attributes[] = {
      {Floats, 2, offsetof(Corner, at)},       {Floats, 2, offsetof(Corner, uv)},
      {Floats, 4, offsetof(Corner, clip)},     {Floats, 4, offsetof(Corner, inside)},
      {Fractions, 4, offsetof(Corner, color)}, {Floats, 1, offsetof(Corner, picture)}};
  static constexpr std::string_view programs[2][2] = {{"Ui", "Ui MATERIAL"}, {"Ui MANY", "Ui MANY MATERIAL"}};
  static const PropertyId wholeId = "whole";

  const GpuProgram* program = corners.empty() ? nullptr : gpu.Program(programs[mostPictures > 1][material != nullptr]);
  if (program) {
    const Shader* shader = material ? material->Shader().get() : nullptr;
    ShaderValues own;
    own.SetVector(wholeId, AsVector(whole));
    static const ShaderValues untinted = [] {
      ShaderValues values;
      for (const char* name : {"_Color", "_TintColor"}) values.SetColor(name, Color::white);
      return values;
    }();
    program->Use(gpu, std::array<const ShaderValues*, 5>{&own, material, &TheShaderGlobals(),
                                                         shader ? &shader->defaults : nullptr, &untinted});
    for (int unit = 0; std::cmp_less(unit, mostPictures); ++unit) {
      // Units without a picture are cleared, so none keeps one from an earlier call.
      gpu.Bind(unit, unit < std::ssize(pictures) ? pictures[unit] : nullptr);
    }
    GpuBuffer& buffer = gpu.QuadBuffer(attributes, sizeof(Corner));
    buffer.SetCorners(std::as_bytes(std::span(corners)), false);
    buffer.SetQuads(corners.size() / 4);
    const bool adds = shader && shader->blend == Shader::Blend::Add;
    // Each quad has four corners but six indices, for two triangles: 10 quads are 40 corners and
    // 60 indices.
    gpu.Draw({.blend = adds ? Shader::Blend::Add : Shader::Blend::Alpha}, buffer, 0, corners.size() / 4 * 6);
  }
  // Both lists go together, because the corners hold numbers into `pictures`. They are emptied
  // even if there was no program to draw with.
  corners.clear();
  pictures.clear();
}

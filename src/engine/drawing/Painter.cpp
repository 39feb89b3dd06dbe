#include "engine/drawing/Painter.h"

#include "engine/drawing/Blend.h"
#include "engine/drawing/Sampling.h"

namespace {
constexpr int tileSize = 128;

int Pixel(float at) { return static_cast<int>(std::floor(at + 0.5f)); }

// What lies further away is a mistake of whoever placed it, and would not fit into whole numbers.
bool Sane(Vec2 at) { return std::abs(at.x) < 1e7f && std::abs(at.y) < 1e7f; }

bool OneColor(const Quad& quad) {
  const auto& c = quad.corners;
  return c[0].color == c[1].color && c[0].color == c[2].color && c[0].color == c[3].color;
}

bool InsideSurface(const Quad& quad) {
  const auto inside = [](Vec2 uv) { return uv.x >= 0 && uv.y >= 0 && uv.x <= 1 && uv.y <= 1; };
  return std::ranges::all_of(quad.corners, inside, &Vertex::uv);
}

bool IsRectangle(const Quad& quad) {
  const auto& c = quad.corners;
  return c[0].position.y == c[1].position.y && c[2].position.y == c[3].position.y &&
         c[0].position.x == c[3].position.x && c[1].position.x == c[2].position.x && c[0].uv.y == c[1].uv.y &&
         c[2].uv.y == c[3].uv.y && c[0].uv.x == c[3].uv.x && c[1].uv.x == c[2].uv.x;
}

Vec2 Texel(Vec2 uv, const Surface* surface) {
  if (!surface) return {};
  return {uv.x * static_cast<float>(surface->width), (1 - uv.y) * static_cast<float>(surface->height)};
}

int HelperCount() { return std::clamp(static_cast<int>(std::thread::hardware_concurrency()) - 1, 0, 7); }
}

Painter::Painter() : workers(HelperCount()) {}

void Painter::Begin(int width, int height, const Color32& newBackground) {
  if (target.width != width || target.height != height) target = Surface(width, height);
  background = newBackground;
  below = nullptr;
  pieces.clear();
  corners.clear();
  columns = (width + tileSize - 1) / tileSize;
  rows = (height + tileSize - 1) / tileSize;
  tiles.resize(static_cast<size_t>(columns * rows));
  for (auto& tile : tiles) tile.clear();
}

void Painter::Begin(const Surface& picture) {
  Begin(picture.width, picture.height, {});
  below = &picture;
}

void Painter::Add(const Quads& quads, const Placement& place, const PixelArea& clip, float alpha) {
  const PixelArea visible = clip.Within({0, 0, target.width, target.height});
  if (visible.Empty()) return;
  for (const Quad& quad : quads) {
    if (quad.surface && quad.surface->pixels.empty()) continue;  // it was released
    if (place.Upright() && IsRectangle(quad) && OneColor(quad) && InsideSurface(quad)) {
      AddUpright(quad, place, visible, alpha);
    } else {
      AddFree(quad, place, visible, alpha);
    }
  }
}

void Painter::AddUpright(const Quad& quad, const Placement& place, const PixelArea& clip, float alpha) {
  Vec2 from = place.At(quad.corners[0].position), to = place.At(quad.corners[2].position);
  Vec2 texelFrom = Texel(quad.corners[0].uv, quad.surface.get()),
       texelTo = Texel(quad.corners[2].uv, quad.surface.get());
  if (!Sane(from) || !Sane(to)) return;
  if (from.x > to.x) std::swap(from.x, to.x), std::swap(texelFrom.x, texelTo.x);
  if (from.y > to.y) std::swap(from.y, to.y), std::swap(texelFrom.y, texelTo.y);

  Piece piece{};
  piece.color = blend::Multiplied(quad.corners[0].color, alpha);
  piece.area = {Pixel(from.x), Pixel(from.y), Pixel(to.x), Pixel(to.y)};
  piece.surface = quad.surface.get();
  if (piece.surface) {
    const Vec2 size = to - from, texels = texelTo - texelFrom;
    piece.texels = {static_cast<int>(std::floor(std::min(texelFrom.x, texelTo.x) + 0.01f)),
                    static_cast<int>(std::floor(std::min(texelFrom.y, texelTo.y) + 0.01f)),
                    static_cast<int>(std::ceil(std::max(texelFrom.x, texelTo.x) - 0.01f)),
                    static_cast<int>(std::ceil(std::max(texelFrom.y, texelTo.y) - 0.01f))};
    if (piece.texels.Empty() || !(size.x > 0) || !(size.y > 0)) return;
    const auto whole = [](float a) { return std::abs(a - std::round(a)) < 0.02f; };
    if (std::abs(size.x - texels.x) < 0.02f && std::abs(size.y - texels.y) < 0.02f && whole(texelFrom.x) &&
        whole(texelFrom.y)) {
      piece.kind = Kind::Copy;
      piece.area.right = piece.area.left + piece.texels.Width();
      piece.area.bottom = piece.area.top + piece.texels.Height();
      piece.u = static_cast<float>(piece.texels.left);
      piece.v = static_cast<float>(piece.texels.top);
    } else if (piece.texels.Width() == 1 && piece.texels.Height() == 1) {
      piece.color = blend::Tinted(piece.surface->At(piece.texels.left, piece.texels.top), piece.color);
    } else {
      piece.kind = Kind::Stretched;
      piece.du = texels.x / size.x;
      piece.dv = texels.y / size.y;
      piece.u = texelFrom.x + (static_cast<float>(piece.area.left) + 0.5f - from.x) * piece.du;
      piece.v = texelFrom.y + (static_cast<float>(piece.area.top) + 0.5f - from.y) * piece.dv;
    }
  }
  const PixelArea seen = piece.area.Within(clip);
  if (piece.kind == Kind::Copy) piece.du = piece.dv = 1;
  piece.u += static_cast<float>(seen.left - piece.area.left) * piece.du;
  piece.v += static_cast<float>(seen.top - piece.area.top) * piece.dv;
  piece.area = seen;
  Push(piece);
}

void Painter::AddFree(const Quad& quad, const Placement& place, const PixelArea& clip, float alpha) {
  std::array<Corner, 4> all;
  Vec2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
  for (size_t i = 0; i < 4; ++i) {
    const Vertex& from = quad.corners[i];
    all[i] = {place.At(from.position), Texel(from.uv, quad.surface.get()), blend::Multiplied(from.color, alpha)};
    if (!Sane(all[i].at) || !Sane(all[i].texel)) return;
    min = {std::min(min.x, all[i].at.x), std::min(min.y, all[i].at.y)};
    max = {std::max(max.x, all[i].at.x), std::max(max.y, all[i].at.y)};
  }
  Piece piece{};
  piece.kind = Kind::Free;
  piece.surface = quad.surface.get();
  piece.area = PixelArea{Pixel(min.x), Pixel(min.y), Pixel(max.x), Pixel(max.y)}.Within(clip);
  piece.texels.left = static_cast<int>(corners.size());
  if (piece.area.Empty()) return;
  corners.push_back(all);
  Push(piece);
}

bool Painter::Hides(const Piece& piece) const { return piece.kind == Kind::Plain && piece.color.a == 255; }

void Painter::Push(const Piece& piece) {
  if (piece.area.Empty() || (piece.kind != Kind::Free && piece.color.a == 0)) return;
  const auto index = static_cast<uint32_t>(pieces.size());
  pieces.push_back(piece);
  for (int row = piece.area.top / tileSize; row <= (piece.area.bottom - 1) / tileSize; ++row) {
    for (int column = piece.area.left / tileSize; column <= (piece.area.right - 1) / tileSize; ++column) {
      auto& tile = tiles[static_cast<size_t>(row * columns + column)];
      const PixelArea area{column * tileSize, row * tileSize, (column + 1) * tileSize, (row + 1) * tileSize};
      if (Hides(piece) && piece.area.Covers(area.Within({0, 0, target.width, target.height}))) tile.clear();
      tile.push_back(index);
    }
  }
}

const Surface& Painter::Finish() {
  const std::function<void(int)> paint = [this](int tile) { Paint(tile); };
  workers.Each(columns * rows, paint);
  return target;
}

void Painter::Paint(int tile) {
  const int left = tile % columns * tileSize, top = tile / columns * tileSize;
  const PixelArea area =
      PixelArea{left, top, left + tileSize, top + tileSize}.Within({0, 0, target.width, target.height});
  for (int y = area.top; y < area.bottom; ++y) {
    Color32* row = &target.At(area.left, y);
    if (below) {
      std::copy_n(&below->At(area.left, y), area.Width(), row);
    } else if (y == area.top) {
      std::fill_n(row, area.Width(), background);
    } else {
      std::copy_n(&target.At(area.left, area.top), area.Width(), row);
    }
  }
  for (const uint32_t index : tiles[static_cast<size_t>(tile)]) {
    const Piece& piece = pieces[index];
    const PixelArea part = piece.area.Within(area);
    switch (piece.kind) {
      case Kind::Plain:
        PaintPlain(piece, part);
        break;
      case Kind::Copy:
        PaintCopy(piece, part);
        break;
      case Kind::Stretched:
        PaintStretched(piece, part);
        break;
      case Kind::Free:
        PaintFree(piece, part);
        break;
    }
  }
}

void Painter::PaintPlain(const Piece& piece, const PixelArea& area) {
  for (int y = area.top; y < area.bottom; ++y) blend::Fill(&target.At(area.left, y), area.Width(), piece.color);
}

void Painter::PaintCopy(const Piece& piece, const PixelArea& area) {
  const int u = static_cast<int>(piece.u) + area.left - piece.area.left;
  const int v = static_cast<int>(piece.v) - piece.area.top;
  for (int y = area.top; y < area.bottom; ++y) {
    blend::Over(&target.At(area.left, y),
                &piece.surface->pixels[size_t(v + y) * size_t(piece.surface->width) + size_t(u)], area.Width(),
                piece.color);
  }
}

namespace {
// Rows of texels, widened or narrowed to an area; each serves all rows of the area that lie beside it. One for each
// thread, since making it costs more than most pieces.
struct WidenedRows {
  void Start(const Surface& from, const PixelArea& texels, float u, float du, int length) {
    surface = &from;
    count = length;
    numbers = {-1, -1};
    for (int x = 0; x < count; ++x) {
      across[static_cast<size_t>(x)] = sampling::Around(u + static_cast<float>(x) * du, texels.left, texels.right);
    }
  }

  const Color32* At(int row) {
    const auto place = static_cast<size_t>(row & 1);
    auto& pixels = rows[place];
    if (std::exchange(numbers[place], row) == row) return pixels.data();
    const Color32* texels = &surface->At(0, row);
    for (int x = 0; x < count; ++x) {
      const auto& pair = across[static_cast<size_t>(x)];
      pixels[static_cast<size_t>(x)] = sampling::Mix(texels[pair.first], texels[pair.second], pair.part);
    }
    return pixels.data();
  }

  std::array<Color32, tileSize> between;  // two of them

 private:
  const Surface* surface = nullptr;
  int count = 0;
  std::array<int, 2> numbers;
  std::array<std::array<Color32, tileSize>, 2> rows;
  std::array<sampling::Pair, tileSize> across;
};
}

void Painter::PaintStretched(const Piece& piece, const PixelArea& area) {
  const PixelArea& texels = piece.texels;
  const float u = piece.u + static_cast<float>(area.left - piece.area.left) * piece.du;
  const int count = texels.Width() == 1 ? 1 : area.Width();
  static thread_local WidenedRows rows;
  rows.Start(*piece.surface, texels, u, piece.du, count);
  for (int y = area.top; y < area.bottom; ++y) {
    const float v = piece.v + static_cast<float>(y - piece.area.top) * piece.dv;
    const sampling::Pair down = sampling::Around(v, texels.top, texels.bottom);
    const Color32* upper = rows.At(down.first);
    const bool between = down.part > 0 && down.second != down.first;
    Color32* mixed = rows.between.data();
    if (between) blend::Mix(mixed, upper, rows.At(down.second), count, static_cast<int>(down.part));
    const Color32* shown = between ? mixed : upper;
    if (count == 1) {
      blend::Fill(&target.At(area.left, y), area.Width(), blend::Tinted(*shown, piece.color));
    } else {
      blend::Over(&target.At(area.left, y), shown, count, piece.color);
    }
  }
}

namespace {
// What grows evenly over a triangle: texels and colours.
struct Shade {
  std::array<float, 6> values;

  Shade Plus(const Shade& step, float times) const {
    Shade sum = *this;
    for (size_t i = 0; i < values.size(); ++i) sum.values[i] += step.values[i] * times;
    return sum;
  }
  Color32 Tint() const {
    const auto part = [this](size_t i) { return std::clamp(static_cast<int>(values[i] + 0.5f), 0, 255); };
    return {part(2), part(3), part(4), part(5)};
  }
};

struct Point {
  Vec2 at;
  Shade shade;
};

// Where the edge crosses the middle of a row; computed from the upper end, so that neighbours agree on it.
float Crossing(Vec2 a, Vec2 b, float y) {
  if (a.y > b.y || (a.y == b.y && a.x > b.x)) std::swap(a, b);
  return a.x + (b.x - a.x) * ((y - a.y) / (b.y - a.y));
}

// Calls `span(y, left, right, shade at left, step)` for each row of the triangle within the area.
template <class Span>
void EachRow(const std::array<Point, 3>& t, const PixelArea& area, Span span) {
  const Vec2 side1 = t[1].at - t[0].at, side2 = t[2].at - t[0].at;
  const float twice = side1.x * side2.y - side1.y * side2.x;
  if (std::abs(twice) < 1e-6f) return;
  Shade across, down;
  for (size_t i = 0; i < across.values.size(); ++i) {
    const float d1 = t[1].shade.values[i] - t[0].shade.values[i], d2 = t[2].shade.values[i] - t[0].shade.values[i];
    across.values[i] = (d1 * side2.y - d2 * side1.y) / twice;
    down.values[i] = (d2 * side1.x - d1 * side2.x) / twice;
  }
  const float top = std::min({t[0].at.y, t[1].at.y, t[2].at.y}), bottom = std::max({t[0].at.y, t[1].at.y, t[2].at.y});
  for (int y = std::max(area.top, Pixel(top)); y < std::min(area.bottom, Pixel(bottom)); ++y) {
    const float middle = static_cast<float>(y) + 0.5f;
    float from = 1e9f, to = -1e9f;
    for (size_t i = 0; i < 3; ++i) {
      const Vec2 a = t[i].at, b = t[(i + 1) % 3].at;
      if ((a.y < middle) == (b.y < middle)) continue;  // as the rows are chosen, or quads show a seam
      const float x = Crossing(a, b, middle);
      from = std::min(from, x);
      to = std::max(to, x);
    }
    const int left = std::max(area.left, Pixel(from)), right = std::min(area.right, Pixel(to));
    if (left >= right) continue;
    const Vec2 way = Vec2{static_cast<float>(left) + 0.5f, middle} - t[0].at;
    span(y, left, right, t[0].shade.Plus(across, way.x).Plus(down, way.y), across);
  }
}

// Pictures repeat outside their edges.
float Wrapped(float texel, int size) {
  const auto length = static_cast<float>(size);
  return texel >= 0 && texel <= length ? texel : texel - std::floor(texel / length) * length;
}
}

void Painter::PaintFree(const Piece& piece, const PixelArea& area) {
  const auto& four = corners[static_cast<size_t>(piece.texels.left)];
  const auto point = [&four](size_t i) {
    const Corner& c = four[i];
    return Point{c.at,
                 {{c.texel.x, c.texel.y, float(c.color.r), float(c.color.g), float(c.color.b), float(c.color.a)}}};
  };
  std::array<Color32, tileSize> row;
  const auto span = [&](int y, int left, int right, Shade shade, const Shade& step) {
    for (int x = left; x < right; ++x, shade = shade.Plus(step, 1)) {
      Color32& pixel = row[static_cast<size_t>(x - left)] = shade.Tint();
      if (!piece.surface) continue;
      const Surface& from = *piece.surface;
      const auto across = sampling::Around(Wrapped(shade.values[0], from.width), 0, from.width);
      const auto down = sampling::Around(Wrapped(shade.values[1], from.height), 0, from.height);
      pixel = blend::Tinted(sampling::At(from, across, down), pixel);
    }
    blend::Over(&target.At(left, y), row.data(), right - left, {255, 255, 255});
  };
  EachRow({point(0), point(1), point(2)}, area, span);
  EachRow({point(2), point(3), point(0)}, area, span);
}

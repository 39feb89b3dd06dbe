#include "ui/screen/UGUIMath.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "ui/UGUITools.h"

namespace {
Area Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
Vec2 Rounded(Vec2 v) { return {std::round(v.x), std::round(v.y)}; }
float Milliseconds(float deltaTime) { return std::round(std::clamp(deltaTime, 0.f, 1.f) * 1000); }

float Constrain(float minRect, float maxRect, float minArea, float maxArea) {
  const float excess = std::max((maxRect - minRect) - (maxArea - minArea), 0.f);
  return std::max(minArea - excess - minRect, 0.f) - std::max(maxRect - maxArea - excess, 0.f);
}

template <class V>
V Dampen(V& velocity, float strength, float deltaTime) {
  const float ms = Milliseconds(deltaTime), kept = std::max(1 - strength * 0.001f, 0.f);
  const float left = std::pow(kept, ms);
  const V way = velocity * (kept == 1 ? ms : (left - 1) / std::log(kept));
  velocity = velocity * left;
  return way * 0.06f;
}

Vec2 ScreenTo(const Node* space, const Vec3& pos, int layer) {
  const Camera* camera = UGUITools::FindCameraForLayer(layer);
  if (!camera) {
    Log::Warning("No camera found for layer {}", layer);
    return pos.XY();
  }
  return space->ToLocal(camera->ScreenToWorld(pos)).XY();
}
}

float UGUIMath::RotateTowards(float from, float to, float maxAngle) {
  const float way = WrapAngle(to - from);
  return from + (std::abs(way) > maxAngle ? std::copysign(maxAngle, way) : way);
}

int UGUIMath::HexToDecimal(char ch) {
  if (ch >= '0' && ch <= '9') return ch - '0';
  if (ch >= 'A' && ch <= 'F') return ch - 'A' + 10;
  return ch >= 'a' && ch <= 'f' ? ch - 'a' + 10 : 15;
}
char UGUIMath::DecimalToHexChar(int num) { return "0123456789ABCDEF"[std::clamp(num, 0, 15)]; }
std::string UGUIMath::DecimalToHex8(int num) { return fmt::format("{:02X}", num & 0xFF); }
std::string UGUIMath::DecimalToHex24(int num) { return fmt::format("{:06X}", num & 0xFFFFFF); }
std::string UGUIMath::DecimalToHex32(int num) { return fmt::format("{:08X}", static_cast<uint32_t>(num)); }

std::string UGUIMath::IntToBinary(int val, int bits) {
  std::string written;
  for (int left = bits; left > 0; --left) {
    if (left == 24 || left == 16 || left == 8) written += ' ';
    written += val >> (left - 1) & 1 ? '1' : '0';
  }
  return written;
}

int UGUIMath::ColorToInt(const Color& color) {
  const auto byte = [](float part) { return static_cast<int>(std::round(part * 255)); };
  return byte(color.r) << 24 | byte(color.g) << 16 | byte(color.b) << 8 | byte(color.a);
}
Color UGUIMath::IntToColor(int val) { return Color32(val >> 24, val >> 16, val >> 8, val); }

Area UGUIMath::ConvertToTexCoords(const Area& rect, int width, int height) {
  if (width == 0 || height == 0) return rect;
  const Vec2 unit(1.f / width, 1.f / height), min = rect.Min() * unit, max = rect.Max() * unit;
  return Between({min.x, 1 - max.y}, {max.x, 1 - min.y});
}

Area UGUIMath::ConvertToPixels(const Area& rect, int width, int height, bool round) {
  const Vec2 size(width, height), min = rect.Min(), max = rect.Max();
  const Area pixels = Between(Vec2{min.x, 1 - max.y} * size, Vec2{max.x, 1 - min.y} * size);
  return round ? MakePixelPerfect(pixels) : pixels;
}

Area UGUIMath::MakePixelPerfect(const Area& rect) { return Between(Rounded(rect.Min()), Rounded(rect.Max())); }

Area UGUIMath::MakePixelPerfect(const Area& rect, int width, int height) {
  return ConvertToTexCoords(ConvertToPixels(rect, width, height, true), width, height);
}

Vec2 UGUIMath::ConstrainRect(Vec2 minRect, Vec2 maxRect, Vec2 minArea, Vec2 maxArea) {
  return {Constrain(minRect.x, maxRect.x, minArea.x, maxArea.x), Constrain(minRect.y, maxRect.y, minArea.y, maxArea.y)};
}

Vec3 UGUIMath::SpringDampen(Vec3& velocity, float strength, float deltaTime) {
  return Dampen(velocity, strength, deltaTime);
}
Vec2 UGUIMath::SpringDampen(Vec2& velocity, float strength, float deltaTime) {
  return Dampen(velocity, strength, deltaTime);
}
float UGUIMath::SpringLerp(float strength, float deltaTime) {
  return 1 - std::pow(1 - Clamp01(strength * 0.001f), Milliseconds(deltaTime));
}

float UGUIMath::DistancePointToLineSegment(Vec2 point, Vec2 a, Vec2 b) {
  const Vec2 line = b - a;
  const float square = SqrLength(line);
  const float t = square == 0 ? 0 : Clamp01(Dot(point - a, line) / square);
  return Distance(a + line * t, point);
}

float UGUIMath::DistanceToRectangle(const Corners& screenPoints, Vec2 mousePos) {
  bool inside = false;
  float nearest = std::numeric_limits<float>::infinity();
  for (size_t i = 0; i < screenPoints.size(); ++i) {
    const Vec2 a = screenPoints[i], b = screenPoints[(i + 1) % screenPoints.size()];
    nearest = std::min(nearest, DistancePointToLineSegment(mousePos, a, b));
    if ((a.y > mousePos.y) == (b.y > mousePos.y)) continue;
    if (mousePos.x < a.x + (b.x - a.x) * (mousePos.y - a.y) / (b.y - a.y)) inside = !inside;
  }
  return inside ? 0 : nearest;
}

float UGUIMath::DistanceToRectangle(const std::array<Vec3, 4>& worldPoints, Vec2 mousePos, const Camera& cam) {
  Corners corners;
  std::ranges::transform(worldPoints, corners.begin(),
                         [&](const Vec3& point) { return cam.WorldToScreen(point).XY(); });
  return DistanceToRectangle(corners, mousePos);
}

int UGUIMath::AdjustByDPI(float height) {
  const Platform platform = TheDevice().platform;
  const bool onPhone = platform == Platform::Android || platform == Platform::Ios;
  const float known = TheScreen().dpi, dpi = known != 0 ? known : onPhone ? 160 : 96;
  const int adjusted = static_cast<int>(std::round(96 / dpi * height));
  return adjusted + adjusted % 2;
}

Vec2 UGUIMath::ScreenToPixels(const Vec3& pos, const Node& relativeTo) {
  return ScreenTo(&relativeTo, pos, relativeTo.Layer());
}
Vec2 UGUIMath::ScreenToParentPixels(const Vec3& pos, const Node& relativeTo) {
  return ScreenTo(relativeTo.Parent() ? relativeTo.Parent() : &relativeTo, pos, relativeTo.Layer());
}

Vec3 UGUIMath::WorldToLocalPoint(const Vec3& worldPos, const Camera& worldCam, const Camera& uiCam,
                                 const Node* relativeTo) {
  const Vec3 point = uiCam.ViewportToWorld(worldCam.WorldToViewport(worldPos));
  const Node* parent = relativeTo ? relativeTo->Parent() : nullptr;
  return parent ? parent->ToLocal(point) : point;
}

void UGUIMath::OverlayPosition(Node& trans, const Vec3& worldPos, const Camera& worldCam, const Camera& myCam) {
  trans.SetLocalPosition(WorldToLocalPoint(worldPos, worldCam, myCam, &trans));
}
void UGUIMath::OverlayPosition(Node& trans, const Vec3& worldPos, const Camera& worldCam) {
  if (const auto* myCam = UGUITools::FindCameraForLayer(trans.Layer())) {
    OverlayPosition(trans, worldPos, worldCam, *myCam);
  }
}
void UGUIMath::OverlayPosition(Node& trans, const Node& target) {
  if (const auto* worldCam = UGUITools::FindCameraForLayer(target.Layer())) {
    OverlayPosition(trans, target.Position(), *worldCam);
  }
}

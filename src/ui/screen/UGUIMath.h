#pragma once
#include "base/maths/Maths.h"

class Camera;
class Node;

// Small sums of the UI. In pixels `y` counts from the top of a picture, in texture coordinates from its bottom.
namespace UGUIMath {
constexpr float Lerp(float from, float to, float factor) { return to * factor + (1 - factor) * from; }  // goes beyond
constexpr int ClampIndex(int val, int max) { return val < 0 ? 0 : std::min(val, max - 1); }
constexpr int RepeatIndex(int val, int max) { return max < 1 ? 0 : (val % max + max) % max; }
inline float WrapAngle(float angle) { return std::remainder(angle, 360.f); }  // into -180 to 180
inline float Wrap01(float val) { return val - std::floor(val); }
float RotateTowards(float from, float to, float maxAngle);

int HexToDecimal(char ch);       // 15 for what is no digit
char DecimalToHexChar(int num);  // F for what is too high
std::string DecimalToHex8(int num);
std::string DecimalToHex24(int num);
std::string DecimalToHex32(int num);
std::string IntToBinary(int val, int bits);  // with a space before each of the last three bytes

int ColorToInt(const Color& color);  // red in the highest byte, alpha in the lowest
Color IntToColor(int val);
inline Color HexToColor(uint32_t val) { return IntToColor(static_cast<int>(val)); }

Area ConvertToTexCoords(const Area& rect, int width, int height);
Area ConvertToPixels(const Area& rect, int width, int height, bool round);
Area MakePixelPerfect(const Area& rect);
Area MakePixelPerfect(const Area& rect, int width, int height);
// What moves a rectangle into an area; one that is too large may hang over on both sides.
Vec2 ConstrainRect(Vec2 minRect, Vec2 maxRect, Vec2 minArea, Vec2 maxArea);

// Springs feel the same at every frame rate. At most one second counts.
Vec3 SpringDampen(Vec3& velocity, float strength, float deltaTime);  // slows it down; answers the way of this frame
Vec2 SpringDampen(Vec2& velocity, float strength, float deltaTime);
float SpringLerp(float strength, float deltaTime);
template <class T>
T SpringLerp(const T& from, const T& to, float strength, float deltaTime) {
  const float factor = SpringLerp(strength, deltaTime);
  if constexpr (std::is_same_v<T, Quat>) {
    return Slerp(from, to, factor);
  } else {
    return ::Lerp(from, to, factor);
  }
}

using Corners = std::array<Vec2, 4>;
float DistancePointToLineSegment(Vec2 point, Vec2 a, Vec2 b);
float DistanceToRectangle(const Corners& screenPoints, Vec2 mousePos);  // 0 inside
float DistanceToRectangle(const std::array<Vec3, 4>& worldPoints, Vec2 mousePos, const Camera& cam);

int AdjustByDPI(float height);  // the even height that looks as tall as this one on a desktop

Vec2 ScreenToPixels(const Vec3& pos, const Node& relativeTo);  // `pos` itself where no camera sees the node
Vec2 ScreenToParentPixels(const Vec3& pos, const Node& relativeTo);
// Where the UI's camera shows what the world's camera shows at `worldPos`, in the space of the parent.
Vec3 WorldToLocalPoint(const Vec3& worldPos, const Camera& worldCam, const Camera& uiCam, const Node* relativeTo);
void OverlayPosition(Node& trans, const Vec3& worldPos, const Camera& worldCam, const Camera& myCam);
void OverlayPosition(Node& trans, const Vec3& worldPos, const Camera& worldCam);
void OverlayPosition(Node& trans, const Node& target);
}

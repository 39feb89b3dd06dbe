#pragma once
#include "base/maths/Maths.h"

class Camera;
class Node;

// The matrices of a mirror, and numbers packed into colours. A plane (a, b, c, d) is where ax + by + cz + d = 0.
namespace CommonMathMethod {
Vec4 GetPlane(const Node& node);  // through it, facing where its top does
Mat4 CalculateReflectionMatrix(const Vec4& plane);
Mat4 GetWorldToLoacalNoScale(const Vec3& position, const Vec3& forward, const Vec3& up, const Vec3& right);
Mat4 GetViewMatrix(const Vec3& position, const Vec3& forward, const Vec3& up, const Vec3& right);  // looks down -z
Vec4 CameraSpacePlane(const Mat4& worldToCamera, const Vec3& position, const Vec3& normal, float offset, int sideSign);
Mat4 GetObliqueMatrix(Mat4 projection, const Vec4& clipPlane);  // with that plane as its near one
float LinearEyeDepth(const Camera& camera, float z);

Vec4 EncodeFloat2RGBA(float value);  // from 0 to below 1
float DecodeRGBA2Float(const Vec4& color);
Vec4 Vector4Frac(const Vec4& v);
int BitArray2Numer(const std::vector<bool>& bits);  // the lowest first; 0 for more than 32
constexpr float Sgn(float value) { return static_cast<float>((value > 0) - (value < 0)); }
}

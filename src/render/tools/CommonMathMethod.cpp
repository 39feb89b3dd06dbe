/*
 * Computes the plane, view and projection matrices of a mirrored camera, and packs numbers into
 * colours or bits. Several matrices have planes as their rows: the dot product of such a row with
 * (x, y, z, 1) is the point's distance from the plane, if the normal has length 1.
 */
#include "render/tools/CommonMathMethod.h"

#include "engine/cameras/Camera.h"

static Vec4 PlaneThrough(const Vec3& point, const Vec3& normal) {
  return {normal.x, normal.y, normal.z, -Dot(normal, point)};
}

Vec4 CommonMathMethod::GetPlane(const Node& node) { return PlaneThrough(node.Position(), node.Up()); }

Mat4 CommonMathMethod::CalculateReflectionMatrix(const Vec4& plane) {
  // Takes away twice the distance along the normal, which must have length 1. For the plane y = 2,
  // that is (0, 1, 0, -2), the second row becomes (0, -1, 0, 4), so y = 5 goes to -1.
  const auto row = [&](int i) { return Mat4::identity.Row(i) - plane * (2 * plane[i]); };
  return Mat4::Rows(row(0), row(1), row(2), {0, 0, 0, 1});
}

Mat4 CommonMathMethod::GetWorldToLoacalNoScale(const Vec3& position, const Vec3& forward, const Vec3& up,
                                               const Vec3& right) {
  return Mat4::Rows(PlaneThrough(position, right), PlaneThrough(position, up), PlaneThrough(position, forward),
                    {0, 0, 0, 1});
}

Mat4 CommonMathMethod::GetViewMatrix(const Vec3& position, const Vec3& forward, const Vec3& up, const Vec3& right) {
  return GetWorldToLoacalNoScale(position, -forward, up, right);
}

Vec4 CommonMathMethod::CameraSpacePlane(const Mat4& worldToCamera, const Vec3& position, const Vec3& normal,
                                        float offset, int sideSign) {
  return PlaneThrough(worldToCamera.Point(position + normal * offset),
                      Normalize(worldToCamera.Direction(normal)) * static_cast<float>(sideSign));
}

Mat4 CommonMathMethod::GetObliqueMatrix(Mat4 projection, const Vec4& clipPlane) {
  const Vec4 farCorner{(Sgn(clipPlane.x) + projection(0, 2)) / projection(0, 0),
                       (Sgn(clipPlane.y) + projection(1, 2)) / projection(1, 1), -1,
                       (1 + projection(2, 2)) / projection(2, 3)};
  // For a point on the plane the first product is 0, which leaves its z. That equals -w if the
  // projection's last row is (0, 0, -1, 0), and so is the near end of a depth from -1 to 1. The
  // scale puts farCorner at 1.
  const Vec4 row = clipPlane * (2 / Dot(clipPlane, farCorner)) + Vec4{0, 0, 1, 0};
  for (int column = 0; column < 4; ++column) projection(2, column) = row[column];
  return projection;
}

float CommonMathMethod::LinearEyeDepth(const Camera& camera, float z) {
  const float near = camera.Near(), far = camera.Far();
  // Gives a share of the far distance: with near 1 and far 100, z = 0 gives 0.01 and z = 1 gives
  // 1.
  return 1 / (far / near + (near - far) / near * z);
}

Vec4 CommonMathMethod::EncodeFloat2RGBA(float value) {
  const Vec4 e = Vector4Frac(Vec4{1, 255, 65025, 16581375} * value);
  // Takes from the first three channels the part that the next one holds, 1 / 255 of it, or
  // decoding would count it twice.
  return e - Vec4{e.y, e.z, e.w, e.w} * 0.003921569f;
}

float CommonMathMethod::DecodeRGBA2Float(const Vec4& color) {
  return Dot(color, Vec4{1, 0.003921569f, 1.53787e-5f, 6.030863e-8f});
}

Vec4 CommonMathMethod::Vector4Frac(const Vec4& v) {
  return v - Vec4{std::floor(v.x), std::floor(v.y), std::floor(v.z), std::floor(v.w)};
}

int CommonMathMethod::BitArray2Numer(const std::vector<bool>& bits) {
  if (bits.size() > 32) return 0;
  uint32_t number = 0;
  // Bits 1, 0, 1 give 5; a set 32nd bit makes the result negative.
  for (size_t i = 0; i < bits.size(); ++i) number |= static_cast<uint32_t>(bits[i]) << i;
  return static_cast<int>(number);
}

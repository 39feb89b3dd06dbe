#pragma once
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "base/maths/Mat4.h"

// Places and directions as tables write them: "1.5,0,-3". What cannot be read is logged, and zero or empty.
namespace CommonMethod {
Vec3 GetPosition(std::string_view text);                    // more than three numbers are fine
std::optional<Vec3> TryGetVec3(std::string_view text);      // exactly three numbers, else none and no complaint
std::vector<Vec3> GetPositionArray(std::string_view text);  // "1,0,2;3,0,4"
std::vector<Vec2> Get2DPositionArray(std::string_view text);
Vec2 GetPoint(std::string_view text);  // on the ground: x and z
std::vector<float> ParseConfigString(std::string_view text);

std::optional<Vec3> TryConvertVector3(std::span<const float> numbers);  // of exactly three
inline Vec3 ConvertVector3(std::span<const float> numbers) { return TryConvertVector3(numbers).value_or(Vec3()); }
std::string Vector3ToFloatArrayString(const Vec3& vector);  // "1.50&&0.00&&-3.00"

Vec3 ExtractScaleFromMatrix(const Mat4& matrix);
Mat4 GetRotationByYMatrixs(float degrees);  // its last row and column are zero
}

/*
 * Turns the text of table cells into vectors and lists of numbers, and has a few helpers for
 * matrices. The readers split a text at its commas, lists at their semicolons first, and parse
 * each piece as a float. A failure travels up as an empty optional; the outer functions, except
 * the Try ones, turn it into a complaint about the cell and a zero or empty result.
 */
#include "tables/Positions.h"

#include "base/Format.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "tables/CellFaults.h"

namespace {
using Parts = std::vector<std::string_view>;

// The first N numbers; none where there are fewer.
template <size_t N>
std::optional<std::array<float, N>> Floats(const Parts& parts) {
  // Pieces after the first N are not even parsed, so "1,2,3,x" still reads as a Vec3.
  if (parts.size() < N) return std::nullopt;
  std::array<float, N> numbers;
  for (size_t i = 0; i < N; ++i) {
    const auto number = text::Parse<float>(parts[i]);
    if (!number) return std::nullopt;
    numbers[i] = *number;
  }
  return numbers;
}

std::optional<Vec3> ReadVec3(const Parts& parts) {
  const auto numbers = Floats<3>(parts);
  return numbers ? std::optional(Vec3{(*numbers)[0], (*numbers)[1], (*numbers)[2]}) : std::nullopt;
}
std::optional<Vec2> ReadVec2(const Parts& parts) {
  const auto numbers = Floats<2>(parts);
  return numbers ? std::optional(Vec2{(*numbers)[0], (*numbers)[1]}) : std::nullopt;
}

template <class T>
T OrComplain(const std::optional<T>& read, std::string_view text) {
  if (!read) BlameCell(text, "is no position");
  return read.value_or(T());
}

template <class T>
std::vector<T> ReadList(std::string_view text, std::optional<T> (*read)(const Parts&)) {
  std::vector<T> list;
  for (const auto entry : text::Split(text::Trim(text), ";")) {
    const auto value = read(text::Split(entry, ","));
    // One bad entry costs the whole list: "1,0,2;3,0" gives an empty one, since its second entry
    // has only two numbers.
    if (!value) {
      BlameCell(text, "is no list of positions");
      return {};
    }
    list.push_back(*value);
  }
  return list;
}
}

Vec3 CommonMethod::GetPosition(std::string_view text) { return OrComplain(ReadVec3(text::Split(text, ",")), text); }
std::optional<Vec3> CommonMethod::TryGetVec3(std::string_view text) {
  const auto parts = text::Split(text, ",");
  // The count is checked here because ReadVec3 alone would accept a fourth number.
  return parts.size() == 3 ? ReadVec3(parts) : std::nullopt;
}
std::vector<Vec3> CommonMethod::GetPositionArray(std::string_view text) { return ReadList(text, ReadVec3); }
std::vector<Vec2> CommonMethod::Get2DPositionArray(std::string_view text) { return ReadList(text, ReadVec2); }
Vec2 CommonMethod::GetPoint(std::string_view text) {
  // Three numbers are needed although only two are used: "1.5,0,-3" gives {1.5, -3}.
  const Vec3 position = OrComplain(ReadVec3(text::Split(text, ",", text::Empty::Drop)), text);
  return {position.x, position.z};
}

std::vector<float> CommonMethod::ParseConfigString(std::string_view text) {
  std::vector<float> numbers;
  for (const auto part : text::Split(text, ",")) {
    const auto number = text::Parse<float>(part);
    if (!number) {
      BlameCell(text, "is no list of numbers");
      return {};
    }
    numbers.push_back(*number);
  }
  return numbers;
}

std::optional<Vec3> CommonMethod::TryConvertVector3(std::span<const float> numbers) {
  return numbers.size() == 3 ? std::optional(Vec3{numbers[0], numbers[1], numbers[2]}) : std::nullopt;
}
std::string CommonMethod::Vector3ToFloatArrayString(const Vec3& vector) {
  return text::Format("{0:F2}&&{1:F2}&&{2:F2}", vector.x, vector.y, vector.z);
}

Vec3 CommonMethod::ExtractScaleFromMatrix(const Mat4& matrix) {
  const auto length = [&](int column) {
    // The first three columns are the images of the axes, so their lengths are the scales if the
    // matrix scales first and then rotates. A mirrored axis still gives a positive length.
    const Vec4& v = matrix.columns[column];
    return std::sqrt(v.x * v.x + v.y * v.y + v.z * v.z + v.w * v.w);
  };
  return {length(0), length(1), length(2)};
}
Mat4 CommonMethod::GetRotationByYMatrixs(float degrees) {
  // The factor is pi / 180. At 90 degrees cos is about 0 and sin is 1, so the x axis, column 0,
  // turns to -z.
  const float angle = degrees * 0.017453292f, cos = std::cos(angle), sin = std::sin(angle);
  return Mat4::Rows({cos, 0, sin, 0}, {0, 1, 0, 0}, {-sin, 0, cos, 0}, {});
}

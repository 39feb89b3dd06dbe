#pragma once
#include <string_view>

#include "base/maths/Vectors.h"

namespace CommonMethod {
Vec3 GetPosition(std::string_view text);  // "1.5,0,-3"; what cannot be read is logged, and zero
}

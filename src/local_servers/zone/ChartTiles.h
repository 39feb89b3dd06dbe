#pragma once
#include <string>

namespace sample {
// A square of a sea chart as a picture file: islands that nobody has discovered yet, finer on each level.
std::string ChartTile(int x, int y, int zoom);
}

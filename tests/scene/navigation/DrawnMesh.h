#pragma once
#include <ostream>

#include "scene/navigation/NavMeshBuilder.h"

// The text of a mesh that is drawn as rows of squares, the last row at z = 0: '#' is a hole, a digit an area.
// `corner` places the corners of the squares.
inline std::string DrawnMesh(const std::vector<std::string>& rows, const std::function<TInt3(int, int)>& corner) {
  NavMeshBuilder builder;
  for (int z = 0; z < std::ssize(rows); ++z) {
    const std::string& row = rows[rows.size() - 1 - z];
    for (int x = 0; x < std::ssize(row); ++x) {
      if (row[x] == '#') continue;
      const uint8_t area = std::isdigit(row[x]) ? row[x] - '0' : 0;
      builder.AddTriangle(corner(x, z), corner(x, z + 1), corner(x + 1, z + 1), area);
      builder.AddTriangle(corner(x, z), corner(x + 1, z + 1), corner(x + 1, z), area);
    }
  }
  return builder.Serialize("drawn", "digest");
}

inline std::string DrawnMesh(const std::vector<std::string>& rows, int side = 1000) {
  return DrawnMesh(rows, [side](int x, int z) { return TInt3(x * side, 0, z * side); });
}

inline void PrintTo(const TInt3& v, std::ostream* out) { *out << v.ToString(); }

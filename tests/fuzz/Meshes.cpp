#include "fuzz/FuzzedReader.h"
#include "scene/navigation/DrawnMesh.h"
#include "scene/navigation/NavGraph.h"

// The ground of a scene: whatever it is, one walks on it without harm.
static FuzzedReader meshes(
    [](std::string_view bytes) {
      NavGraph graph;
      if (!graph.Deserialize(bytes)) return;
      std::vector<TInt3> path;
      graph.FindPath({500, 0, 500}, {2500, 0, 500}, path);
      const NavNode* hint = nullptr;
      graph.Move({500, 0, 500}, {9000, 0, 100}, hint);
    },
    [] { return Samples{DrawnMesh({"..#", "...", ".1."})}; });

#pragma once
#include <map>
#include <memory>
#include <vector>

#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"

struct TableUSFFortress;
struct TableUSFRoute;

// The line that ships sail between two fortresses. The server tells how far a ship has come, from 0 to 1; each leg of
// the line has an equal share of that, whatever its length.
struct UFRouteData {
  static std::shared_ptr<const UFRouteData> CreateFromTableData(int routeId);  // none where rows or points are missing

  Vec3 GetRoutePosition(float progress) const;
  Vec3 GetRouteDirection(float progress) const;

  int routeId = 0;
  const TableUSFRoute* routeTableData = nullptr;
  const TableUSFFortress *startFortressTableData = nullptr, *endFortressTableData = nullptr;
  std::vector<Vec3> waypoints;  // two at least
};

// Each route is read once in a fight.
class UFRouteDataCache : public Singleton_Plano<UFRouteDataCache> {
 public:
  std::shared_ptr<const UFRouteData> GetRouteData(int routeId);  // none if it cannot be built
  void ClearCache() { _allRouteData.clear(); }

 private:
  std::map<int, std::shared_ptr<const UFRouteData>> _allRouteData;
};

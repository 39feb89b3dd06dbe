#pragma once
#include "features/union_fight/units/UFRouteData.h"
#include "features/union_fight/units/UnionFightObjBase.h"
#include "protocol/Enumerations.h"

class UnionFightRouteBehaviour;

namespace msg {
struct USFClientRouteInfo;
}

class UnionFightRoute : public UnionFightObjBase {
 public:
  explicit UnionFightRoute(const msg::USFClientRouteInfo& info);

  const int dictId;              // its row, and its uid
  const msg::USFDirTye dirType;  // of its stream
  msg::USFRouteType routeType = msg::USFRouteType::USF_ROUTE_NORMAL;
  std::shared_ptr<const UFRouteData> cachedRouteData;  // none where the tables lack it
  Handle<UnionFightRouteBehaviour> Behaviour;

  void OnStart() override;
  void OnStop() override;
};

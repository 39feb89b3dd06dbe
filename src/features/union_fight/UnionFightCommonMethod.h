#pragma once
#include <map>
#include <memory>

#include "features/union_fight/units/UFBuffCollection.h"
#include "framework/effects/CommonEffectResId.h"
#include "protocol/Enumerations.h"

class CommonEffect;
class Node;
class UnionFightFortress;
class UnionFightObjBase;
class UnionFightPlayer;
struct Vec3;

using UFStateEffects = std::map<CommonEffectResId, std::shared_ptr<CommonEffect>>;

// Small rules that units, views, maps and menus of the sea fight share.
namespace UnionFightCommonMethod {
bool IsInstantBuff(const UFBuffInfo& buff);  // it is over as soon as it is shown; also none
bool IsRangeBuffFortress(const UnionFightFortress& fortress);
bool IsInRangeFortressBuff(const UnionFightFortress& fortress, const Vec3& position);

// Brings what plays for a unit's lasting buffs in line with them. What goes on playing is not begun anew.
void UpdateBuffStateEffect(const UFBuffCollection& buffs, Node* anchor, UFStateEffects& playing);
void RemoveAllBuffEffect(UFStateEffects& playing);
void PlayBuffActivateEffect(const UFBuffInfo& buff, Node* anchor);
std::shared_ptr<CommonEffect> PlayBuffEffect(const UFBuffInfo& buff, CommonEffectResId effect, Node* anchor);

int GetPlayerCurrentFortressUid();  // of the own ship; 0 without one
bool IsNeighbourFortress(int startUid, int endUid, bool startExcludeBase,
                         bool endExcludeBase);  // a ship may dive there
bool IsSelfPlayerShipObj(const UnionFightObjBase* thing);
bool IsSelfPlayerGameObj(const UnionFightObjBase* thing);  // the very ship that the player steers

// Names of pictures; empty where there is none.
std::string_view GetShipImageName(int shipId);
std::string GetFortressImageName(msg::USFFortressType type, msg::USFCampType camp, bool hasNeutralEnemy);
float GetFortressImageScale(const UnionFightFortress& fortress);
std::string_view GetRouteImageName(msg::USFRouteType type);
std::string_view GetMiniMapObjSpriteName(const UnionFightObjBase* thing);
int GetMiniMapObjDepth(const UnionFightObjBase* thing);
float GetMiniMapObjScale(const UnionFightObjBase* thing);

bool HasOppositeCamp(msg::USFCampType camp);
msg::USFCampType GetOppositeCamp(msg::USFCampType camp);

void ReSetDefaultCamera();  // behind the player's character again
}

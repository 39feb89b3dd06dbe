/*
 * Ties each event of convoys and bounty hunts to its number and to the type its listeners receive;
 * empty brackets mean that they receive nothing.
 */
#pragma once
#include "data/common/Arguments.h"
#include "framework/events/GameEvent.h"

namespace msg {
/* Naming the message is enough here and spares users of this header the whole protocol. */
struct SCBountyHuntBossDamageRank;
}

namespace CommonEvent {
inline constexpr GameEvent<> On_PlayerConvoyEnd{216};
inline constexpr GameEvent<> On_PlayerBeConvoyEnd{218};
inline constexpr GameEvent<SceneEventArgs> ON_SE_ConvoyChat{1330};
inline constexpr GameEvent<> SCBountyHuntPersonList{25101};
inline constexpr GameEvent<> SCBountyHuntBossList{25103};
inline constexpr GameEvent<> SCBountyHuntHatePersonList{25104};
inline constexpr GameEvent<> SCAcceptedBountyHuntPersonList{25105};
inline constexpr GameEvent<> SCReleaseABountyHunt{25106};
inline constexpr GameEvent<> SCAcceptABountyHunt{25107};
inline constexpr GameEvent<> SCUpdateAcceptedBountyHuntPerson{25108};
inline constexpr GameEvent<msg::SCBountyHuntBossDamageRank> SCBountyHuntBossDamageRank{25109};
}

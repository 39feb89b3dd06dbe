/*
 * Sets the two red points of the prize wheel from each state reply, whether or not the wheel page
 * is open: one for a free turn, one for enough coupons to turn five times.
 */
#include "data/items/BagData.h"
#include "data/LoginData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/mini_games/turntable/TurnTableEntry.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/lucky_draws.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace {
// The town page asks as it opens, and may have made room for another page when the reply comes.
struct TurnTableRedPoints : LoginData {
  void Listen() override { On(&TurnTableRedPoints::Show); }

  void Show(const msg::SCGetTurnTableInfo& info) {
    using enum msg::RedPointType;
    const auto cost =
        CommonMethod::ParseItemBaseOne(EntryOf(TableConfig::turnTableOneTimesNeedItem, info.turnTableType));
    const int64_t owned = Bag().GetItemNumInBagByItemId(msg::BagType::CUSTOM_ITEM_BAG, cost.id, cost.type);
    ShowRedPoint(TURN_ACTIVITY_FREE_TIME, info.haveFreeTime == 1);
    // The login flag is only read here; the wheel page clears it, after which a later reply hides
    // this point. At 2 coupons a turn it takes 10.
    ShowRedPoint(TURN_ACTIVITY_FIVE_TIME, Root().login.turnRedPointFiveOne && owned >= 5 * cost.num);
  }
};
const LoginDataEntry<TurnTableRedPoints> turnTableRedPointsEntry;
}

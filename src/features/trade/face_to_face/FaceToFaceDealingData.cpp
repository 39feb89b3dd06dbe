/*
 * Keeps the state of trades between two players and opens the page for each step that the server
 * reports. Listen turns an invitation, an agreement or a refusal into a page or a tip, and stores
 * the list of sales from which the audit totals are summed. The price functions work from a table
 * alone and need none of this state.
 */
#include "features/trade/face_to_face/FaceToFaceDealingData.h"

#include "base/Cells.h"
#include "data/common/ChatMarkup.h"
#include "features/friends/Events.h"
#include "features/trade/face_to_face/InvitationPages.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TablePlayerDealBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static const LoginDataEntry<FaceToFaceDealingData> faceToFaceDealingDataEntry;

void FaceToFaceDealingData::Listen() {
  On(CommonEvent::ON_FACETOFACEDEAL_CREATE_TRADE_PURPOSE,
     [](int64_t playerId) { OpenPage<FaceToFaceTradePurposePage>({playerId}); });
  On([](const msg::SCCreateFaceToFaceDealing& invitation) {
    OpenPage("FaceToFaceTradeInvitedPage", ChatMarkup::OfName(*invitation.name));
  });
  On([this](const msg::SCAgreeFaceToFaceDealing& other) {
    // The partner is stored before the page opens, because the trade pages read it in DoOpen and
    // close at once if its id is negative.
    Tragetdata = {other.targetId, other.level, other.isFriend, ChatMarkup::OfName(*other.name)};
    // A Buy from the other party opens the selling page here; another type opens the buying page.
    OpenPage(other.type == msg::DealingType::Buy ? "FaceToFaceTradeSellPage" : "FaceToFaceTradeBuyPage");
  });
  On([](const msg::SCRefuseFaceToFaceDealing&) { Tip(T("FaceToFaceTradeRefuseTips")); });
  On([this](const msg::SCGetDealingList& reply) { AuditMoneyList = reply.dealing; });
}

int64_t FaceToFaceDealingData::Sum(bool isChecking) const {
  int64_t sum = 0;
  for (const auto& dealing : AuditMoneyList)
    if (dealing->isChecking == isChecking) sum += dealing->price;
  return sum;
}

// "1,100" for each level: the last one below that of the world.
template <class Prices>
static int PriceNow(int itemId, Prices TablePlayerDealConfig::* prices) {
  constexpr int worldLevel = 99;
  int price = 0;
  if (const auto* row = TablePlayerDealBlo::GetTablePlayerDealConfig(itemId)) {
    // Each match overwrites the one before, so the cells have to stand in rising order of level.
    // "1,100", "50,300" and "99,900" give 300, since 99 is not below the world's level. Cells that
    // are not a pair are skipped.
    for (const auto cell : row->*prices)
      if (const auto entry = Numbers(cell); entry.size() == 2 && entry[0] < worldLevel) price = entry[1];
  }
  return price;
}
int FaceToFaceDealingData::GetMinPriceNoRateById(int itemId) {
  return PriceNow(itemId, &TablePlayerDealConfig::defaultPrice);
}
int FaceToFaceDealingData::GetMaxPrice(int itemId) { return PriceNow(itemId, &TablePlayerDealConfig::maxPrice); }
int FaceToFaceDealingData::GetMinPriceById(int itemId) {
  constexpr int64_t whole = 10'000;
  const auto* row = TablePlayerDealBlo::GetTablePlayerDealConfig(itemId);
  // The rate is in ten-thousandths, and the product is taken in 64 bits: 300 at a rate of 8,000
  // gives 240. Fractions are dropped.
  return row ? static_cast<int>(GetMinPriceNoRateById(itemId) * int64_t{row->bargainPriceRate} / whole) : 0;
}

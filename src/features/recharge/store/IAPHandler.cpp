/*
 * Takes store purchases from the player's request to the service's validation.
 * ProcessCoinPackPurchase marks one product as active, and the billing callbacks bring its result
 * together with recovered purchases. HandlePurchase sorts these by token: pending ones are
 * reported, paid ones validated, and those that come before a player is known are parked for
 * OnFrame. The token sets keep a purchase from being validated twice, and EndActive releases the
 * shop row and allows the next purchase.
 */
#include "features/recharge/store/IAPHandler.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "features/recharge/Events.h"
#include "features/recharge/store/EnjinIAPManager.h"
#include "framework/events/EventManager.h"
#include "ui/boxes/Confirm.h"

static EnjinIAPManager& TheBilling() { return EnjinIAPManager::Instance(); }
static bool PlayerReady() { return Me().playerId > 0; }
static void SetState(const std::string& productId, bool processing) {
  EventManager::TriggerEvent(CommonEvent::On_IAPPurchaseStateChanged, productId, processing);
}

void IAPHandler::Bootstrap() { Instance(); }

void IAPHandler::OnCreate() {
  TheBilling().OnPurchase.Add({this, &IAPHandler::HandlePurchase});
  TheBilling().OnPurchaseFailed.Add({this, &IAPHandler::HandlePurchaseFailed});
}

// --- the one that the player makes

void IAPHandler::ProcessCoinPackPurchase(const std::string& productId) {
  // The row locked itself before calling, so a refusal has to send the event that unlocks it.
  const auto refuse = [&](const char* why) {
    Tip(why);
    SetState(productId, false);
  };
  if (!activeProductId.empty()) return refuse("Another purchase is in progress!");
  if (!TheBilling().IsInitialized()) return refuse("Payment system is not initialized. Please try again later!");
  // Set before the store is asked, because IsActive matches the reports against it.
  activeProductId = productId;
  // Player 42 on server 3 becomes "3_42", which the billing manager hashes.
  TheBilling().SetUserId(fmt::format("{}_{}", Me().serverId, Me().playerId));
  if (TheBilling().PurchaseItem(productId)) return;
  Tip("Error purchasing. Please try again!");
  EndActive();
}

void IAPHandler::EndActive() {
  activeToken.clear();
  // The id is cleared before the event goes out, so a listener already finds no purchase in
  // progress.
  SetState(std::exchange(activeProductId, ""), false);
}

// The first report of the product brings its token.
bool IAPHandler::IsActive(const std::string& productId, const std::string& purchaseToken) {
  if (activeProductId.empty() || productId != activeProductId) return false;
  // This check also binds the token. A later report of the same product with another token counts
  // as a recovered purchase, not as the active one.
  if (activeToken.empty()) activeToken = purchaseToken;
  return purchaseToken == activeToken;
}

// --- what the store reports

void IAPHandler::HandlePurchaseFailed(int responseCode, const std::string& message) {
  // An owned item points to an earlier purchase that was not finished; the query lets the store
  // report it through HandlePurchase.
  if (responseCode == EnjinIAPManager::RESPONSE_ITEM_ALREADY_OWNED) TheBilling().QueryPurchases();
  if (activeProductId.empty()) return;
  Tip(message);
  EndActive();
}

void IAPHandler::HandlePurchase(const std::string& productId, const std::string& purchaseToken, int state) {
  const bool isActive = IsActive(productId, purchaseToken);
  if (state == EnjinIAPManager::STATE_PENDING) {
    if (isActive) {
      Tip("Awaiting payment. Coins are added once the payment completes.");
      // The payment may take long, so the row is released now. When it is paid, the report arrives
      // as a recovered purchase.
      EndActive();
    }
    return ReportPending(productId, purchaseToken);
  }
  // The same token can come from the purchase and from a query. Failed tokens are in neither set,
  // so a later report tries them again.
  if (inFlightTokens.contains(purchaseToken) || completedTokens.contains(purchaseToken)) return;
  if (PlayerReady()) {
    Validate({productId, purchaseToken, isActive});
  } else {
    parked.emplace_back(productId, purchaseToken);
  }
}

// The store reports it again once it is paid for, so nobody waits for this answer.
void IAPHandler::ReportPending(const std::string& productId, const std::string& purchaseToken) {
  if (!PlayerReady() || inFlightTokens.contains(purchaseToken)) return;
  // A failed insert means that this token is already being reported.
  if (!pendingTokens.insert(purchaseToken).second) return;
  IAPApiService::Instance().ValidatePurchase(
      productId, purchaseToken, IAPApiService::Payer::Now(),
      [this, purchaseToken](bool, const std::string&) { pendingTokens.erase(purchaseToken); });
}

void IAPHandler::Validate(Purchase purchase) {
  // Entered before the request, so a repeated report during the wait is ignored.
  inFlightTokens.insert(purchase.token);
  IAPApiService::Instance().ValidatePurchase(
      purchase.productId, purchase.token, IAPApiService::Payer::Now(),
      [this, purchase](bool success, const std::string& message) { Finish(purchase, success, message); });
}

void IAPHandler::Finish(const Purchase& purchase, bool success, const std::string& message) {
  inFlightTokens.erase(purchase.token);
  // Success is shown for recovered purchases too, while their failures go only to the log, as the
  // player is not waiting for them.
  if (success) {
    completedTokens.insert(purchase.token);
    Tip("Purchase Success!");
    EventManager::TriggerEvent(CommonEvent::On_IAPPurchaseSuccess, purchase.productId);
  } else if (purchase.isActive) {
    Tip(message.empty() ? "Purchase validation failed!" : message);
  } else {
    Log::Error("[IAP] recovery validation failed for {}: {}", purchase.productId, message);
  }
  if (purchase.isActive) EndActive();
}

void IAPHandler::OnFrame() {
  if (parked.empty()) return;
  // Counts only while something is parked, and looks for a player about once a second, independent
  // of the time scale.
  parkedRetryTimer += TheClock().unscaledDelta;
  if (parkedRetryTimer < 1) return;
  parkedRetryTimer = 0;
  if (!PlayerReady()) return;
  // The list is emptied first, since HandlePurchase may add to parked while the loop runs.
  for (const auto& [productId, token] : std::exchange(parked, {})) {
    // Pending purchases never reach parked, so the state is known to be purchased.
    HandlePurchase(productId, token, EnjinIAPManager::STATE_PURCHASED);
  }
}

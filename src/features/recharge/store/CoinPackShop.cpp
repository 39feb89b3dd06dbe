/*
 * Asks the store for the configured products and lists them by price. Opening subscribes to the
 * store's answers before QueryStoreProducts starts AskStore, which waits for billing and sends the
 * question. The routine does not wait for the reply: the two store callbacks move the view from
 * Loading to Listing or Empty.
 */
#include "features/recharge/store/CoinPackShop.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "ui/boxes/Confirm.h"

static Class<CoinPackShop> coinPackShopEntry{"CoinPackShop"};

void CoinPackShop::Open() {
  auto& store = EnjinIAPManager::Instance();
  // The same entries serve for adding and removing, so they are kept as values and copied into the
  // cleanup.
  const decltype(store.OnProductDetailsLoaded)::Entry loaded{this, &CoinPackShop::OnStoreProductsLoaded};
  const decltype(store.OnProductDetailsFailed)::Entry failed{this, &CoinPackShop::OnStoreQueryFailed};
  store.OnProductDetailsLoaded.Add(loaded);
  store.OnProductDetailsFailed.Add(failed);
  Lasting().Add([=, billing = Handle(store)] {
    // The store manager may be gone before this tab is.
    if (!billing) return;
    billing->OnProductDetailsLoaded.Remove(loaded);
    billing->OnProductDetailsFailed.Remove(failed);
  });
  SlideIn();
  QueryStoreProducts();
}

void CoinPackShop::QueryStoreProducts() {
  // Ends an earlier wait, so that reopening the tab does not leave two routines asking.
  waiting.Stop();
  if (productIds->empty()) return Show(State::Empty);
  Show(State::Loading);
  waiting = Run(AskStore());
}

// What was paid for earlier and never arrived is asked for too.
Routine CoinPackShop::AskStore() {
  auto& store = EnjinIAPManager::Instance();
  if (!store.HasStore()) {
    Tip("Payment system is not initialized. Please try again later!");
    co_return Show(State::Empty);
  }
  store.EnsureConnected();
  const double patience = TheClock().unscaledTime + 10;
  // Waits at most 10 seconds, by a clock that ignores the time scale. The check below tells
  // success from running out of time.
  co_await ::Until{[&] { return store.IsInitialized() || TheClock().unscaledTime >= patience; }};
  if (!store.IsInitialized()) {
    Log::Error("[CoinPackShop] IAP initialization timed out");
    co_return Show(State::Empty);
  }
  store.QueryProductDetails(productIds);
  store.QueryPurchases();
}

void CoinPackShop::OnStoreProductsLoaded(const std::vector<StoreProductDetails>& products) {
  std::vector<StoreProductDetails> sorted;
  for (const auto& product : products) {
    // The first entry of a product wins and later duplicates are dropped.
    if (!Find(sorted, &StoreProductDetails::productId, product.productId)) sorted.push_back(product);
  }
  // Stable, so packs of equal price keep the store's order.
  std::ranges::stable_sort(sorted, {}, &StoreProductDetails::priceMicros);
  coinPackItem.Show(sorted, [this](CoinPackItem& item, const StoreProductDetails& product) {
    // The picture follows the place in productIds, not the sorted one: the third id gets 3
    // wherever its price puts it. An id that is not listed gets 0.
    const auto place = std::ranges::find(*productIds, product.productId);
    item.SetItem(product, place == productIds->end() ? 0 : static_cast<int>(place - productIds->begin()) + 1);
  });
  Show(sorted.empty() ? State::Empty : State::Listing);
  scrollRect->SetPosition(Axis::Vertical, 1);
}

void CoinPackShop::OnStoreQueryFailed(const std::string& error) {
  Log::Error("[CoinPackShop] Store query failed: {}", error);
  Show(State::Empty);
}

void CoinPackShop::Show(State state) {
  loadingIndicator.SetActive(state == State::Loading);
  scrollRect.SetActive(state == State::Listing);
  ShowEmpty(state == State::Empty);
}

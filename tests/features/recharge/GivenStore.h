/*
 * Plays the two outside parties of a purchase: a web service that checks it and a store plugin
 * that reports it. The service answers real HTTP requests on the server's own threads, so what the
 * test sets and what the handler notes share one lock. The store does nothing by itself beyond
 * reporting that it is ready; tests speak for it through the listener it was given.
 */
#pragma once
#include <deque>

#include "features/recharge/store/EnjinIAPManager.h"
#include "framework/config/ConfigureTool.h"
#include "kit/Loopback.h"
#include "local_servers/accounts/PurchaseService.h"

// The service that checks purchases, on a port of its own. It can be told to refuse, and to answer late.
class GivenPurchaseService {
 public:
  struct Asked {
    std::string path, body;
  };
  GivenPurchaseService() {
    web.server.Post("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
      std::unique_lock hold(lock);
      // Noted before any refusal or delay, so refused and held requests are counted too.
      asked.push_back({request.path, request.body});
      if (!refusals.empty()) {
        // One status is used up per request: after Refuse({503, 503}) the third request gets a
        // real answer.
        response.status = refusals.front();
        return refusals.pop_front();
      }
      // The answer is made before the wait, so a held one tells how things stood when it was asked
      // for. The wait gives up the lock, which lets other requests and the test go on meanwhile.
      response.set_content(service.Answer(request.path.substr(1), request.body).value(), "application/json");
      released.wait(hold, [&] { return late.empty() || !request.body.contains(late); });
    });
    ConfigureTool::SetData("ServerAddress_1", web.address);
  }
  // A handler that still waits would otherwise keep its thread from finishing while the server is
  // taken down.
  ~GivenPurchaseService() { Release(); }

  void Refuse(std::deque<int> statuses) {
    const std::lock_guard hold(lock);
    refusals = std::move(statuses);
  }
  void HoldBack(std::string what) {  // answers to requests that have this text
    const std::lock_guard hold(lock);
    late = std::move(what);
  }
  void Release() {
    HoldBack("");
    released.notify_all();
  }
  std::vector<Asked> Requests() {
    const std::lock_guard hold(lock);
    return asked;
  }
  size_t CountOf(std::string_view part) {
    return static_cast<size_t>(
        std::ranges::count_if(Requests(), [&](const Asked& each) { return (each.path + each.body).contains(part); }));
  }

 private:
  std::mutex lock;
  std::condition_variable released;
  std::deque<int> refusals;
  std::string late;
  std::vector<Asked> asked;
  PurchaseService service;
  // Declared last and so destroyed first, while the lock and the service that its handler uses
  // still exist.
  Loopback<httplib::Server> web{"http"};
};

// A store that notes what it is asked, and reports what the test says.
class FakeStore : public StorePlugin {
 public:
  explicit FakeStore(std::shared_ptr<PurchaseListener> listener) : game(std::move(listener)) { current = this; }
  ~FakeStore() override { current = nullptr; }
  static void Open() {
    TheStore().makePlugin = [](auto listener) { return std::make_unique<FakeStore>(std::move(listener)); };
  }
  static inline FakeStore* current = nullptr;
  static inline bool answers = true;

  const std::shared_ptr<PurchaseListener> game;
  std::vector<std::string> asked;

  void startConnection() override {
    asked.push_back("connect");
    if (answers) game->onBillingReady(true, "");
  }
  bool isReady() override { return true; }
  void purchaseItem(const std::string& productId) override { asked.push_back("buy " + productId); }
  void setUserId(const std::string& digest) override { asked.push_back("user " + digest); }
  void queryPurchases() override { asked.push_back("purchases"); }
  void queryProductDetails(const std::vector<std::string>& productIds) override {
    asked.push_back("products " + text::Join(productIds, " "));
  }
};

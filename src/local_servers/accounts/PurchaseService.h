#pragma once
#include <mutex>
#include <optional>
#include <set>
#include <string>

// The web service that checks purchases of the store: it grants each purchase once and keeps everybody's dollar coins.
// On any thread.
class PurchaseService {
 public:
  // None to a command that is not its own.
  std::optional<std::string> Answer(std::string_view command, const std::string& body);

 private:
  std::mutex lock;
  std::set<std::string> granted;
  std::map<int64_t, int64_t> balances;
};

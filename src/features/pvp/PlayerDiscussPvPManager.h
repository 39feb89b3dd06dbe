#pragma once
#include "data/LoginDataOf.h"

namespace msg {
struct SCDiscussFightRequest;
}

struct PlayerDiscussPvPState {
  std::optional<double> lastRequestTime;  // of the device's clock, in seconds
};

// Duels that players agree on. Who is asked sees the questions one after the other.
class PlayerDiscussPvPManager : public LoginDataOf<PlayerDiscussPvPState> {
 public:
  static constexpr float PLAYER_DISCUSS_REQUEST_COOL_DOWN = 10;  // seconds, and as long a question stands

  static PlayerDiscussPvPManager& Instance() { return Data<PlayerDiscussPvPManager>(); }
  void Listen() override;

  void CSDiscussFightRequest(int64_t playerId);  // tells the player what becomes of it
  static void CSDiscussFightResponse(bool isAgree, int64_t playerId);

 private:
  void OnSCDiscussFightRequest(const msg::SCDiscussFightRequest& request);
};

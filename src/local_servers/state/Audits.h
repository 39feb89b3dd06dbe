#pragma once
#include "local_servers/state/Player.h"
#include "protocol/face_to_face_trade.h"

namespace sample {
// What the player has earned by selling. The harbour looks at each sale for a day before the money may be touched.
struct Audits {
  using Sales = std::vector<msg::Ref<msg::FaceToFaceDealing>>;
  Sales faceToFace, ofShop;

  explicit Audits(GameServer& server);
  auto Saved() { return std::tie(faceToFace, ofShop); }

  static void Enter(Sales& sales, int money, int64_t time = Now());
  static const Sales& ByNow(Sales& sales);
  static int TakeReady(Sales& sales);  // the money that may be touched; it is listed no more
};
}

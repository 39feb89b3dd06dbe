#pragma once
#include "data/items/BagCell.h"
#include "data/LoginDataOf.h"
#include "protocol/face_to_face_trade.h"

// The player with whom a trade goes on.
struct FaceToFaceTargetData {
  int64_t PlayerId = -1;
  int Level = 0;
  bool IsFriend = false;
  std::string Name;
};

struct FaceToFaceState {
  FaceToFaceTargetData Tragetdata;
  std::vector<msg::Ref<msg::FaceToFaceDealing>> AuditMoneyList;  // of the last market that was asked for
};

// Trades of precious things with a player who is there too: one sells, the other buys, and both lock and confirm. The
// money is audited for some hours before it can be taken.
class FaceToFaceDealingData : public LoginDataOf<FaceToFaceState> {
 public:
  static FaceToFaceDealingData& Instance() { return The<FaceToFaceDealingData>(); }

  void Listen() override;
  int64_t GetAuditingMoney() const { return Sum(true); }
  int64_t GetAuditedMoney() const { return Sum(false); }

  // The tables have several prices, for worlds of different levels. 0 for what is not dealt in.
  static int GetMinPriceNoRateById(int itemId);
  static int GetMinPriceById(int itemId);  // what a seller can ask for
  static int GetMaxPrice(int itemId);

 private:
  int64_t Sum(bool isChecking) const;
};

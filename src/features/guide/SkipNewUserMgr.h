#pragma once
#include "data/LoginData.h"
#include "protocol/guide.h"

// Lets experienced players leave out the beginning, where the server offers that.
class SkipNewUserMgr : public LoginData {
 public:
  static SkipNewUserMgr& Instance() { return Data<SkipNewUserMgr>(); }
  void Listen() override;

  static void SendSkipNewUser();  // whether this player may choose
  void SendCSSkipNewUser(bool isNewUser);
  std::vector<msg::Ref<msg::ItemBase>> GetReward() const;  // of the choice
  static void OpenGetRewardPage();

 private:
  static void OnResourceDownloadEnd();
  void OnOffer(const msg::SCHaveSkipNewUser& offer);
  void OnChosen(const msg::SCSkipNewUser& reply);
  static void Change2OldUser();

  bool IsNewUser = true;  // as the player chose last
};

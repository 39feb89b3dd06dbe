/*
 * Sends the player's part of an invitation: the wish to buy from or sell to a chosen player, or
 * the answer to someone else's wish. Each button sends one message and closes its page without
 * waiting for a reply. The trade itself starts later, when the server reports the agreement.
 */
#include "features/trade/face_to_face/InvitationPages.h"

#include "network/Talk.h"
#include "tables/TableTextBlo.h"

static PageClass<FaceToFaceTradePurposePage> faceToFacePurposeEntry{"FaceToFaceTradePurposePage", SleepingPopUp};
static PageClass<FaceToFaceTradeInvitedPage> faceToFaceInvitedEntry{"FaceToFaceTradeInvitedPage", PopUp};

void FaceToFaceTradePurposePage::Invite(msg::DealingType type) {
  Tell(msg::CSCreateFaceToFaceDealing{.targetId = Param<F2FTradeParam>().targetID, .type = type});
  Close();
}

void FaceToFaceTradeInvitedPage::DoOpen() {
  QXPage::DoOpen();
  ShowWho();
}

void FaceToFaceTradeInvitedPage::ShowWho() {
  Title = T("Transaction_FaceToFace");
  Content = T("FaceToFacePurpose_Ask", Param<std::string>());
}

void FaceToFaceTradeInvitedPage::OnAcceptBtn() {
  Tell(msg::CSAgreeFaceToFaceDealing{});
  Close();
}
void FaceToFaceTradeInvitedPage::OnRefuseBtn() {
  Tell(msg::CSRefuseFaceToFaceDealing{});
  Close();
}

/*
 * Fills a card with the player's code, name and server and shares it as a picture cut out of the
 * screen. Show only sets the contents; a press on the share button brings the card up, a routine
 * captures it one frame later, and the callback hides it again.
 */
#include "features/welfare/invitation/ShareInviteCodeLogicController.h"

#include "base/EnumText.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/welfare/invitation/TableShareConfigBlo.h"
#include "render/capture/ScreenShotTool.h"
#include "ui/widgets/TransformUtility.h"

static Class<ShareInviteCodeLogicController> shareInviteCodeEntry{"ShareInviteCodeLogicController"};

void ShareInviteCodeLogicController::Show(const std::string& inviteCode) {
  ShareIamge = TableShareConfigBlo::GetShareInviteCodeBgPath();
  MyCodeShareText = inviteCode;
  MyNameText = Me().playerName;
  const auto server = Account().choosedServerInfo();
  // With no server chosen the line is left blank.
  MyServerNameText = server ? server->name : "";
}

void ShareInviteCodeLogicController::OnClickShareButton() {
  // Has to come before the routine, which measures the card's place on the screen.
  node.SetActive(true);
  Run(Share());
}

// The card has to be laid out before it can be cut out of the screen.
Routine ShareInviteCodeLogicController::Share() {
  co_await NextFrame();
  ScreenShotTool::Instance().ShareIamge({.callBack = {this, &ShareInviteCodeLogicController::OnShareDone},
                                         .shareType = ShareType::INVITE_CODE,
                                         .ShareRect = TransformUtility::AreaOnScreen(*ShareIamge->node.rect)});
}

// Hides the card whatever the result was; the result goes to the log alone.
void ShareInviteCodeLogicController::OnShareDone(const ShareResultInfo& result) {
  Log::Info("the invitation was shared: {}", text::NameOf(result.shareResult));
  node.SetActive(false);
}

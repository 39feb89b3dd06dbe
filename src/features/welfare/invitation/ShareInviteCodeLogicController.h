/*
 * Declares the share card, whose owner calls Show with the code first and OnClickShareButton
 * later.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/welfare/invitation/ShareQRCode.h"
#include "ui/pictures/TextureKit.h"

struct ShareResultInfo;

// The card with the player's code that is shared as a picture.
class ShareInviteCodeLogicController : public Component {
 public:
  void Show(const std::string& inviteCode);
  void OnClickShareButton();

 private:
  Routine Share();
  // A press on the mask puts the card away without sharing.
  void OnClickShareMask() { node.SetActive(false); }
  void OnShareDone(const ShareResultInfo& result);

  Ui<TextureKit> ShareIamge{this, "ShareImage"};
  Ui<Text> MyCodeShareText{this, "num"}, MyNameText{this, "nameText"}, MyServerNameText{this, "server"};
  Ui<Button> mask{this, "mask", &ShareInviteCodeLogicController::OnClickShareMask};
  // Takes its text from ShareQRCode's static members, so Show passes it nothing.
  Ui<ShareQRCode> code{this, "code"};
};

/*
 * Declares the counts of a mood and the buttons beside them. RefreshData fills them from outside,
 * and the handlers act on the mood that was given last.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/social_zone.h"

// How often a mood was handed on, liked and commented, and the buttons for that.
class SocialZoneStatistics : public Component {
 public:
  void RefreshData(const msg::Ref<msg::Blog>& blog);
  void Celebrate();

 private:
  // A row that is hidden in the middle of a celebration would otherwise come back with the effect
  // still on.
  void OnDisable() override { likeEffect.SetActive(false); }
  void OnClickForward();
  void OnClickLike();
  void OnClickComment();

  Ui<Text> readCountText{this, "readCountText"}, forwardCountText{this, "forwardCountText"};
  Ui<Text> likeCountText{this, "likeCountText"}, commentCountText{this, "commentCountText"};
  Ui<Button> forwardButton{this, "forwardButton", &SocialZoneStatistics::OnClickForward};
  Ui<Button> likeButton{this, "likeButton", &SocialZoneStatistics::OnClickLike};
  Ui<Button> commentButton{this, "commentButton", &SocialZoneStatistics::OnClickComment};
  Ui<Node> likeImage{this, "likeImage"}, likeEffect{this, "likeEffect"};
  // Null until the first RefreshData, which is why the click handlers ask for it first.
  msg::Ref<msg::Blog> data;
};

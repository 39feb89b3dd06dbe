#pragma once
#include "engine/text/RichText.h"
#include "engine/widgets/Button.h"
#include "protocol/social_zone.h"

// Who likes a mood: the first ones, or all after a press.
class SocialZoneLikePlayerText : public Component {
 public:
  void OnCreate() override;
  void RefreshData(const msg::Ref<msg::Blog>& mood);  // from its start
  void Redraw();

 private:
  void OnClickExpand();
  void OnLoaded(int64_t moodId, const std::vector<msg::Ref<msg::SimpleUserInfo>>& people);

  Ui<RichText> likePlayerText{this, "likePlayerText"};
  Ui<Button> expandButton{this, "expandButton", &SocialZoneLikePlayerText::OnClickExpand};
  msg::Ref<msg::Blog> data;
  bool expandLoaded = false, expanded = false;
};
